using GameLib.Wire;
using static GameLib.Wire.EAVATAR_PARTS;

namespace GameLib.Foundation;

/// <summary>The blueprints of the tailor's shop, and what making clothes takes.</summary>
public sealed class TailorShopDataTable : DataTable<TailorShopDataTable>, IDataTable<TailorShopDataTable>
{
    private Dictionary<int, SBlueprintInfo> tableBlueprintInfoDic = [];

    public List<SBlueprintInfo> tableBlueprintInfo = [];
    public List<SBlueprintNeedBalance> tableBlueprintNeedBalance = [];
    public List<SDisaseemblyAddFabric> tableDisassemblyAddFabric = [];

    /// <summary>The places by which the tailor's lists can be narrowed, in the order of their buttons.</summary>
    public static EAVATAR_PARTS[] tailorShopPartsScrollSort { get; } =
        [ALL, FACE, HAIR, JACKET, PANTS, SHOES, ACC_SOCKS, SET, ACC_HAND, ACC_WING, ACC_GLASS, ACC_HAIR, ACC_GLOVE];

    public static TailorShopDataTable? Load() => ResourcesLoader.LoadTable<TailorShopDataTable>("tailorshop");

    public static SBlueprintInfo GetBlueprintInfo(int _bp_id) => instance.tableBlueprintInfoDic.GetValueOrDefault(_bp_id);

    public static bool IsBlueprintExist(int _parts_id) => instance.tableBlueprintInfoDic.ContainsKey(ConvertPartsIdToBpId(_parts_id));

    public static string ConvertBpIdToPartsName(int _bp_id) => instance.tableBlueprintInfoDic.TryGetValue(_bp_id, out var row)
        ? LanguageDataTable.GetObjectLanguage($"{row.partsID}")
        : $"bpId {_bp_id} :: Do not exist";

    /// <summary>0 for a blueprint that isn't in the table.</summary>
    public static int ConvertBpIdToPartsId(int _bp_id) => GetBlueprintInfo(_bp_id).partsID;

    public static int ConvertPartsIdToBpId(int _parts_id) => _parts_id + GameConfiguration.BLUEPRINT_ADD_IDX;

    public static Picture? ConvertBpIdToPartsIcon(int _bp_id) =>
        instance.tableBlueprintInfoDic.TryGetValue(_bp_id, out var row) ? ResourcesLoader.GetPartsIcon(row.partsID) : null;

    /// <summary>
    /// Looks up what sewing a part takes. The category is "den" or "time" with the part's grade, such as "den2"; the tag is the avatar
    /// slot. 0 when there is none.
    /// </summary>
    public static int GetBlueprintNeedBalance(string _category, string? _tag) =>
        instance.tableBlueprintNeedBalance.Find(row => row.category == _category)?.ConvertPartsToValue(_tag) ?? 0;

    /// <summary>The time for sewing a part, in seconds, before the player's bonuses.</summary>
    public static int GetBlueprintAssemblyTime(SAvatarParts _part) => GetBlueprintNeedBalance($"time{_part.dGrade}", _part.parts);

    /// <summary>The fabric from taking a part apart, before the player's bonuses.</summary>
    public static int GetDisassemblyAddFabric(SAvatarParts _part) =>
        _part.isOnceOnly ? 0 : instance.tableDisassemblyAddFabric.Find(row => row.grade == _part.dGrade)?.ConvertPartsToValue(_part.parts) ?? 0;

    /// <summary>The fabrics, den and requisitions that sewing a blueprint costs. An unknown blueprint costs more than anybody can have.</summary>
    public static (int Red, int Green, int Blue, int Den, int Requisition) BpAssemblyNeedMaterial(int _bp_id)
    {
        const int never = int.MaxValue;
        if (!instance.tableBlueprintInfoDic.TryGetValue(_bp_id, out var row)) return (never, never, never, never, never);
        var part = AvatarDataTable.GetAvatarParts(row.partsID);
        var den = GetBlueprintNeedBalance($"den{part.dGrade}", part.parts);
        return (row.fabricRed, row.fabricGreen, row.fabricBlue, den, row.requisition);
    }

    protected override void Index() => tableBlueprintInfoDic = tableBlueprintInfo.By(static row => row.bpID);
}
