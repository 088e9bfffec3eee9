using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The tailor's materials: blueprints, fabrics and sewing slots.</summary>
public sealed partial class SInventory
{
    public enum EBlueprintSort
    {
        Progress,

        Complete,
    }

    /// <summary>The blueprints of the tutorial, one for each sex.</summary>
    public const int ASSEMBLY_TUTORIAL_MALE_BLUEPRINT_ID = FNetProtocol.TutorialBlueprintAssembly.ForMen,
        ASSEMBLY_TUTORIAL_FEMALE_BLUEPRINT_ID = FNetProtocol.TutorialBlueprintAssembly.ForWomen;

    private const int Slots = 3;

    private readonly Dictionary<int, SSlot> assemblySlotDic_ = [];
    private readonly Dictionary<EPresentType, int> fabric = [];

    /// <summary>The sewing slot that was chosen last.</summary>
    public int selectBpAssemblySlot_ { get; set; }

    public int partsRequisition { get; private set; }

    /// <summary>The number of tickets that finish a garment at once.</summary>
    public int instantComplete { get; set; }

    public List<SBlueprint> blueprint { get; set; } = [];

    public List<SBlueprint> blueprintSort { get; private set; } = [];

    public int eventTicket { get; set; }

    /// <summary>The tutorial's blueprint for the player's sex, which takes no material.</summary>
    public int tutorialBlueprint_ => Avatar.IsMale ? ASSEMBLY_TUTORIAL_MALE_BLUEPRINT_ID : ASSEMBLY_TUTORIAL_FEMALE_BLUEPRINT_ID;

    public bool isCurrBpAssemblySlotProgress => GetCurrSlotBpAssembly().bpId != 0;

    public bool isAssemblyComplete => IsSlotAssemblyComplete().Contains(true) || IsComplete(TailorRoom.Noble);

    /// <summary>Whether the VIP players' slot can be used. What was begun in it stays the player's when VIP ends.</summary>
    public bool isNobleSlotOpen => IsVip || GetSlotBpAssembly(TailorRoom.Noble).bpId != 0;

    /// <summary>Whether a slot is free and there is material for some blueprint that isn't in the making.</summary>
    public bool isAssemblyPossibleBlueprint => (IsExistAssemblyPossibleSlot(out _) || IsVip && GetSlotBpAssembly(TailorRoom.Noble).bpId == 0)
        && blueprint.Exists(row => !IsMade(row) && !IsBlueprintAssemblyFromBpId(row.bpId) && CheckForBpAssemblyPossible(row.bpId));

    public void SetFabric(SFabric _fabric, int _requisition)
    {
        fabric[EPresentType.FABRIC_RED] = _fabric.fbR;
        fabric[EPresentType.FABRIC_BLUE] = _fabric.fbB;
        fabric[EPresentType.FABRIC_GREEN] = _fabric.fbG;
        ObtainPartsRequisition(_requisition - partsRequisition);
    }

    public void ObtainFabric(EPresentType _type, int _count) => fabric[_type] = GetFabricCount(_type) + _count;

    public void ObtainPartsRequisition(int _count) => partsRequisition += _count;

    public (int Red, int Green, int Blue) GetFabricCount() =>
        (GetFabricCount(EPresentType.FABRIC_RED), GetFabricCount(EPresentType.FABRIC_GREEN), GetFabricCount(EPresentType.FABRIC_BLUE));

    public int GetFabricCount(EPresentType _type) => fabric.GetValueOrDefault(_type);

    public bool CheckForBpAssemblyPossible(int _bp_id) => TailorShopManager.CheckForBpAssemblyPossibleFromTuple(_bp_id) is (true, true, true, true, true);

    public bool IsExistInstantComplete() => instantComplete > 0;

    public void ObtainBlueprint(int _bp_id)
    {
        if (!IsOwnBlueprint(_bp_id)) blueprint.Add(new SBlueprint(_bp_id, IsOwnForGood(TailorShopDataTable.ConvertBpIdToPartsId(_bp_id)) ? 1 : 0));
    }

    public bool IsOwnBlueprint(int _bp_id) => blueprint.Exists(row => row.bpId == _bp_id);

    /// <summary>The clothes of these blueprints are gone, so they can be made again.</summary>
    public void ResetBlueprint(List<int> _bp_ids)
    {
        Change(blueprint, row => _bp_ids.Contains(row.bpId), static row => row with { hasCloth = 0 });
        Change(blueprintSort, row => _bp_ids.Contains(row.bpId), static row => row with { hasCloth = 0 });
    }

    public bool IsExistAssemblyTutorialBp() => blueprint.Exists(row => row.bpId == tutorialBlueprint_ && !IsMade(row));

    public void SetTailorShopSlot(List<SSlot> _slots)
    {
        assemblySlotDic_.Clear();
        foreach (var slot in _slots) assemblySlotDic_[slot.slot] = slot;
    }

    /// <summary>The state of a sewing slot; all zero for a slot that isn't there.</summary>
    public SSlot GetSlotBpAssembly(int _slot) => assemblySlotDic_.GetValueOrDefault(_slot);

    public SSlot GetCurrSlotBpAssembly() => GetSlotBpAssembly(selectBpAssemblySlot_);

    /// <summary>Finds the slot where a blueprint is being made.</summary>
    public bool TryGetCurrSlotBpAssembly(int _bp_id, out SSlot _slot)
    {
        _slot = assemblySlotDic_.Values.FirstOrDefault(slot => slot.bpId == _bp_id);
        return _slot.slot != 0;
    }

