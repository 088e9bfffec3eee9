using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>Sets of parts inside the event packs.</summary>
public sealed class EventPackDataTable : DataTable<EventPackDataTable>, IDataTable<EventPackDataTable>
{
    private const int SetsInPack = 1000;

    private HashSet<int> eventPackPartsIds_ = [];

    public List<SEventPackSet> tableEventPackSet = [];

    public static EventPackDataTable? Load() => ResourcesLoader.LoadTable<EventPackDataTable>("event_pack");

    public static SEventPackSet GetEventPackSet(int _set_id) => instance.tableEventPackSet.Find(row => row.setId == _set_id);

    /// <summary>The sets of a pack for an avatar's sex.</summary>
    public static SEventPackSet[] GetSortEventPackSet(int _pack_id, string _gender) =>
        [.. instance.tableEventPackSet.Where(row => row.setId / SetsInPack == _pack_id && row.gender == _gender)];

    /// <summary>Whether a set is complete.</summary>
    /// <param name="_state">A bit for each place whose part has been obtained.</param>
    public static bool IsSetRewardAll(int _pack_id, int _state)
    {
        var row = GetEventPackSet(_pack_id);
        if (row.setId == 0) return false;
        return IsDone(row.partsID1, 1) && IsDone(row.partsID2, 2) && IsDone(row.partsID3, 4) && IsDone(row.partsID4, 8);

        bool IsDone(int part, int bit) => part == 0 || (_state & bit) != 0;
    }

    /// <summary>Whether a part comes out of some event pack.</summary>
    public static bool IsEventPackReward(int _id) => instance.eventPackPartsIds_.Contains(_id);

    protected override void Index() =>
        eventPackPartsIds_ = [.. tableEventPackSet.SelectMany(static row => new[] { row.partsID1, row.partsID2, row.partsID3, row.partsID4 }).Where(static part => part != 0)];
}
