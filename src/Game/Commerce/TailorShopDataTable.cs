/*
 * Finds a blueprint's part by bpID: Index turns the list of rows into a dictionary, which the
 * static lookups read through the shared instance.
 */
namespace GameLib;

/// <summary>The blueprints of the tailor's shop.</summary>
public sealed class TailorShopDataTable : DataTable<TailorShopDataTable>, IDataTable<TailorShopDataTable>
{
    private Dictionary<int, SBlueprintInfo> tableBlueprintInfoDic = [];

    public List<SBlueprintInfo> tableBlueprintInfo = [];

    public static TailorShopDataTable? Load() => ResourcesLoader.GetTailorShopData();

    /// <summary>
    /// An unknown number doesn't throw: 7 would give "bpId 7 :: Do not exist".
    /// </summary>
    public static string ConvertBpIdToPartsName(int _bp_id) => instance.tableBlueprintInfoDic.TryGetValue(_bp_id, out var row)
        ? LanguageDataTable.GetObjectLanguage($"{row.partsID}")
        : $"bpId {_bp_id} :: Do not exist";

    public static int ConvertBpIdToPartsId(int _bp_id) => instance.tableBlueprintInfoDic.GetValueOrDefault(_bp_id).partsID;

    /// <summary>
    /// Null if the blueprint is unknown.
    /// </summary>
    public static Picture? ConvertBpIdToPartsIcon(int _bp_id) =>
        instance.tableBlueprintInfoDic.TryGetValue(_bp_id, out var row) ? ResourcesLoader.GetPartsIcon(row.partsID) : null;

    /// <summary>
    /// Rows added to the list later stay unknown to the lookups until this runs again.
    /// </summary>
    protected override void Index() => tableBlueprintInfoDic = tableBlueprintInfo.By(static row => row.bpID);
}