    public bool IsBlueprintAssemblyFromBpId(int _bp_id) => TryGetCurrSlotBpAssembly(_bp_id, out _);

    public bool IsBlueprintAssemblyFromPartsid(int _parts_id) => IsBlueprintAssemblyFromBpId(TailorShopDataTable.ConvertPartsIdToBpId(_parts_id));

    /// <summary>Finds the first free slot of those that the player's fashion level has opened; 0 for none.</summary>
    public bool IsExistAssemblyPossibleSlot(out int _slot)
    {
        var level = PlayerInfo.Instance.playerFashionLv;
        _slot = FindAssemblyPossibleSlotNum(level >= LevelDataTable.thirdTailorShopOpenLv ? 3 : level >= LevelDataTable.secondTailorShopOpenLv ? 2 : 1);
        return _slot != 0;
    }

    public int FindAssemblyPossibleSlotNum(int _count) =>
        Enumerable.Range(1, _count).FirstOrDefault(slot => GetSlotBpAssembly(slot).bpId == 0);

    /// <summary>Whether the garment in each of the three ordinary slots is finished.</summary>
    public bool[] IsSlotAssemblyComplete() => [.. Enumerable.Range(1, Slots).Select(IsComplete)];

    /// <summary>Marks a slot as busy with a blueprint.</summary>
    public void BlueprintAssembly(int _slot, int _bp_id, long _done_ts) => assemblySlotDic_[_slot] = new SSlot(_slot, _bp_id, TailorRoom.Busy, _done_ts);

    public void BlueprintAssemblyTimeUp(int _slot) => ChangeSlot(_slot, static slot => slot with { state = TailorRoom.Done, doneTs = 0 });

    public void BpAssemblyCancel(int _slot) => ChangeSlot(_slot, static slot => new SSlot(slot.slot, 0, TailorRoom.Empty, 0));

    /// <summary>Frees the slot of a collected garment and marks its blueprint as made.</summary>
    public void BlueprintAssemblyRewardObtain(int _slot_num)
    {
        if (!assemblySlotDic_.TryGetValue(_slot_num, out var slot)) return;
        BpAssemblyCancel(_slot_num);
        Change(blueprint, row => row.bpId == slot.bpId, static row => row with { hasCloth = 1 });
        blueprintSort.RemoveAll(row => row.bpId == slot.bpId);
    }

    /// <summary>Fills the sorted list with the blueprints for one avatar slot, or for all.</summary>
    public void SetBlueprintSort(EBlueprintSort _type, EAVATAR_PARTS _area)
    {
        blueprintSort = BlueprintSortForParts(blueprint.FindAll(row => IsMade(row) == (_type == EBlueprintSort.Complete)), _area);
        MoveBlueprintToFront(blueprintSort, GetCurrSlotBpAssembly().bpId);
        if (!PlayerInfo.Instance.tutorial.isProceeded(ETutorialNumbering.AssemblyCompleteReward)) SetTutorialBpSort();
    }

    public static List<SBlueprint> BlueprintSortForParts(List<SBlueprint> _blueprints, EAVATAR_PARTS _area)
    {
        static int PartOf(SBlueprint row) => TailorShopDataTable.ConvertBpIdToPartsId(row.bpId);
        if (_area != EAVATAR_PARTS.ALL) return _blueprints.FindAll(row => AvatarDataTable.ConvertPartsIDToAreaEnum(PartOf(row)) == _area);
        var order = AvatarDataTable.AvatarPartsSortForPartScroll(_blueprints.ConvertAll(PartOf));
        return [.. _blueprints.Where(row => order.Contains(PartOf(row))).OrderBy(row => order.IndexOf(PartOf(row)))];
    }

    /// <summary>
    /// Whether the player owns a blueprint's garment for good, which may also come from elsewhere, such as a pack. One that is only rented
    /// can still be made.
    /// </summary>
    public bool IsMade(SBlueprint row) => row.hasCloth == 1 || IsOwnForGood(TailorShopDataTable.ConvertBpIdToPartsId(row.bpId));

    public void SetTutorialBpSort()
    {
        MoveBlueprintToFront(blueprint, tutorialBlueprint_);
        MoveBlueprintToFront(blueprintSort, tutorialBlueprint_);
    }

    private static void MoveBlueprintToFront(List<SBlueprint> list, int id)
    {
        var at = list.FindIndex(row => row.bpId == id);
        if (at > 0) MoveToFront(list, list[at]);
    }

    private static void Change<T>(List<T> list, Predicate<T> which, Func<T, T> change)
    {
        for (var i = 0; i < list.Count; i++)
        {
            if (which(list[i]))
                list[i] = change(list[i]);
        }
    }

    private static bool IsVip => PlayerInfo.Instance.IsBenefitType(EBenefitDataType.Vip);

    private bool IsComplete(int number)
    {
        var slot = GetSlotBpAssembly(number);
        return slot.state == TailorRoom.Done || slot.doneTs != 0 && ANetManager.Instance.unixTimeStamp >= slot.doneTs;
    }

    private void ChangeSlot(int slot, Func<SSlot, SSlot> change)
    {
        if (assemblySlotDic_.TryGetValue(slot, out var record)) assemblySlotDic_[slot] = change(record);
    }
}
