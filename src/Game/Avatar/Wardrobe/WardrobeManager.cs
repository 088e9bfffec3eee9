using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>
/// An outfit while it is edited: the saved state and what has been tried on since. Lists and slots request changes here; the avatar and the
/// screen carry them out.
/// </summary>
public sealed class WardrobeManager
{
    private static readonly EAVATAR_PARTS[] slots = [.. EEnumsAvatar.tagParts.Keys.Order()];

    public static WardrobeManager Instance => World.Current.Single<WardrobeManager>();

    /// <summary>What the avatar has on, with all that is only tried on.</summary>
    public SAvatarInfo replaceInfo;

    /// <summary>The same without what is only tried on: it leaves the player's choice as it was.</summary>
    public SAvatarInfo chosenInfo { get; private set; }

    /// <summary>The outfit at the start, or the one saved last.</summary>
    public SAvatarInfo earlyInfo { get; private set; }

    public EWardrobeViewType wardrobeViewType { get; set; }

    public Action<EAVATAR_PARTS, int>? setWear { get; set; }

    public Action<EAVATAR_PARTS>? setTakeOff { get; set; }

    public Action<EAVATAR_MOTION, int>? setMotionWear { get; set; }

    /// <summary>Receives the kind of motion and the index of the dance.</summary>
    public Action<EAVATAR_MOTION, int>? setMotionTakeOff { get; set; }

    public Action<int>? playMotion { get; set; }

    public Action? refreshWardrobe { get; set; }

    public Action<SAvatarParts>? partsInfoVidw { get; set; }

    public bool isClothesChange => GetPutOns(earlyInfo, chosenInfo).Count > 0;

    /// <summary>The dance being previewed, which isn't one of the player's three.</summary>
    private int selectMotion_;

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    /// <summary>Has the player wear another outfit, as far as it is owned.</summary>
    /// <param name="before">What the player wears.</param>
    /// <param name="after">What the player is to wear.</param>
    /// <param name="done">Gets whether it is worn now. It always runs, so that nobody is stuck.</param>
    public static void Save(in SAvatarInfo before, in SAvatarInfo after, Action<bool> done)
    {
        var changes = GetPutOns(before, after);
        ANetManager.PutOnClothes(changes, answer =>
        {
            if (answer != null)
            {
                PlayerInfo.Instance.pages.Profile.Change(() => PlayerInfo.Instance.avatar.Setup(answer.avatar));
                InstantProfileGenerator.RemoveProfile(answer.avatar.nick);
                MainAvatar.Instance?.isAvatarRefresh = true;
            }
            done(answer != null || changes.Count == 0);
        });
    }

