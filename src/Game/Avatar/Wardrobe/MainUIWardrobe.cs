/*
 * Controls a visit to the wardrobe from opening to leaving. Both Set methods lead to Open, which
 * dresses the avatar, and Init then resets the controls and picks a view; from there TabRefresh
 * and the area buttons go through Refresh to list clothes or motions. The lists hold only a count:
 * the entries are in the player's sorted inventory, which must be prepared before Fill. The
 * current view is kept in WardrobeManager, which also gets callbacks that Init sets and OnHide
 * clears. Leaving goes through AskToSave, and then either straight on or through Save.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>
/// The wardrobe: the avatar with its outfit, and lists of the player's clothes and dances to try on. Contest entries are dressed here, too.
/// </summary>
public sealed partial class MainUIWardrobe : MenuScreen
{
    private const float PanelWidth = 700, TabsHeight = 60, TabsTop = 84, AreasWidth = 146;

    /// <summary>
    /// Used for the slots, the area buttons and the search for new clothes. The order is also the
    /// layout: the first seven slots stand on the left, the others on the right.
    /// </summary>
    private static readonly EAVATAR_PARTS[] areas =
    [
        EAVATAR_PARTS.HAIR, EAVATAR_PARTS.FACE, EAVATAR_PARTS.JACKET, EAVATAR_PARTS.PANTS, EAVATAR_PARTS.SHOES, EAVATAR_PARTS.ACC_SOCKS, EAVATAR_PARTS.SET,
        EAVATAR_PARTS.ACC_HAIR, EAVATAR_PARTS.ACC_GLASS, EAVATAR_PARTS.ACC_GLOVE, EAVATAR_PARTS.ACC_HAND,
        EAVATAR_PARTS.ACC_WING, EAVATAR_PARTS.ACC_HTAIL, EAVATAR_PARTS.ACC_AMBIENT,
    ];

    /// <summary>The slots for effects, which aren't part of a contest entry.</summary>
    private static readonly EAVATAR_PARTS[] effects = [EAVATAR_PARTS.ACC_HTAIL, EAVATAR_PARTS.ACC_AMBIENT];

    /// <summary>
    /// The chosen index is cast to SInventory.EPartsDropdownSort, so the order of these texts must
    /// match that enum.
    /// </summary>
    private static readonly string[] ownPartsDropdown = ["SYS_TEXT_ALPHABETICAL_ORDER", "SYS_TEXT_HIGH_GRADE_ORDER", "SYS_TEXT_LOW_GRADE_ORDER"];

    private readonly List<WardrobePartsArea> partsAreas = [];
    private readonly List<WardrobeMotionArea> motionAreas = [];
    private TabBar views = null!;
    private GridLayout partsAreaScroll = null!, motionAreaScroll = null!;
    private ListView<ItemParts> clothes = null!;
    private ListView<ItemMotion> motions = null!;
    private UiBox scrollEmpty = null!, partsSlots = null!, motionSlots = null!, finder = null!;
    private Label txtEmpty = null!, txtArea = null!, txtMotionAddScore = null!;
    private TextField search = null!;
    private Button btnSearch = null!, btnSearchCancel = null!, btnAsNow = null!;
    private Dropdown dropdown = null!;
    private Toggle toggleHideBp = null!;
    private WardrobeNeeds needs = null!;
    private CollectionCollectObtainPath partsObtainPath = null!;
    /// <summary>
    /// Set by Open before anything is listed, because the opening view, the hidden controls and the
    /// way of leaving depend on it.
    /// </summary>
    private EWARDROBE_TYPE wardrobeType_;
    private Action? exitCallback;
    /// <summary>
    /// True while a save is under way and from Unload until the next Open. Meanwhile AskToSave
    /// ignores requests, so a second tap can't ask or leave twice.
    /// </summary>
    private bool isLeaving;

    public WardrobeAvatar avatar { get; private set; } = null!;

    public EAVATAR_PARTS selectPartsArea { get; private set; }

    public EAVATAR_MOTION selectMotionArea { get; private set; }

    private static WardrobeManager Wardrobe => WardrobeManager.Instance;

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private bool IsMotionView => Wardrobe.wardrobeViewType == EWardrobeViewType.Motion;

    /// <summary>Opens with the player's own outfit.</summary>
    public void Set(SAvatarInfo pAvatar)
    {
        avatar.clothesSave = ClothesSave;
        Open(EWARDROBE_TYPE.BASIC, pAvatar, null);
    }

    /// <summary>
    /// Meant for the contest types: Unload runs the callback only when the type isn't BASIC.
    /// </summary>
    public void Set(EWARDROBE_TYPE pType, SAvatarInfo pAvatar, Action pCallback) => Open(pType, pAvatar, pCallback);

    /// <summary>
    /// Selection and search are reset before TabRefresh, which lists by them. Hiding
    /// btnSearchCancel is part of that, since IsSearching reads whether it is shown.
    /// </summary>
    public override void Init()
    {
        base.Init();
        (selectPartsArea, selectMotionArea) = (EAVATAR_PARTS.HAIR, EAVATAR_MOTION.DANCE);
        (search.Text, search.IsInteractable) = ("", true);
        btnSearch.Shown(true);
        btnSearchCancel.Hidden();
        (Wardrobe.refreshWardrobe, Wardrobe.partsInfoVidw) = (ShowChanges, partsObtainPath.OnEnter);
        CanvasMain.instance?.asksFirst = AskToSave;
        CanvasMain.instance?.keepsChanges = KeepChanges;
        TabRefresh(OpeningView());
    }

    /// <summary>
    /// The view must be stored before Refresh, which decides by it what to show. Each change of
    /// view also returns to the first sort order.
    /// </summary>
    public void TabRefresh(EWardrobeViewType view)
    {
        Wardrobe.wardrobeViewType = view;
        views.Selected = (int)view;
        dropdown.Index = 0;
        Refresh();
        // What opens by itself is seen, too, and keeps its marks until the list changes.
        if (IsMotionView) Inventory.ConfirmNewObtainInventory(selectMotionArea);
        else Inventory.ConfirmNewObtainInventory(selectPartsArea);
        // Refresh has already drawn the areas, but before the new items were confirmed, so their
        // marks have to be drawn again.
        ShowAreas();
    }

    /// <summary>
    /// Keeps the sort order and a running search, and unlike TabRefresh confirms no new items
    /// itself.
    /// </summary>
    public void SelectPartsArea(EAVATAR_PARTS _parts)
    {
        selectPartsArea = _parts;
        Refresh();
    }

    public void SelectMotionArea(EAVATAR_MOTION _motion)
    {
        selectMotionArea = _motion;
        Refresh();
    }

    /// <summary>Rebuilds the list and scrolls to its beginning.</summary>
    public void Refresh()
    {
        var isMotion = IsMotionView;
        foreach (var part in (ReadOnlySpan<IUi>)[partsAreaScroll, clothes, partsSlots, finder]) part.Shown(!isMotion);
        foreach (var part in (ReadOnlySpan<IUi>)[motionAreaScroll, motions, motionSlots]) part.Shown(isMotion);
        // Apart from the two groups above, because it depends on the type as well as the view: it
        // shows only among the player's own clothes and outside contests.
        toggleHideBp.Shown(Wardrobe.wardrobeViewType == EWardrobeViewType.Own && wardrobeType_ == EWARDROBE_TYPE.BASIC);
        var order = (SInventory.EPartsDropdownSort)dropdown.Index;
        if (isMotion) ListMotions(order);
        else ListClothes(order);
        avatar.LookAt(isMotion ? EAVATAR_PARTS.ALL : selectPartsArea);
        ShowAreas();
    }

    /// <summary>Marks the slots that a contest entry still needs.</summary>
    public void SetContestPartsNotice(EWARDROBE_TYPE _type)
    {
        // Comes first, so that AreMet below is read for this type and the present outfit.
        needs.Show(_type, avatar);
        btnAsNow.Shown(_type != EWARDROBE_TYPE.BASIC && !needs.AreMet);
    }

    /// <summary>Saves the outfit on the server. The callback always runs, so that the player isn't stuck.</summary>
    public void ClothesSave(SAvatarInfo pEalry, SAvatarInfo pReplace, Action<bool> pCallback) => WardrobeManager.Save(pEalry, pReplace, isSaved =>
    {
        // The answer may arrive after the screen has been destroyed. The list is then left alone,
        // but the callback still runs.
        if (!isSaved && IsAlive) Refresh();
        pCallback(isSaved);
    });

    /// <summary>Leaves the wardrobe, after asking about unsaved changes.</summary>
    public void OnExit() => AskToSave(Unload);

    /// <param name="leave">Where the player goes next.</param>
    public void AskToSave(Action leave)
    {
        // The request is dropped, not kept for later: its leave action doesn't run.
        if (isLeaving) return;
        if (!Wardrobe.isClothesChange)
        {
            leave();
            return;
        }
        var question = LanguageDataTable.GetSystemLanguage("SYS_POPUP_COSTUME_CHANGED_SAVE_QUETION");
        if (Wardrobe.IsTryingOn) question += '\n' + LanguageDataTable.GetSystemLanguage("SYS_POPUP_COSTUME_ONLY_TRIED");
        // Not saving leaves at once, while saving leaves only if it succeeds.
        Ui.popup.SetChoice(question, ("wardrobe_dont_save", leave), ("wardrobe_save", () => Save(leave)));
    }

    /// <summary>
    /// Turns the base class's way out into the question about changes. Unload therefore has to call
    /// base.Leave to get out; calling Leave there would end at the isLeaving check.
    /// </summary>
    protected override void Leave() => OnExit();

    /// <summary>
    /// Empty, so that nothing of the base class runs at the start; the screen opens through Set.
    /// </summary>
    protected override void OnStart() { }

    /// <summary>
    /// The manager and the canvas are reached through shared instances, so callbacks left in them
    /// would still call into a hidden screen.
    /// </summary>
    protected override void OnHide()
    {
        base.OnHide();
        (Wardrobe.refreshWardrobe, Wardrobe.partsInfoVidw) = (null, null);
        CanvasMain.instance?.asksFirst = null;
        CanvasMain.instance?.keepsChanges = null;
    }

    protected override void OnDestroy() => avatar.Object.Destroy();

    /// <summary>
    /// The order matters: the type is needed by Init and by the hiding of effects, and the avatar
    /// must have its outfit before Init lists clothes and SetContestPartsNotice looks for gaps.
    /// Ready waits for the stage, which may take some frames.
    /// </summary>
    private void Open(EWARDROBE_TYPE type, in SAvatarInfo record, Action? whenLeft)
    {
        wardrobeType_ = type;
        exitCallback = whenLeft;
        isLeaving = false;
        // Leaving a contest hides both the screen and the avatar, so both are shown again here.
        Object.IsShown = true;
        avatar.Object.IsShown = true;
        views.SetShown((int)EWardrobeViewType.Motion, type == EWARDROBE_TYPE.BASIC);
        views.SetShown((int)EWardrobeViewType.All, type == EWARDROBE_TYPE.BASIC);
        // For a contest the checkbox is hidden but on, which keeps ListClothes from adding missing
        // parts.
        toggleHideBp.IsOn = type != EWARDROBE_TYPE.BASIC;
        foreach (var area in partsAreas) area.Shown(type == EWARDROBE_TYPE.BASIC || !effects.Contains(area.avatarParts));
        foreach (var slot in avatar.partsEquips) slot.Shown(type == EWARDROBE_TYPE.BASIC || !effects.Contains(slot.parts));
        avatar.Set(type, record);
        Init();
        SetContestPartsNotice(type);
        Ui.topMenu.Show(EMonetaryViewType.PartsVoucher, EHelpTabType.Wardrobe);
        if (avatar.IsStageReady) Ready();
        else Start(WaitForStage());
    }

    private IEnumerator<Wait> WaitForStage()
    {
        yield return Wait.Until(() => avatar.IsStageReady);
        Ready();
    }

    /// <summary>Opens on motions when there are new gestures, or new dances but no new clothes. For a contest there are only clothes.</summary>
    private EWardrobeViewType OpeningView()
    {
        if (wardrobeType_ != EWARDROBE_TYPE.BASIC) return EWardrobeViewType.Own;
        var hasClothes = areas.Any(Inventory.IsNewObtainPartsArea);
        // The && binds first: a new hat with a new dance opens on clothes, a new hat with a new
        // gesture on motions.
        return !hasClothes && Inventory.IsNewObtainMotionArea(EAVATAR_MOTION.DANCE) || Inventory.IsNewObtainMotionArea(EAVATAR_MOTION.EMOTION)
            ? EWardrobeViewType.Motion
            : EWardrobeViewType.Own;
    }

    /// <summary>
    /// Builds the list for the area, then sorts it, and only then reads the count for Fill.
    /// </summary>
    private void ListMotions(SInventory.EPartsDropdownSort order)
    {
        Wardrobe.InitSelectMotion();
        Inventory.SetMotionSort(selectMotionArea);
        Inventory.MotionResort(selectMotionArea, order);
        txtArea.Text = LanguageDataTable.GetUILanguage(selectMotionArea == EAVATAR_MOTION.DANCE ? "wardrobe_dance" : "wardrobe_gesture");
        Fill(motions, PlayerInfo.Instance.inventoryMotionSortCount);
    }

    /// <summary>
    /// Each step changes the shared list that the cells read. The search narrows the listed parts
    /// before they are sorted. AddMissingParts comes after both, so it is given the order and the
    /// search text itself. KeepWearable runs last to cover the added parts too, and the count is
    /// read after that.
    /// </summary>
    private void ListClothes(SInventory.EPartsDropdownSort order)
    {
        var isAll = Wardrobe.wardrobeViewType == EWardrobeViewType.All;
        Inventory.SetPartsSort(selectPartsArea, isAll ? SInventory.EPartsViewSort.All : SInventory.EPartsViewSort.Owns, true, true);
        if (IsSearching) Inventory.SetPartsSearch(selectPartsArea, search.Text);
        Inventory.PartsResort(order);
        if (!isAll && !toggleHideBp.IsOn) Inventory.AddMissingParts(selectPartsArea, order, IsSearching ? search.Text : "");
        Inventory.KeepWearable();
        txtArea.Text = AvatarDataTable.GetPartsName(selectPartsArea);
        Fill(clothes, PlayerInfo.Instance.inventoryPartsSortCount);
    }

    /// <summary>
    /// The count may only be set once the inventory is sorted, because cells look up their entries
    /// by index.
    /// </summary>
    private void Fill<TCell>(ListView<TCell> list, int count) where TCell : Component, IUi
    {
        scrollEmpty.Shown(count == 0);
        txtEmpty.Say(!IsMotionView && IsSearching ? "wardrobe_not_found" : "wardrobe_empty");
        list.Count = count;
        list.View.JumpTo(default);
    }

    /// <summary>Updates the list after a change, without scrolling it.</summary>
    private void ShowChanges()
    {
        if (IsMotionView) motions.Refresh();
        else clothes.Refresh();
        SetContestPartsNotice(wardrobeType_);
        ShowAreas();
    }

    private void ShowAreas()
    {
        foreach (var area in partsAreas) area.Refresh();
        foreach (var area in motionAreas) area.Refresh();
        // The mark for clothes shows only in the motion view; in the others the area buttons are
        // there to show it. The mark for motions shows in every view.
        views.SetNews((int)EWardrobeViewType.Own, IsMotionView && areas.Any(Inventory.IsNewObtainPartsArea));
        views.SetNews((int)EWardrobeViewType.Motion, motionAreas.Exists(static area => Inventory.IsNewObtainMotionArea(area.avatarMotion)));
    }

    /// <summary>
    /// The button is the record of a search, not the text: words typed but not yet submitted filter
    /// nothing.
    /// </summary>
    private bool IsSearching => btnSearchCancel.Object.IsShown;

    /// <summary>
    /// Starts or ends a search, depending on what is left after trimming: " hat " searches for
    /// "hat", blanks alone end it. The field stays locked during a search, so the text always
    /// matches the list until it is cancelled.
    /// </summary>
    private void Search()
    {
        search.Text = search.Text.Trim();
        var isSearching = search.Text.Length > 0;
        search.IsInteractable = !isSearching;
        btnSearch.Shown(!isSearching);
        btnSearchCancel.Shown(isSearching);
        Refresh();
    }

    /// <summary>If saving fails, the player stays and keeps everything on.</summary>
    private void Save(Action leave)
    {
        isLeaving = true;
        avatar.Save(isSaved =>
        {
            if (!IsAlive) return;
            // Has to come before leave, which may be Unload: that sets the flag again, and
            // clearing it afterwards would undo this. After a failure it lets the player try
            // again.
            isLeaving = false;
            if (isSaved) leave();
        });
    }

    /// <summary>Puts on the clothes that the player wears now. Slots without any get the default clothes, in which the player is seen anyway.</summary>
    private void WearAsNow()
    {
        var player = PlayerInfo.Instance.avatar;
        var record = WardrobeManager.FilterOutNotOwnParts(player.GetAvatarInfo()) with { i = 0, a = 0 };
        var outfit = AvatarOutfit.Of(record);
        outfit?.FillDefaults(player.GetGenderEnum());
        // The defaults are only in the outfit so far. They are copied into the record because that
        // is what the avatar puts on. Without an outfit the record stays as it is.
        foreach (var part in outfit?.Parts ?? []) record.Replace(part.Place, part.Row.partsID);
        avatar.PutOn(record);
    }

    /// <summary>
    /// Saves without a question and ignores the result, for the canvas to call when nobody can be
    /// asked or waited for.
    /// </summary>
    private void KeepChanges()
    {
        if (Wardrobe.isClothesChange) avatar.Save(static _ => { });
    }

    private void Unload()
    {
        isLeaving = true;
        CommonModulesInstance.instance.TrashAssetUnload();
        // Copied so that the fade ends with the callback of this visit, even if Open has stored
        // another by then.
        var whenLeft = exitCallback;
        if (wardrobeType_ == EWARDROBE_TYPE.BASIC)
        {
            base.Leave();
            return;
        }
        // For a contest the screen and the avatar are hidden in the fade's callback, and only then
        // does the caller go on.
        Ui.SetFadeInOut(true, () =>
        {
            Object.IsShown = false;
            avatar.Object.IsShown = false;
            whenLeft?.Invoke();
        });
    }
}
