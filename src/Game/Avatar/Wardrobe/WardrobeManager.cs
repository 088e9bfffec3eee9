using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>
/// The outfit that the player puts together in the wardrobe or tries on in the clothes shop. Lists and slots request changes here; the
/// avatar and the screen carry them out.
/// </summary>
public sealed partial class WardrobeManager
{
    /// <summary>The tens of the paths that lead to the packs.</summary>
    private const int SupportPack = 1;

    public static WardrobeManager Instance => World.Current.Single<WardrobeManager>();

    public EWardrobeViewType wardrobeViewType { get; set; }

    public Action<EAVATAR_PARTS, int>? setWear { get; set; }

    public Action<EAVATAR_PARTS>? setTakeOff { get; set; }

    public Action<EAVATAR_MOTION, int>? setMotionWear { get; set; }

    /// <summary>Receives the kind of motion and the index of the dance.</summary>
    public Action<EAVATAR_MOTION, int>? setMotionTakeOff { get; set; }

    public Action<int>? playMotion { get; set; }

    /// <summary>Dresses the avatar in what is seen now.</summary>
    public Action? dress { get; set; }

    public Action? refreshWardrobe { get; set; }

    public Action<SAvatarParts>? partsInfoVidw { get; set; }

    /// <summary>The outfit that <see cref="WearNew"/> last asked the server for.</summary>
    private SAvatarInfo asked;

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
                MainAvatar.Instance?.Redress();
                // Clothes that are worn no longer count as new.
                foreach (var change in changes) Inventory.ConfirmNewObtainInventory(change.clothId);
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

    /// <summary>Removes everything that the player doesn't own or can't wear.</summary>
    public static SAvatarInfo FilterOutNotOwnParts(SAvatarInfo _avatar_info)
    {
        foreach (var slot in slots)
        {
            if (!CanWear(_avatar_info.PartsToFiledValue(slot)))
                _avatar_info.Replace(slot, 0);
        }
        (_avatar_info.v, _avatar_info.x, _avatar_info.y, _avatar_info.z) = (Owned(_avatar_info.v), Owned(_avatar_info.x), Owned(_avatar_info.y), Owned(_avatar_info.z));
        return _avatar_info;

        static int Owned(int motion) => Inventory.IsOwnMotion(motion) ? motion : 0;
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

    /// <summary>Returns a rented part whose time is over, and takes it off the avatar.</summary>
    public void GiveBack(int _id)
    {
        Inventory.RemoveRentCloth(_id, static () =>
        {
            InstantProfileGenerator.RemoveProfile(PlayerInfo.Instance.avatar.GetNickname());
            MainAvatar.Instance?.Redress();
        });
        Lose(_id);
        Change(() => dress?.Invoke());
    }

    /// <summary>
    /// Saves new clothes as worn, if the chosen outfit has them. Everything else stays as in the former outfit. Only where they replace a
    /// whole set, the gaps are filled from the chosen outfit.
    /// </summary>
    public void WearNew(in SAvatarInfo former, IEnumerable<int> clothes)
    {
        var worn = FilterOutNotOwnParts(former);
        var outfit = With(worn, [.. clothes.Where(id => IsIn(chosen, id))]);
        foreach (var slot in slots)
        {
            if (chosen.PartsToFiledValue(slot) is var own && Clashes(worn, own) && !Clashes(outfit, own)) outfit.Replace(slot, own);
        }
        // An outfit that the server has refused isn't asked for again with each change.
        if (GetPutOns(asked, outfit).Count == 0) return;
        asked = outfit;
        Save(earlyInfo, outfit, isSaved =>
        {
            if (isSaved) earlyInfo = FilterOutNotOwnParts(PlayerInfo.Instance.avatar.GetAvatarInfo());
        });
    }

    /// <summary>Whether the player may go where a part can be got. If not, a notice tells the level that is needed.</summary>
    public static bool IsObtainPathOpen(int _path_idx) => _path_idx / 10 != SupportPack || MenuGate.SupportPack.Try();

    /// <summary>Opens the screen where a part can be got.</summary>
    public static void GotoObtainPath(int _path_idx)
    {
        if (CanvasMain.instance is not { } menu) return;
        const int eventTower = 2, quest = 3, timeMission = 4, blackMarket = 6, packages = 7, rankoinShop = 8, booty = 9, fashionLevels = 10, attendance = 11;
        switch (_path_idx / 10)
        {
            case SupportPack:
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
                menu.GoToPlace(EMAIN_UI_TYPE.QUEST, prepare: () => menu.questMenuType = EQuestSceneMenuType.Booty);
                break;
            case fashionLevels:
                menu.GoToFashionLevels();
                break;
            case attendance:
                menu.GoToPlace(EMAIN_UI_TYPE.ATTENDANCE, prepare: () => menu.isAttendance = false);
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
