/*
 * Holds the rows for loading screens and picks from them at random; LoadingScreen asks for a
 * picture with its description, and for a tip whose texts come from the language table.
 */
using GameLib.Wire;

namespace GameLib.Foundation;

public sealed class LoadingDataTable : DataTable<LoadingDataTable>, IDataTable<LoadingDataTable>
{
    public List<SLoading> tableLoading = [];
    public List<SLoadingTip> tableLoadingTip = [];

    public static int TipCount => instance.tableLoadingTip.Count;

    public static LoadingDataTable? Load() => ResourcesLoader.LoadTable<LoadingDataTable>("loading");

    public static SLoading GetRandomLoadingInfo()
    {
        // An empty table gives the default value, because Next(0) would return 0 and the index
        // would then fail.
        var rows = instance.tableLoading;
        return rows.Count == 0 ? default : rows[World.Current.LooksRandom.Next(rows.Count)];
    }

    // Not from the world's random numbers: a loading screen must not change the play after it.
    public static SLoadingTipData GetRandomLoadingTipData() => TipCount == 0 ? default : GetLoadingTip(World.Current.LooksRandom.Next(TipCount));

    public static SLoadingTipData GetLoadingTip(int idx)
    {
        // The index must be from 0 to TipCount - 1; anything else throws.
        var row = instance.tableLoadingTip[idx];
        return new SLoadingTipData(
            $"icon_loading_tip_{row.icon}",
            LanguageDataTable.GetSystemLanguage($"loading_tip_title_{row.title}"),
            LanguageDataTable.GetSystemLanguage($"loading_tip_explain_{row.type}"));
    }
}
