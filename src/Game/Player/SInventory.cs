namespace GameLib;

/// <summary>What the player owns besides money.</summary>
public sealed class SInventory
{
    public List<int> parts { get; set; } = [];

    public List<int> motions { get; set; } = [];

    public List<SBlueprint> blueprint { get; set; } = [];

    /// <summary>Until when rented parts stay, by their ids.</summary>
    public Dictionary<int, long> rentInfoDic { get; } = [];

    public int eventTicket { get; set; }

    /// <summary>Tickets to finish at the tailor's at once.</summary>
    public int instantComplete { get; set; }

    /// <summary>The place at the tailor's that was chosen last.</summary>
    public int selectBpAssemblySlot_ { get; set; }

    public bool IsExistInstantComplete() => instantComplete > 0;

    public void ObtainParts(int _parts_id) => parts.Add(_parts_id);

    public void ObtainMotion(int _motion_id) => motions.Add(_motion_id);

    public void ObtainBlueprint(int _bp_id) => blueprint.Add(new SBlueprint { bpId = _bp_id });

    public void ObtainFabric(EPresentType _type, int _count) { }

    public void ObtainPartsRequisition(int _count) { }

    public void AddRentCloth(int _parts_id, long _seconds) => rentInfoDic[_parts_id] = ANetManager.Instance.unixTimeStamp + _seconds;
}
