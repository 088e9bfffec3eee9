/*
 * Shows the player's blueprints in a filtered grid beside the details of the selected one, and
 * starts the sewing. Build lays out the controls; Set then resets both filters, refills the list
 * and selects a blueprint, and a tap on a cell comes back through BlueprintSelect. The details,
 * the needs and the request read blueprintId_, while the room comes from the inventory's
 * selectBpAssemblySlot_, which has to be set before Set is called. The make button leads through
 * AskToMake and Make to Begin or BeginLesson, and once the server agrees, TellBegun returns to the
 * rooms.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.Shops;

/// <summary>The player's blueprints, and the materials for the selected one.</summary>
public sealed class TailorShopAssembly : UiPart
{
    private const float LeftWidth = 420;

    /// <summary>The length of the sewing animation before the request is sent.</summary>
    private const float MakingSeconds = 0.5f;

    private ListView<ItemBpAssembly> scroll = null!;
    private PlaceFilter places = null!;
    private TabBar sorts = null!;
    private TailorShopPreviewAvatar previewAvatar = null!;
    private AssemblyNeeds needs = null!;
    private Label txtRoom = null!, txtPreviewName = null!, txtBenefit = null!, txtTime = null!;
    private UiBox emptyPreview = null!, stage = null!, nothing = null!, noneMade = null!, making = null!;
    private Button btnAssembly = null!;
    private Image imgSlot = null!;
    private FashionMark_UI fashionMark = null!;
    /// <summary>
    /// 0 while nothing is selected. Part, IsLesson and the list cells read it on demand, so after a
    /// change the screen has to be redrawn, which BlueprintSelect does.
    /// </summary>
    private int blueprintId_;

    public required TailorShopMain main { get; init; }

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static SInventory Inventory => Player.inventory;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>The garment of the selected blueprint.</summary>
    private SAvatarParts Part => AvatarDataTable.GetAvatarParts(TailorShopDataTable.ConvertBpIdToPartsId(blueprintId_));

    /// <summary>
    /// True only for the tutorial's own blueprint. With another one selected during the lesson, the
    /// sewing takes the ordinary way with a confirmation and a price.
    /// </summary>
    private bool IsLesson => TutorialManager.isAssemblyTutorialProgress && blueprintId_ == Inventory.tutorialBlueprint_;

    /// <summary>Opens with a blueprint selected; 0 for none.</summary>
    public void Set(int _bp_id)
    {
        (sorts.Selected, places.Selected) = (0, EAVATAR_PARTS.ALL);
        // The number of the room fills the placeholder of the slot text, so the title depends on
        // the room chosen before this call.
        txtRoom.Text = LanguageDataTable.GetSystemLanguage(Inventory.selectBpAssemblySlot_ == TailorRoom.Noble
            ? "SYS_TEXT_NOBLE_TAILOR_SHOP"
            : "SYS_TEXT_TAILOR_SHOP_SLOT").With(Inventory.selectBpAssemblySlot_);
        Refill();
        BlueprintSelect(_bp_id);
    }

    /// <summary>
    /// The id is stored first, because Part, ShowNeeds and the refreshed cells derive what they
    /// show from it. Passing 0 clears the selection.
    /// </summary>
    public void BlueprintSelect(int _bp_id)
    {
        blueprintId_ = _bp_id;
        // A partsID of 0 means that there is no garment. The two panels test opposite conditions,
        // so exactly one of them is visible.
        emptyPreview.Shown(Part.partsID == 0);
        stage.Shown(Part.partsID != 0);
        imgSlot.Shown(Part.partsID != 0).Picture = UIIconHelper.instance.GetPartsIcon(EEnumsAvatar.GetEnum(Part.parts));
        txtPreviewName.Text = _bp_id == 0 ? "" : TailorShopDataTable.ConvertBpIdToPartsName(_bp_id);
        if (Part.partsID == 0) previewAvatar.OnExit();
        else previewAvatar.Set(Part.partsID);
        ShowNeeds();
        // The cells mark the selected blueprint themselves, so they have to be drawn again after
        // the id has changed.
        scroll.Refresh();
    }

    protected override void Build()
    {
        var left = this.AddImage("panel_card").Along(Edge.Left, LeftWidth);
        txtRoom = left.AddLabel("", Styles.Heading with { Size = 22 }, Anchor.Left).At(Anchor.TopLeft, 22, -12).Size(130, 34);
        (txtRoom.Wraps, txtRoom.MinSize) = (false, 12);
        fashionMark = left.AddPart(new FashionMark_UI()).At(Anchor.TopLeft, 156, -8).Size(42, 42);
        txtBenefit = left.AddLabel("", Styles.Small with { Size = 17 }, Anchor.Left).At(Anchor.TopLeft, 204, -9).Size(150, 40);
        txtBenefit.MinSize = 10;
        left.AddIconButton("info").At(Anchor.TopRight, -16, -8).Size(42, 42).OnTap(static () => Ui.fashionRankInfo.Set(), rest: 20);
        stage = left.AddWell().Along(Edge.Top, 276, new Margins(18, 58, 18, 0)).Box;
        emptyPreview = left.AddWell().Fill(new Margins(18, 58, 18, 18)).Box;
        emptyPreview.AddNothingHere("hanger", "tailor_choose").At(0, 84).Size(360, 290);
        var recipe = emptyPreview.AddImage(HelpDataTable.GetDependImage("tailor_shop", "img_01"), "Recipe").Untouchable().At(Anchor.Bottom, 0, 20).Size(348, 145);
        recipe.KeepsShape = true;
        previewAvatar = stage.AddPart(new TailorShopPreviewAvatar()).Fill(4);
        making = stage.AddImage("icon_scissors").Untouchable().Size(120, 120).Hidden().Box;
        making.AddSparks(HudSparks.Collect with { Count = 16, Radius = 60 }, true);
        imgSlot = left.AddImage(null, "Slot").Untouchable().At(Anchor.TopLeft, 22, -340).Size(36, 36);
        txtPreviewName = left.AddLabel("", Styles.Heading with { Size = 24 }, Anchor.Left).At(Anchor.TopLeft, 64, -340).Size(204, 38);
        (txtPreviewName.Wraps, txtPreviewName.MinSize) = (false, 13);
        txtTime = left.AddLabel("", Styles.Gold with { Size = 24 }, Anchor.Right).At(Anchor.TopRight, -24, -340).Size(130, 38);
        needs = left.AddPart(new AssemblyNeeds(), "TutorialBpInfoViewPivot").Along(Edge.Top, 112, new Margins(18, 384, 18, 0));
        btnAssembly = left.AddPrimary("tailor_make").Named("btnAssemblyPossible").At(Anchor.Bottom, 0, 14).Size(300, 76).OnTap(AskToMake);

        var right = this.AddImage("panel_window").Fill(new Margins(LeftWidth + 14, 30, 0, 0));
        sorts = right.AddTabs(_ => ChangeSort()).Tab("tailor_to_make", "needle").Tab("tailor_made", "check").At(Anchor.TopLeft, 26, 52).Size(400, 60);
        places = right.AddPart(new PlaceFilter(TailorShopDataTable.tailorShopPartsScrollSort, _ => Refill())).Along(Edge.Left, 126, new Margins(20, 26, 0, 14));
        var well = right.AddWell().Fill(new Margins(154, 24, 18, 18));
        // SelectedBlueprint is passed as a function, so a cell reads the current blueprintId_ and
        // not the one from when the cell was created.
        scroll = well.AddList(
            166, parent => parent.AddPart(new ItemBpAssembly { Chosen = BlueprintSelect, SelectedBlueprint = () => blueprintId_ }),
            static (cell, at) => cell.ScrollCellIndex(at), columns: 4, spacing: 8, padding: new Margins(8, 8, 16, 8)).Fill(4);
        scroll.View.Box.Object.Name = "BpAssemblyScroll";
        scroll.View.AddScrollBar();
        // This note and the next fill the same well. List shows at most one of them, depending on
        // the tab.
        noneMade = well.AddNothingHere("needle", "tailor_none_made").Fill();
        nothing = well.AddNothingHere("needle", "tailor_no_blueprints", ("tailor_go_packs", static () => CanvasMain.instance?.GoToPlace(EMAIN_UI_TYPE.SUPPORT_PACK))).Fill();
    }

    /// <summary>
    /// A hidden screen skips the update, since Set fills everything again at the next opening. List
    /// is used instead of Refill, so that the player's place in the list is not reset by a change.
    /// </summary>
    protected override void OnWake() => Possessions.Instance.Changes.Subscribe(_ =>
    {
        if (!Object.IsVisible) return;
        ShowNeeds();
        List();
    }).AddTo(this);

    /// <summary>Lists the benefits that shorten the sewing.</summary>
    private static string Benefits()
    {
        // A level without a saving has 0 here and gets no line. If VIP adds none either, the text
        // for no benefit is returned.
        var level = LevelDataTable.GetFpInfo(Player.playerFashionLv).minTime;
        List<string> lines = [];
        if (level != 0) lines.Add(LanguageDataTable.GetSystemLanguage("SYS_TEXT_COSTUME_MIN_TIME").With(level));
        if (Player.IsBenefitType(EBenefitDataType.Vip)) lines.Add("VIP -{0}% ({1})".With(Player.BenefitBpAssemblyMinTime(), Player.GetBenefitRemainDay(EBenefitDataType.Vip)));
        return lines.Count == 0 ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_NOT_RECEIVED_BENEFIT") : string.Join('\n', lines);
    }

    /// <summary>
    /// Hours are taken from the total and not from the hour of the day, so times beyond a day stay
    /// right: 93784 seconds give 26:03:04, where the Hours property would give 02.
    /// </summary>
    private static string Write(int seconds)
    {
        var time = TimeSpan.FromSeconds(seconds);
        return "{0:00}:{1:00}:{2:00}".With((int)time.TotalHours, time.Minutes, time.Seconds);
    }

    private void ChangeSort()
    {
        Refill();
        // Among the blueprints that aren't made yet, the one that is being sewn in the chosen room is selected, if any.
        BlueprintSelect(sorts.Selected == 0 ? Inventory.GetCurrSlotBpAssembly().bpId : 0);
    }

    /// <summary>
    /// For a changed filter: the list starts at the top again, as the old position means nothing in
    /// the new selection. An empty list has no first row to scroll to.
    /// </summary>
    private void Refill()
    {
        List();
        if (scroll.Count > 0) scroll.ScrollTo(0, 0);
    }

    /// <summary>
    /// The sort has to be set before the count is read, because the count is that of the sorted
    /// list. The index of the tab is cast to EBlueprintSort, so the order of the tabs must match
    /// the values of that enum.
    /// </summary>
    private void List()
    {
        Inventory.SetBlueprintSort((SInventory.EBlueprintSort)sorts.Selected, places.Selected);
        scroll.Count = Player.inventoryBlueprintSortCount;
        nothing.Shown(scroll.Count == 0 && sorts.Selected == 0);
        noneMade.Shown(scroll.Count == 0 && sorts.Selected != 0);
    }

    /// <summary>Shows what the selected garment takes, and whether there is enough of it.</summary>
    private void ShowNeeds()
    {
        // Garments that the player owns for good are not sewn again, so the needs, the time and
        // the button are all hidden for them.
        var isToMake = Part.partsID != 0 && !Inventory.IsOwnForGood(Part.partsID);
        needs.Shown(isToMake);
        // needs.Set also fills the panel with the materials, so it has to stand before IsLesson:
        // the other way round, the lesson would skip the call. In the lesson the button appears
        // even if material is lacking.
        btnAssembly.Shown(isToMake && (needs.Set(blueprintId_) || IsLesson));
        // In the lesson the sewing takes only seconds, so no time is shown.
        txtTime.Text = isToMake && !IsLesson ? Write(SewingTime.Of(Part)) : "";
        txtBenefit.Text = Benefits();
        fashionMark.Set(Player.avatar.GetFashionPoint());
    }

    /// <summary>
    /// Checks the room, then asks for confirmation with the garment's name and its sewing time. The
    /// lesson goes straight to Make.
    /// </summary>
    private void AskToMake()
    {
        if (HasLeftClosedRoom()) return;
        if (IsLesson)
        {
            Make();
            return;
        }
        var time = TimeSpan.FromSeconds(SewingTime.Of(Part));
        Ui.popup.SetPopupBenefit(
            LanguageDataTable.GetSystemLanguage("SYS_POPUP_COSTUME_MAKING_QUETION").With(txtPreviewName.Text, (int)time.TotalHours, time.Minutes, time.Seconds),
            () => Ui.popup.CloseWindow(Make), Ui.popup.CloseWindow, true);
    }

    /// <summary>Returns to the rooms if VIP has ended while the player was choosing a blueprint in the VIP room.</summary>
    private bool HasLeftClosedRoom()
    {
        // Other rooms don't depend on VIP. Both AskToMake and Make ask this, as VIP can also end
        // while the confirmation is open.
        if (Inventory.selectBpAssemblySlot_ != TailorRoom.Noble || Player.IsBenefitType(EBenefitDataType.Vip)) return false;
        Ui.noticeWindow.Set(ENoticeType.Hint, LanguageDataTable.GetUILanguage("tailor_noble_note"));
        main.Set(false);
        return true;
    }

    private void Make()
    {
        // The confirmation may be answered after this screen is gone.
        if (!IsAlive || HasLeftClosedRoom()) return;
        // Stays set during the animation and the request, so that the player can't leave the shop.
        // The answer clears it, or StartOver after a failure.
        main.isBusy = true;
        Ui.SetTouchBlocking(true);
        making.Shown(true);
        // One swing takes 0.5 / 4 = 0.125 seconds, so the scissors swing four times before the
        // request is sent.
        making.Object.Vary(-14, 14, MakingSeconds / 4, angle => making.Object.Angle = angle).PingPong();
        // This must run even if the player has left the screen.
        Ui.Object.After(MakingSeconds, () =>
        {
            // Touches are released before the check below, or they would stay blocked for the
            // whole game once the screen is gone.
            Ui.SetTouchBlocking(false);
            if (!IsAlive) return;
            making.Object.CancelTweens();
            making.Hidden();
            // The answer is for this room, whichever is chosen by then.
            var room = Inventory.selectBpAssemblySlot_;
            if (IsLesson) BeginLesson(room, blueprintId_);
            else Begin(room, blueprintId_);
        });
    }

    /// <summary>
    /// Room and blueprint are parameters, so the answer is booked for what was requested even if
    /// the selection has changed since.
    /// </summary>
    private void Begin(int room, int blueprint) => ANetManager.BlueprintAssembly(room, blueprint, (code, answer) =>
    {
        if (code != 0 || answer == null)
        {
            // isBusy stays set here on purpose, as StartOver clears it when the renewed state has
            // arrived.
            main.StartOver();
            return;
        }
        main.isBusy = false;
        Inventory.BlueprintAssembly(room, blueprint, answer.doneTs);
        // Only the payment is booked. The list of gains is empty, because the garment is handed
        // out when the sewing is finished.
        Possessions.Instance.Book(new Receipt(answer.paid, []));
        TellBegun();
    });

    /// <summary>The lesson's blueprint takes no material and hardly any time.</summary>
    private void BeginLesson(int room, int blueprint) => ANetManager.TutorialBlueprintAssembly(room, blueprint, (code, answer) =>
    {
        // Cleared for every answer, as a failure here doesn't go through StartOver.
        main.isBusy = false;
        // If the server has the lesson marked as done, it is ended here, or it would start again for ever.
        if (code is 0 or ApiError.Refused) NetHelper.TutorialSave(ETutorialNumbering.AssemblyBlueprint, code == 0 ? null : () => CanvasMain.instance?.UnloadMenu(this.Stay));
        if (code != 0 || answer == null) return;
        // No receipt follows, since nothing was paid.
        Inventory.BlueprintAssembly(room, blueprint, answer.doneTs);
        TellBegun();
    });

    /// <summary>
    /// The sound and the notice come even if the screen is gone, but only a living screen turns
    /// back to the rooms.
    /// </summary>
    private void TellBegun()
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.making_clothes);
        Ui.noticeWindow.Set(ENoticeType.Confirm, LanguageDataTable.GetSystemLanguage("SYS_NOTICE_MAKING_START"));
        if (IsAlive) main.Set(false);
    }
}
