using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The player's belongings besides money: clothes, dances and the tailor's materials.</summary>
public sealed partial class SInventory
{
    public enum EOwnType
    {
        None,
        Parts,
        Blueprint,
    }

    /// <summary>Old socks, which are taken apart in the tutorial.</summary>
    public const int DISASSEMBLY_TUTORIAL_PARTS_ID = FNetProtocol.TutorialClothesDisassembly.Part;

    /// <summary>The player's parts, rented ones too, in the order in which they came.</summary>
    public List<int> parts { get; set; } = [];

    /// <summary>The end of each rental in Unix seconds, by part id.</summary>
    public Dictionary<int, long> rentInfoDic { get; } = [];

    public List<int> motions { get; set; } = [];

    private static AvatarInterface Avatar => PlayerInfo.Instance.avatar;

    public bool IsOwnParts(int _parts_id) => parts.Contains(_parts_id);

    /// <summary>Whether a part is the player's own and not only rented.</summary>
    public bool IsOwnForGood(int _parts_id) => IsOwnParts(_parts_id) && !IsRentCloth(_parts_id);

    /// <summary>A sort key that puts owned parts first.</summary>
    public byte IsOwnPartsOrder(int _parts_id) => (byte)(IsOwnParts(_parts_id) ? 0 : 1);

    public bool IsNotOwnPartsOwnBlueprint(int _parts_id) => CheckOwnType(_parts_id) == EOwnType.Blueprint;

    public EOwnType CheckOwnType(int _id) =>
        IsOwnParts(_id) ? EOwnType.Parts : IsOwnBlueprint(TailorShopDataTable.ConvertPartsIdToBpId(_id)) ? EOwnType.Blueprint : EOwnType.None;

    /// <summary>Whether the player's avatar wears a part, or dances a dance.</summary>
    public static bool isWearCheck(int _parts_id)
    {
        if (_parts_id == 0) return false;
        var worn = Avatar.GetAvatarInfo();
        return EEnumsAvatar.enumParts.Values.Any(slot => worn.PartsToFiledValue(slot) == _parts_id)
            || Avatar.IsWearEmotion(_parts_id) || Avatar.GetDanceIDs().Contains(_parts_id);
    }

    /// <summary>Whether there is anything to take apart.</summary>
    public bool HasToSpare => parts.Exists(id => !isWearCheck(id) && !IsRentCloth(id) && GivesFabric(id));

    private static bool GivesFabric(int _parts_id) => TailorShopDataTable.GetDisassemblyAddFabric(AvatarDataTable.GetAvatarParts(_parts_id)) > 0;

    public bool IsRentCloth(int _parts_id) => rentInfoDic.ContainsKey(_parts_id);

    /// <summary>A rented part whose time is over, or 0.</summary>
    public int EndedRental() => rentInfoDic.FirstOrDefault(static rent => rent.Value <= ANetManager.Instance.unixTimeStamp).Key;

    public bool TryIsRentCloth(int _parts_id, out long _end_ts)
    {
        if (rentInfoDic.TryGetValue(_parts_id, out _end_ts)) return true;
        _end_ts = -1;
        return false;
    }

    public bool IsOwnMotion(int _motion_id) => motions.Contains(_motion_id);

    public static bool IsDisassemblyTutorialParts(int _parts_id) => _parts_id == DISASSEMBLY_TUTORIAL_PARTS_ID;

    /// <summary>How many parts of a slot count for the collections.</summary>
    public int GetCollectionCount(EAVATAR_PARTS _area)
    {
        const int notCollected = 3;
        var tag = EEnumsAvatar.GetTag(_area);
        return AvatarDataTable.GetAvatarParts(parts).Count(row => row.parts == tag && row.dpType != notCollected && !IsRentCloth(row.partsID));
    }

    /// <summary>Replaces all clothes and rentals by the server's.</summary>
    public void SetClothes(List<int> _owns, List<SClothRentInfo> _rents)
    {
        rentInfoDic.Clear();
        foreach (var rent in _rents.Where(rent => !_owns.Contains(rent.clothId))) rentInfoDic[rent.clothId] = rent.ts;
        parts = [.. _owns, .. rentInfoDic.Keys];
        SetNewObtainInventory();
        // A part whose rental has ended may still be marked as new.
        newObtainInventory_.RemoveAll(id => EnumHelper.DifferentiateFromPartsID(id) == EPresentType.PARTS && !IsOwnParts(id));
    }

    public void ObtainParts(int _parts_id)
    {
        if (!IsOwnParts(_parts_id)) parts.Add(_parts_id);
        ObtainInventory(_parts_id);
    }

    /// <summary>Adds a dance or a gesture, unless it is a dance that everybody has.</summary>
    public void ObtainMotion(int _motion_id)
    {
        if (AvatarMotionDataTable.IsDefaultMotion(_motion_id)) return;
        if (!IsOwnMotion(_motion_id)) motions.Add(_motion_id);
        ObtainInventory(_motion_id);
    }

    /// <summary>Rents a part or extends its rental. A part that is owned for good isn't rented, since it would be taken away at the end.</summary>
    public void AddRentCloth(int _parts_id, long _seconds)
    {
        var isRented = rentInfoDic.TryGetValue(_parts_id, out var until);
        if (isRented || !IsOwnParts(_parts_id)) rentInfoDic[_parts_id] = (isRented ? until : ANetManager.Instance.clock.SaidAt) + _seconds;
        ObtainParts(_parts_id);
    }

    /// <summary>Ends a rental. If the avatar wears the part, it is taken off.</summary>
    /// <param name="_parts_id">The part.</param>
    /// <param name="_taken_off">Runs once the avatar is dressed without it.</param>
    public void RemoveRentCloth(int _parts_id, Action? _taken_off = null)
    {
        if (isWearCheck(_parts_id))
        {
            ANetManager.PutOnClothes([new SPutOn(EEnumsAvatar.GetTag(AvatarDataTable.ConvertPartsIDToAreaEnum(_parts_id)), 0)], answer =>
            {
                if (answer == null) return;
                PlayerInfo.Instance.pages.Profile.Change(() => Avatar.Setup(answer.avatar));
                _taken_off?.Invoke();
            });
        }
        rentInfoDic.Remove(_parts_id);
        DisassemblyParts(_parts_id);
    }

    /// <summary>Ends a rental without removing the part, which has been bought.</summary>
    public void RemoveOnlyRentCloth(int _parts_id) => rentInfoDic.Remove(_parts_id);

    public void DisassemblyParts(int _parts_id) => DisassemblyParts([_parts_id]);

    public void DisassemblyParts(List<int> _parts_ids)
    {
        parts.RemoveAll(_parts_ids.Contains);
        ResetBlueprint(_parts_ids.ConvertAll(TailorShopDataTable.ConvertPartsIdToBpId));
        if (newObtainInventory_.RemoveAll(_parts_ids.Contains) > 0) StoreNew();
    }
}
