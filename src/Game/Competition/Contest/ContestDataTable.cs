using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The kinds of contests.</summary>
public sealed class ContestDataTable : DataTable<ContestDataTable>, IDataTable<ContestDataTable>
{
    public List<SStarContest> tableStarContest = [];

    public static ContestDataTable? Load() => ResourcesLoader.LoadTable<ContestDataTable>("contest");

    /// <summary>The row of a kind of contest; an empty one if the kind is unknown.</summary>
    public static SStarContest Find(int _id) => instance.tableStarContest.Find(row => row.aID == _id);
}
