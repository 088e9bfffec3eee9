/*
 * Holds the steps of the season paths and finds them by path, mission kind or place. Index fills a
 * dictionary from the loaded list, and the lookup by place reads only that dictionary. The other
 * lookups filter the list itself and keep its order.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Player;

public sealed class SeasonPathDataTable : DataTable<SeasonPathDataTable>, IDataTable<SeasonPathDataTable>
{
    private const int PATH_ID_KEY = 10000;

    private Dictionary<int, SSeasonPathInfo> tableSeasonPathDic = [];

    public List<SSeasonPathInfo> tableSeasonPath = [];

    public static SeasonPathDataTable? Load() => ResourcesLoader.LoadTable<SeasonPathDataTable>("seasonpath");

    public static SSeasonPathInfo[] GetSeasonPathInfo(ESeasonPathType _type) =>
        [.. instance.tableSeasonPath.Where(row => row.pathId == (int)_type)];

    /// <summary>The steps that one kind of mission advances.</summary>
    public static SSeasonPathInfo[] GetSeasonPathInfo(ESeasonPathType _type, EMissionType _mission_type) =>
        [.. instance.tableSeasonPath.Where(row => row.pathId == (int)_type && row.missionType == (int)_mission_type)];

    /// <summary>Finds a step by its place on the path.</summary>
    public static SSeasonPathInfo GetSeasonPathInfo(ESeasonPathType _type, int _other) =>
        instance.tableSeasonPathDic.GetValueOrDefault(GetSeasonPathDicKey(_type, _other));

    /// <summary>
    /// Index and the lookup by place must share this formula. Path 2, order 15 gives 20015; orders
    /// must stay within 0 to 9999, or they run into another path's keys.
    /// </summary>
    public static int GetSeasonPathDicKey(ESeasonPathType _type, int _other) => (int)_type * PATH_ID_KEY + _other;

    protected override void Index() => tableSeasonPathDic = tableSeasonPath.By(static row => GetSeasonPathDicKey((ESeasonPathType)row.pathId, row.pathOrder));
}
