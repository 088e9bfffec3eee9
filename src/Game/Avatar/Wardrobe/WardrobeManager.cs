namespace GameLib;

/// <summary>
/// An outfit while it is put together: how the player came in, and what has been tried on since. Lists and slots say here
/// what to wear; whoever wears it, and whoever shows it, listens.
/// </summary>
public sealed class WardrobeManager
{
    private static readonly EAVATAR_PARTS[] slots = [.. EEnumsAvatar.tagParts.Keys.Order()];

    public static WardrobeManager Instance => World.Current.Single<WardrobeManager>();

    /// <summary>What is being tried on.</summary>
    public SAvatarInfo replaceInfo;

    /// <summary>What was worn at first, or saved last.</summary>
    public SAvatarInfo earlyInfo { get; private set; }

    public EWardrobeViewType wardrobeViewType { get; set; }

    public Action<EAVATAR_PARTS, int>? setWear { get; set; }

    public Action<EAVATAR_PARTS>? setTakeOff { get; set; }

    public Action<EAVATAR_MOTION, int>? setMotionWear { get; set; }

    /// <summary>Gets the kind, and which of the three dances.</summary>
    public Action<EAVATAR_MOTION, int>? setMotionTakeOff { get; set; }

    public Action<int>? playMotion { get; set; }

    public Action? refreshWardrobe { get; set; }

    /// <summary>Shows where a part can be had.</summary>
    public Action<SAvatarParts>? partsInfoVidw { get; set; }

    public bool isClothesChange => GetPutOns(earlyInfo, replaceInfo).Count > 0;

    /// <summary>The dance that is shown without being one of the player's three.</summary>
    private int selectMotion_;

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    /// <summary>What to tell the server to get from one outfit to another. Only what the player owns can be worn.</summary>
    public static List<SPutOn> GetPutOns(in SAvatarInfo _ealry_info, in SAvatarInfo _replace_info)
    {
        var (from, to) = (_ealry_info, FilterOutNotOwnParts(_replace_info));
        var put = new List<SPutOn>();
        foreach (var slot in slots) Compare(EEnumsAvatar.GetTag(slot), from.PartsToFiledValue(slot), to.PartsToFiledValue(slot));
        Compare(EEnumsAvatar.EMOTION, from.v, to.v);
        Compare(EEnumsAvatar.DANCE_X, from.x, to.x);
        Compare(EEnumsAvatar.DANCE_Y, from.y, to.y);
        Compare(EEnumsAvatar.DANCE_Z, from.z, to.z);
        return put;

        void Compare(string place, int before, int after)
        {
            if (before != after) put.Add(new SPutOn(place, after));
        }
    }

    /// <summary>An outfit without what the player doesn't own.</summary>
    public static SAvatarInfo FilterOutNotOwnParts(SAvatarInfo _avatar_info)
    {
        foreach (var slot in slots)
            if (!Inventory.IsOwnParts(_avatar_info.PartsToFiledValue(slot)))
                _avatar_info.Replace(slot, 0);
        (_avatar_info.v, _avatar_info.x, _avatar_info.y, _avatar_info.z) = (Owned(_avatar_info.v), Owned(_avatar_info.x), Owned(_avatar_info.y), Owned(_avatar_info.z));
        return _avatar_info;

        static int Owned(int motion) => Inventory.IsOwnMotion(motion) ? motion : 0;
    }

    public void SetWearParts(EAVATAR_PARTS _parts_type, int _parts_id) => Change(() => setWear?.Invoke(_parts_type, _parts_id));

    public void SetTakeOffParts(EAVATAR_PARTS _parts_type) => Change(() => setTakeOff?.Invoke(_parts_type));

    public void SetWearMotion(EAVATAR_MOTION _motion_type, int _motion_id) => Change(() => setMotionWear?.Invoke(_motion_type, _motion_id));

    public void SetTakeOffMotion(EAVATAR_MOTION _motion_type, int _put_count) => Change(() => setMotionTakeOff?.Invoke(_motion_type, _put_count));

    /// <summary>Shows a dance without taking it.</summary>
    public void SetSelectMotion(int _motion_id) => Change(() =>
    {
        selectMotion_ = _motion_id;
        playMotion?.Invoke(_motion_id);
    });

    public void InitSelectMotion() => selectMotion_ = 0;

    public bool IsSelectMotion(int _motion_id) => selectMotion_ == _motion_id;

    public void ResetWearParts() => refreshWardrobe?.Invoke();

    /// <summary>Whether a part or a motion belongs to what is being tried on.</summary>
    public bool IsWear(int _id)
    {
        if (_id <= 0) return false;
        foreach (var slot in slots)
            if (replaceInfo.PartsToFiledValue(slot) == _id)
                return true;
        return replaceInfo.v == _id || replaceInfo.x == _id || replaceInfo.y == _id || replaceInfo.z == _id;
    }

    /// <summary>A rented part's time is over: it goes back, from the avatar too.</summary>
    public void GiveBack(int _id)
    {
        Inventory.RemoveRentCloth(_id, static () => MainAvatar.Instance?.Redress());
        if (IsWear(_id)) SetTakeOffParts(AvatarDataTable.ConvertPartsIDToAreaEnum(_id));
        else ResetWearParts();
    }

    /// <summary>Begins with an outfit.</summary>
    public void PutAll(SAvatarInfo _avatar_info) => earlyInfo = replaceInfo = FilterOutNotOwnParts(_avatar_info);

    /// <summary>Back to how it was.</summary>
    public void PutEarlyIntoReplace() => replaceInfo = earlyInfo;

    /// <summary>What is tried on has been saved.</summary>
    public void PutReplaceIntoEarly() => earlyInfo = FilterOutNotOwnParts(replaceInfo);

    /// <summary>Leaves for the screen where a part can be had.</summary>
    public static void GotoObtainPath(int _path_idx)
    {
        if (CanvasMain.instance is not { } menu) return;
        if (_path_idx / 10 == 11) menu.isAttendance = false;
        menu.GoToPlace((_path_idx / 10) switch
        {
            1 => EMAIN_UI_TYPE.SUPPORT_PACK,
            2 => EMAIN_UI_TYPE.EVENT_TOWER,
            3 or 9 => EMAIN_UI_TYPE.QUEST,
            4 => EMAIN_UI_TYPE.TIME_MISSION,
            6 or 7 or 8 => EMAIN_UI_TYPE.ITEM_SHOP,
            11 => EMAIN_UI_TYPE.ATTENDANCE,
            _ => EMAIN_UI_TYPE.MAIN,
        });
    }

    private void Change(Action change)
    {
        change();
        refreshWardrobe?.Invoke();
    }
}
