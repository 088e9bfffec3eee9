using GameLib.Wire;

namespace GameLib.Foundation;

/// <summary>The singer, title and tempo of each track.</summary>
public sealed class BgmDataTable : DataTable<BgmDataTable>, IDataTable<BgmDataTable>
{
    public const string Name = "bgm";

    private Dictionary<string, SBgmInfo> tableBgmDic_ = [];

    public List<SBgmInfo> tableBgm = [];

    public static BgmDataTable? Load() => ResourcesLoader.LoadTable<BgmDataTable>(Name);

    public static SBgmInfo GetBgmInfo(string id) => instance.tableBgmDic_.GetValueOrDefault(id);

    /// <summary>The name of a track as the player reads it.</summary>
    public static string GetBgmName(string id) => instance.tableBgmDic_.TryGetValue(id, out var row)
        ? $"{LanguageDataTable.GetUILanguage(row.singerLanguage)}-{LanguageDataTable.GetUILanguage(row.songLanguage)}-{row.bpm}"
        : "";

    protected override void Index() => tableBgmDic_ = tableBgm.By(static row => row.id);
}
