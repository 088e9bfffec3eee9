/*
 * Draws one sewing room and carries out what its buttons ask for. Set is the entry point: it
 * stores the room's number and level, decides whether the room is open, and hands over to ShowWork
 * or ShowLock. ShowWork reads the slot from the inventory and derives from it whether the room is
 * empty, making or done, which decides the visible buttons. Collect and Cancel mark main as busy,
 * send a request and both end in Empty, which clears the slot and books the result.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>A sewing room: locked, free, busy, or with a finished garment.</summary>
public sealed class TailorShopSimpleAssemblySlot : UiPart
{
    private const float Width = 288, Height = 556, PictureWidth = 252, PictureHeight = 236;

    private Label txtTitle = null!, txtUnlockLv = null!, txtState = null!, txtTimer = null!, txtName = null!;
    private UiBox lockPanel = null!, unlockPanel = null!;
    private FashionMark_UI lockFashionMark = null!;
    private UIItemPanel itemPanel = null!;
    private Image shine = null!, nobleMark = null!;
    private Button btnMaking = null!, btnAssemblyComplete = null!, btnAssemblyInstantComplete = null!, btnAssemblyCancel = null!;
    /// <summary>
    /// Kept from the last Set, so that TimeUp can redraw the same room and the buttons know which
    /// slot they act on.
    /// </summary>
    private int slot_, unlockLv_;
    /// <summary>
    /// A copy of the slot as ShowWork last read it. It isn't filled in while the room is locked.
    /// </summary>
    private SSlot slotInfo_;

    public required TailorShopMain main { get; init; }

    public required Action<SSlot> InstantFinish { get; init; }

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    private bool IsNoble => slot_ == TailorRoom.Noble;

    /// <param name="slot">The room's number.</param>
    /// <param name="unlockLv">The fashion level that opens it.</param>
    public void Set(int slot, int unlockLv)
    {
        (slot_, unlockLv_) = (slot, unlockLv);
        txtTitle.Text = LanguageDataTable.GetSystemLanguage(IsNoble ? "SYS_TEXT_NOBLE_TAILOR_SHOP" : "SYS_TEXT_TAILOR_SHOP_SLOT").With(slot);
        // The noble room ignores the level and asks the inventory. For the others the level itself
        // is enough: with unlockLv 5, level 4 is locked and level 5 is open, and an unlockLv of 0
        // opens the room from the start.
        var isOpen = IsNoble ? Player.inventory.isNobleSlotOpen : Player.playerFashionLv >= unlockLv;
        lockPanel.Shown(!isOpen);
        unlockPanel.Shown(isOpen);
        // Stops the countdown of the previous state before the new one is drawn. Otherwise it
        // could still call TimeUp for a room that is now empty or done; ShowWork starts a new one
        // if needed.
        txtTimer.StopCounting();
        if (isOpen) ShowWork();
        else ShowLock();
    }

    protected override void Build()
    {
        this.Size(Width, Height).AddImage("panel_card").Fill();
        this.AddImage("ribbon_violet").Untouchable().At(Anchor.Top, 0, 18).Size(Width + 8, 62);
        txtTitle = this.AddLabel("", Styles.Heading with { Size = 24 }).At(Anchor.Top, 0, 14).Size(200, 46);
        txtTitle.MinSize = 15;
        lockPanel = this.AddBox("Locked").Fill(new Margins(16, 56, 16, 20));
        var dark = AddRoom(lockPanel).Tint(Colour.Parse("#6A5C9C"));
        dark.AddImage("shade").Untouchable().Size(230, 230).Tint(Colour.Parse("#140A38"));
        dark.AddImage("icon_lock").Untouchable().Size(104, 104);
        lockFashionMark = lockPanel.AddPart(new FashionMark_UI()).At(Anchor.Bottom, 0, 92).Size(104, 104);
        // Takes the same place as lockFashionMark; ShowLock shows just one of the two.
        nobleMark = lockPanel.AddImage(EnumHelper.GetPresentSprite(EPresentType.VIP_FREE_PATH)).Untouchable().At(Anchor.Bottom, 0, 92).Size(104, 104);
        txtUnlockLv = lockPanel.AddLabel("", Styles.Body with { Size = 22 }).At(Anchor.Bottom, 0, 16).Size(240, 66);
        txtUnlockLv.MinSize = 14;
        unlockPanel = this.AddBox("Open").Fill(new Margins(16, 56, 16, 20));
        var room = AddRoom(unlockPanel);
        shine = room.AddImage("rays").Untouchable().Size(230, 230).Opacity(0.8f);
        itemPanel = room.AddPart(new UIItemPanel { initSize_ = new(164) });
        txtName = unlockPanel.AddLabel("", Styles.Body with { Size = 22 }).At(Anchor.Top, 0, -242).Size(250, 34);
        (txtName.Wraps, txtName.MinSize) = (false, 13);
        txtState = unlockPanel.AddLabel("", Styles.Small with { Size = 20 }).At(Anchor.Top, 0, -276).Size(250, 28);
        txtState.MinSize = 13;
        txtTimer = unlockPanel.AddLabel("", Styles.Gold).At(Anchor.Top, 0, -304).Size(240, 42);
        btnMaking = unlockPanel.AddPrimary("tailor_make").Named("btnMaking_01").At(Anchor.Bottom, 0, 8).Size(236, 76).OnTap(Make, rest: 10);
        // Shares its place with btnMaking. They don't collide, because one needs an empty slot and
        // the other a finished garment.
        btnAssemblyComplete = unlockPanel.AddPrimary("tailor_collect").Named("btnAssemblyComplete_01").At(Anchor.Bottom, 0, 8).Size(236, 76).OnTap(Collect, rest: 10);
        // The lambda reads slotInfo_ when tapped, not when built, so it passes on the slot that
        // was drawn last.
        btnAssemblyInstantComplete = unlockPanel.AddPrimary("tailor_instant").At(Anchor.Bottom, 0, 60).Size(236, 64).OnTap(() => InstantFinish(slotInfo_), rest: 10);
        btnAssemblyCancel = unlockPanel.AddSecondary("tailor_cancel").At(Anchor.Bottom, 0, 0).Size(236, 54).OnTap(AskToCancel, rest: 10);
    }

    private static Image AddRoom(UiBox parent) => parent.AddImage("picture_sewing_room").Untouchable().At(Anchor.Top, 0, 4).Size(PictureWidth, PictureHeight);

    private void ShowLock()
    {
        lockFashionMark.Shown(!IsNoble);
        nobleMark.Shown(IsNoble);
        // The mark is given the fashion points that the level needs, while the text below names
        // the level itself.
        if (!IsNoble) lockFashionMark.Set(LevelDataTable.GetNeedFpFromFashionLevel(unlockLv_));
        txtUnlockLv.Text = IsNoble ? LanguageDataTable.GetUILanguage("tailor_noble_note") : LanguageDataTable.GetSystemLanguage("SYS_TEXT_UNLOCK_FASHION_LEVEL").With(unlockLv_);
    }

    private void ShowWork()
    {
        slotInfo_ = Player.inventory.GetSlotBpAssembly(slot_);
        var now = ANetManager.Instance.unixTimeStamp;
        var isEmpty = slotInfo_.bpId == 0;
        // A garment counts as done by its state or by the clock, even if the state still says
        // Busy. With doneTs 1000 it is making at 999 and done at 1000. Emptiness is checked first,
        // so that leftover times in a slot without a blueprint don't matter.
        var isDone = !isEmpty && (slotInfo_.state == TailorRoom.Done || slotInfo_.doneTs <= now);
        // Excludes isDone, so that the instant and cancel buttons never appear along with the
        // collect button.
        var isMaking = !isEmpty && !isDone && slotInfo_.state == TailorRoom.Busy;
        itemPanel.Shown(!isEmpty);
        shine.Shown(isDone);
        btnMaking.Shown(isEmpty);
        btnAssemblyComplete.Shown(isDone);
        btnAssemblyInstantComplete.Shown(isMaking).WithIcon(UIIconHelper.instance.GetIcon(TailorRequests.InstantFinishCurrency, _is_obtain: false));
        btnAssemblyCancel.Shown(isMaking);
        // The note for an empty room gets twice the height. It then runs from 276 to 332 and into
        // the timer's place at 304, which is free because the timer is shown only while making.
        txtState.Size(250, isEmpty ? 56 : 28).Say(isEmpty ? "tailor_make_note" : isDone ? "tailor_done" : "tailor_making");
        txtTimer.Text = "--:--:--";
        txtTimer.Shown(isMaking);
        txtName.Text = isEmpty ? LanguageDataTable.GetUILanguage("tailor_free") : TailorShopDataTable.ConvertBpIdToPartsName(slotInfo_.bpId);
        // An empty slot has blueprint 0, so there is no garment to look up or count down for.
        if (isEmpty) return;
        var part = TailorShopDataTable.ConvertBpIdToPartsId(slotInfo_.bpId);
        var grade = AvatarDataTable.GetAvatarPartsGrade(part);
        itemPanel.Set(EPresentType.PARTS, part, grade);
        if (isDone) itemPanel.ResetPanelImage(UIIconHelper.instance.GetAssemblyCompletePannel(grade));
        if (isMaking) txtTimer.CountDownTo(slotInfo_.doneTs, TimeUp);
    }

    private void TimeUp()
    {
        // Comes before Set, which reads the slot afresh and draws whatever the inventory then
        // holds.
        Player.inventory.BlueprintAssemblyTimeUp(slot_);
        Set(slot_, unlockLv_);
    }

    private void Make()
    {
        // Must be stored before main switches to the assembly, so that the choice of room is
        // already in place there.
        Player.inventory.selectBpAssemblySlot_ = slot_;
        main.GotoAssembly();
    }

    private void Collect()
    {
        main.isBusy = true;
        // A code other than 0 and a missing answer both become null, which Empty treats as a
        // failure.
        ANetManager.BlueprintAssemblyComplete(slot_, (code, answer) => Empty(
            code == 0 ? answer?.obtains : null, Player.inventory.BlueprintAssemblyRewardObtain,
            static made => new Receipt(made), static made => RewardShow.Show(made)));
    }

    /// <summary>
    /// Going on has no action. Cancelling passes Cancel to CloseWindow instead of running it
    /// directly.
    /// </summary>
    private void AskToCancel() => Popup.SetChoice(
        LanguageDataTable.GetSystemLanguage("SYS_POPUP_COSTUME_MAKING_CANCEL_QUETION"), ("tailor_go_on", null), ("tailor_cancel", () => Popup.CloseWindow(Cancel)));

    /// <summary>
    /// Reads the slot again instead of using slotInfo_, and does nothing if the garment is done by
    /// now, so that it can still be collected.
    /// </summary>
    private void Cancel()
    {
        // The garment may have been finished while the question was open.
        if (Player.inventory.GetSlotBpAssembly(slot_).doneTs <= ANetManager.Instance.unixTimeStamp) return;
        main.isBusy = true;
        // Books the materials as a refund, but shows them in an ordinary receipt, once the message
        // has been read.
        ANetManager.BlueprintAssemblyCancel(slot_, (code, returned) => Empty(code == 0 ? returned : null, Player.inventory.BpAssemblyCancel, Receipt.Refund, static materials =>
            Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_COSTUME_MAKING_CANCEL"), () => RewardShow.Show(materials))));
    }

    /// <summary>Frees the room and hands over its garment or refund. Without an answer the shop is renewed.</summary>
    private void Empty(List<SObtain>? obtains, Action<int> clear, Func<List<SObtain>, Receipt> receiptOf, Action<Receipt> show)
    {
        // Only null means failure; an empty list still frees the room. main.isBusy isn't reset
        // here, as StartOver takes over.
        if (obtains == null)
        {
            main.StartOver();
            return;
        }
        main.isBusy = false;
        // Clears the slot before booking, so that a redraw set off by the change in possessions
        // finds the room free.
        clear(slot_);
        Possessions.Instance.Book(receiptOf(obtains));
        show(new Receipt(obtains));
    }
}