    /// <summary>The changes that the server needs to get from one outfit to another.</summary>
    public static List<SPutOn> GetPutOns(in SAvatarInfo _ealry_info, in SAvatarInfo _replace_info)
    {
        var (from, to) = (_ealry_info, _replace_info);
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

    /// <summary>
    /// Replaces each part that was only tried on by the one worn before. A former set comes back only if none of its slots is taken by a part
    /// that the player owns.
    /// </summary>
    private static SAvatarInfo WithoutTrials(in SAvatarInfo before, in SAvatarInfo tried)
    {
        var kept = FilterOutNotOwnParts(tried);
        foreach (var slot in slots)
            if (tried.PartsToFiledValue(slot) is > 0 and var trial && !CanWear(trial))
                GiveBack(slot, trial, before, ref kept);
        if (kept.v == 0 && tried.v != 0) kept.v = before.v;
        if (kept.x == 0 && tried.x != 0) kept.x = before.x;
        if (kept.y == 0 && tried.y != 0) kept.y = before.y;
        if (kept.z == 0 && tried.z != 0) kept.z = before.z;
        return kept;
    }

    /// <summary>Puts what was worn before in place of a part that was only tried on.</summary>
    private static void GiveBack(EAVATAR_PARTS slot, int trial, in SAvatarInfo before, ref SAvatarInfo outfit)
    {
        if (slot != EAVATAR_PARTS.SET && AvatarDataTable.IsSetConnectParts(slot, before.t)) RestoreSet(before, ref outfit);
        else outfit.Replace(slot, before.PartsToFiledValue(slot));
        foreach (var covered in slots)
            if (slot == EAVATAR_PARTS.SET && AvatarDataTable.IsSetConnectParts(covered, trial))
                outfit.Replace(covered, before.PartsToFiledValue(covered));
    }

    private static void RestoreSet(in SAvatarInfo before, ref SAvatarInfo kept)
    {
        foreach (var slot in slots)
            if (AvatarDataTable.IsSetConnectParts(slot, before.t) && kept.PartsToFiledValue(slot) > 0)
                return;
        if (kept.t == 0) kept.t = before.t;
    }

    /// <summary>Adds a part to an outfit. A set empties the slots that it covers, and a part for one of those takes the whole set off.</summary>
    public static void PutOn(ref SAvatarInfo outfit, EAVATAR_PARTS slot, int id)
    {
        if (slot == EAVATAR_PARTS.SET)
        {
            foreach (var covered in slots)
                if (AvatarDataTable.IsSetConnectParts(covered, id))
                    outfit.Replace(covered, 0);
        }
        else if (AvatarDataTable.IsSetConnectParts(slot, outfit.t)) outfit.t = 0;
        outfit.Replace(slot, id);
    }

    /// <summary>Removes everything that the player doesn't own or can't wear.</summary>
    public static SAvatarInfo FilterOutNotOwnParts(SAvatarInfo _avatar_info)
    {
        foreach (var slot in slots)
            if (!CanWear(_avatar_info.PartsToFiledValue(slot)))
                _avatar_info.Replace(slot, 0);
        (_avatar_info.v, _avatar_info.x, _avatar_info.y, _avatar_info.z) = (Owned(_avatar_info.v), Owned(_avatar_info.x), Owned(_avatar_info.y), Owned(_avatar_info.z));
        return _avatar_info;

        static int Owned(int motion) => Inventory.IsOwnMotion(motion) ? motion : 0;
    }

    private static bool CanWear(int part) => Inventory.IsOwnParts(part) && AvatarDataTable.IsForPlayer(part);

    /// <summary>Called after each change of <see cref="replaceInfo"/>.</summary>
    public void Remember() => chosenInfo = WithoutTrials(chosenInfo, replaceInfo);

    /// <summary>Empties a slot. A part that was only tried on gives way to what was worn before.</summary>
    /// <returns>Whether something else is worn there now.</returns>
    public bool TakeOff(EAVATAR_PARTS slot)
    {
        var id = replaceInfo.PartsToFiledValue(slot);
        replaceInfo.Replace(slot, 0);
        if (id == 0 || CanWear(id)) return false;
        GiveBack(slot, id, chosenInfo, ref replaceInfo);
        return true;
    }

    public void SetWearParts(EAVATAR_PARTS _parts_type, int _parts_id) => Change(() => setWear?.Invoke(_parts_type, _parts_id));

    public void SetTakeOffParts(EAVATAR_PARTS _parts_type) => Change(() => setTakeOff?.Invoke(_parts_type));

    public void SetWearMotion(EAVATAR_MOTION _motion_type, int _motion_id) => Change(() => setMotionWear?.Invoke(_motion_type, _motion_id));

    public void SetTakeOffMotion(EAVATAR_MOTION _motion_type, int _put_count) => Change(() => setMotionTakeOff?.Invoke(_motion_type, _put_count));

    public void SetSelectMotion(int _motion_id) => Change(() =>
    {
        selectMotion_ = _motion_id;
        playMotion?.Invoke(_motion_id);
    });

    public void InitSelectMotion() => selectMotion_ = 0;

    public bool IsSelectMotion(int _motion_id) => selectMotion_ == _motion_id;

    public void ResetWearParts() => refreshWardrobe?.Invoke();

    /// <summary>Whether a part or a motion is part of the edited outfit.</summary>
    public bool IsWear(int _id)
    {
        if (_id <= 0) return false;
        foreach (var slot in slots)
            if (replaceInfo.PartsToFiledValue(slot) == _id)
                return true;
        return replaceInfo.v == _id || replaceInfo.x == _id || replaceInfo.y == _id || replaceInfo.z == _id;
    }

    /// <summary>Returns a rented part whose time is over, and takes it off the avatar.</summary>
    public void GiveBack(int _id)
    {
        Inventory.RemoveRentCloth(_id, static () =>
        {
            InstantProfileGenerator.RemoveProfile(PlayerInfo.Instance.avatar.GetNickname());
            MainAvatar.Instance?.Redress();
        });
        var slot = AvatarDataTable.ConvertPartsIDToAreaEnum(_id);
        var before = earlyInfo;
        if (before.PartsToFiledValue(slot) == _id) before.Replace(slot, 0);
        earlyInfo = before;
        if (!IsWear(_id)) ResetWearParts();
        else if (before.PartsToFiledValue(slot) is > 0 and var former) SetWearParts(slot, former);
        else SetTakeOffParts(slot);
    }

    public void PutAll(SAvatarInfo _avatar_info) => earlyInfo = replaceInfo = chosenInfo = FilterOutNotOwnParts(_avatar_info);

    /// <summary>Discards all changes.</summary>
    public void PutEarlyIntoReplace() => replaceInfo = chosenInfo = earlyInfo;

    /// <summary>Called after saving: the edited outfit becomes the saved one.</summary>
    public void PutReplaceIntoEarly() => earlyInfo = chosenInfo;

    /// <summary>Opens the screen where a part can be got.</summary>
    public static void GotoObtainPath(int _path_idx)
    {
        if (CanvasMain.instance is not { } menu) return;
        const int supportPack = 1, eventTower = 2, quest = 3, timeMission = 4, blackMarket = 6, packages = 7, rankoinShop = 8, booty = 9, fashionLevels = 10, attendance = 11;
        switch (_path_idx / 10)
        {
            case supportPack:
                menu.GoToPlace(EMAIN_UI_TYPE.SUPPORT_PACK);
                break;
            case eventTower:
                menu.GoToPlace(EMAIN_UI_TYPE.EVENT_TOWER);
                break;
            case quest:
                menu.GoToPlace(EMAIN_UI_TYPE.QUEST);
                break;
            case timeMission:
                menu.GoToPlace(EMAIN_UI_TYPE.TIME_MISSION);
                break;
            case blackMarket:
                menu.GoToPlace(EMAIN_UI_TYPE.ITEM_SHOP, EItemShopType.BlackMarket);
                break;
            case packages:
                menu.GoToPlace(EMAIN_UI_TYPE.ITEM_SHOP, EItemShopType.PackageShop);
                break;
            case rankoinShop:
                menu.GoToPlace(EMAIN_UI_TYPE.ITEM_SHOP, EItemShopType.RankoinShop);
                break;
            case booty:
                menu.questMenuType = EQuestSceneMenuType.Booty;
                menu.GoToPlace(EMAIN_UI_TYPE.QUEST);
                break;
            case fashionLevels:
                menu.GoToFashionLevels();
                break;
            case attendance:
                menu.isAttendance = false;
                menu.GoToPlace(EMAIN_UI_TYPE.ATTENDANCE);
                break;
            default:
                menu.GoToPlace(EMAIN_UI_TYPE.MAIN);
                break;
        }
    }

    private void Change(Action change)
    {
        change();
        refreshWardrobe?.Invoke();
    }
}
