/*
 * Shows the player's grade beside the next one, checks what the next one asks for, takes the fee
 * and leads on to the stages. Set asks the server for the position and whether the fee is paid;
 * Show then fills the cards through SetState and either stays or goes straight on through
 * UpgradeChallange. The button runs Challenge, which sees to the payment first if it is still due.
 * Late answers and delayed steps are bound to page, so that they lapse once the player has moved
 * on. The stages and the feast call Set again when they close.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Social;
using GameLib.Wire;
using R3;

namespace GameLib.Progression;

/// <summary>
/// The license center: what the player's grade gives, what the next one would, and the way there. The stages of that way
/// and the feast at its end lie over it.
/// </summary>
public sealed class MainLicenseCenter : MenuScreen
{
    private ScreenPlace place = null!;
    private LicenseCenterNpc npc = null!;
    private LicenseCenterGradeAllView gradAllViewPopup = null!;
    private LicenseCenterConfirm confirm = null!;
    private GradeCard currGrade = null!, nextGrade = null!;
    private LicenseCondition needLevel = null!, needStage = null!, needFLevel = null!;
    private LicenseCenterUpgradeStage stage = null!;
    private LicenseCenterUpgradeComplete complete = null!;
    private Label txtUpgradePayment = null!, upgradeChallengeBase = null!;
    private UiBox nextSide = null!, topSide = null!, payment = null!;
    /// <summary>
    /// An index of 0 means that there is no further grade to reach, which is also the state before
    /// the first SetState.
    /// </summary>
    private SGradeUpgrade next;
    /// <summary>
    /// While isFirst holds, Show may skip the grades and lead straight to the stages. Show clears
    /// it, so coming back from the stages does not send the player there again.
    /// </summary>
    private bool isPaid, isFirst = true;

    /// <summary>The open page: the grades, or the way to the next one.</summary>
    private Stay? page;

    public Button btnUpgradeChallenge { get; private set; } = null!;

    /// <summary>
    /// Drops to 0 once paid, so that the button is not dimmed for want of a fee that is no longer
    /// due.
    /// </summary>
    private SObtain Fee => new(EPresentType.DEN, isPaid ? 0 : next.gstageDen);

    private bool IsTooDear => !PlayerInfo.Instance.monetary.Has(Fee);

    private static SPuzzleGameInfo Play => PlayerInfo.Instance.puzzle;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>Shows the grades, after asking the server how far the player is.</summary>
    public void Set()
    {
        page = this.Stay.Turn(page);
        // UpgradeChallange hides the grades, and the stages and the feast come back through here.
        Content.Shown(true);
        Ui.chatPresenter.displayBoardPopup.ShowPopup(false);
        Ui.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.License);
        // Offline the position stays as it was last stored, and the fee counts as unpaid.
        if (ANetManager.Instance.isOnline) ANetManager.GetLicenseCurrent((_, answer) => Show(answer?.paid == 1));
        else Show(false);
    }

    /// <summary>Leads on to the stages; or to the feast, when the grade has just been raised.</summary>
    public void UpgradeChallange()
    {
        page = this.Stay.Turn(page);
        // For a raised grade, other celebrations finish first, then the confirm view has its turn,
        // and it is handed the start of the feast. Binding this to the page drops it if the player
        // turns elsewhere in the meantime.
        if (GradeFeast.IsDue) Celebrations.WhenOver(page.Then(() => confirm.Set(complete.Set)));
        else stage.Set(next, Play.license.phase, Play.license.stage);
        Content.Hidden();
        // The banner for public texts stands beside the start button.
        Ui.chatPresenter.displayBoardPopup.ShowPopup(true, new(-390, -23), 440);
    }

    protected override void Build()
    {
        place = Object.Add(new ScreenPlace());
        this.AddFill(Colour.Parse("#1A0A3A")).Untouchable().Fill().Opacity(0.45f);
        AddHeader("menu_license");
        Object.Find("Back")!.Name = "btnLicenseCenterExit";
        npc = Content.AddPart(new LicenseCenterNpc()).At(Anchor.Left, 20, 0).Size(340, 590).SlidesIn(-400, 0);
        currGrade = Content.AddPart(new GradeCard("license_now")).At(Anchor.TopLeft, 380, -26).SlidesIn(0, -300);
        currGrade.AddIconButton("quest").Named("btnGradeAllView").At(Anchor.TopRight, 10, 12).Size(60, 60).OnTap(() => gradAllViewPopup.OnEnter());
        nextSide = Content.AddBox("Next").Fill();
        nextSide.AddImage("icon_arrow_right").Untouchable().At(Anchor.TopLeft, 792, -180).Size(54, 54);
        nextGrade = nextSide.AddPart(new GradeCard("license_next")).At(Anchor.TopLeft, 850, -26).SlidesIn(0, -300, 0.05f);
        Content.AddBox("TutorialGradePivot").At(Anchor.TopLeft, 380, -26).Size(870, 356);
        BuildWay();
        topSide = Content.AddImage("panel_card").At(Anchor.TopLeft, 850, -26).Size(400, 356).Hidden().Box;
        topSide.AddImage("icon_crown").Untouchable().At(0, 50).Size(120, 120).Tint(Colour.Parse("#FFE48A"));
        topSide.AddLabel("", Styles.Body).At(0, -70).Size(340, 90).Say("license_top").MinSize = 16;
        // These are added after the grades so that they lie over them, and each stays hidden until
        // its turn comes.
        stage = this.AddPart(new LicenseCenterUpgradeStage { main = this }).Fill().Hidden();
        confirm = this.AddPart(new LicenseCenterConfirm()).Fill().Hidden();
        complete = this.AddPart(new LicenseCenterUpgradeComplete { main = this }).Fill().Hidden();
        gradAllViewPopup = this.AddPart(new LicenseCenterGradeAllView()).Fill().Hidden();
    }

    /// <summary>
    /// What the player owns can change while the screen is open, and with it whether the fee can be
    /// met.
    /// </summary>
    protected override void OnWake() => Possessions.Instance.Changes.Subscribe(_ => Darken()).AddTo(this);

    protected override void OnStart()
    {
        ExpectBack(EPuzzlePlayType.License);
        // On the way back from a license stage, a win may lead on to the stages, while a loss or
        // giving up keeps the grades open. This has to be settled before Set, since Show reads it.
        if (Play.gameType == EPuzzlePlayType.License) isFirst = Play.license.isClear;
        place.Show(EPuzzleWorldType.License);
        Set();
    }

    private void BuildWay()
    {
        var card = nextSide.AddImage("panel_card").At(Anchor.BottomLeft, 380, 24).Size(870, 206).SlidesIn(0, -300, 0.1f);
        var conditions = card.AddColumn(8, Anchor.Center).At(Anchor.Left, 26, 0).Size(420, 168);
        needLevel = conditions.AddPart(new LicenseCondition("SYS_TEXT_LICENSE_UPGRADE_NEED_LEVEL"));
        needStage = conditions.AddPart(new LicenseCondition("SYS_TEXT_LICENSE_UPGRADE_NEED_STAGE"));
        needFLevel = conditions.AddPart(new LicenseCondition("SYS_TEXT_LICENSE_UPGRADE_NEED_F_LEVEL"));
        btnUpgradeChallenge = card.AddPrimary("").Named("BtnUpgradeChallenge").At(Anchor.Right, -34, 18).Size(320, 104).OnTap(Challenge);
        payment = btnUpgradeChallenge.AddBox("Fee").At(0, -80).Size(320, 40);
        payment.AddImage(UIIconHelper.instance.GetIcon(EPresentType.DEN, false), "Den").Untouchable().At(-60, 0).Size(40, 40);
        txtUpgradePayment = payment.AddLabel("", Styles.Gold with { Size = 26 }).At(30, 0).Size(150, 40);
        upgradeChallengeBase = card.AddLabel("", Styles.Body with { Size = 24 }).At(Anchor.Right, -34, 0).Size(320, 120).Say("license_not_yet");
    }

    /// <summary>
    /// Shows the license center once it is known whether the fee for the next grade is paid. Without an answer from the server it counts as
    /// unpaid.
    /// </summary>
    private void Show(bool paid)
    {
        // The answer may come after the screen is gone.
        if (!IsAlive) return;
        SetState(paid);
        // The grades are skipped when the fee is already paid, but not at grade 1, where the
        // player sees them first.
        var goesOn = isFirst && PlayerInfo.Instance.avatar.GetGrade() > 1 && paid;
        isFirst = false;
        if (goesOn || GradeFeast.IsDue) UpgradeChallange();
        else npc.Set();
        Ready();
    }

    private void SetState(bool paid)
    {
        isPaid = paid;
        var player = PlayerInfo.Instance;
        var grade = player.avatar.GetGrade();
        var current = GradeDataTable.GetUserGradeUpInfo(grade);
        next = PuzzleDataTable.CanReachGrade(grade + 1) ? GradeDataTable.GetUserGradeUpInfo(grade + 1) : default;
        // Above the highest grade there is nothing to show or to challenge.
        nextSide.Shown(next.index != 0);
        topSide.Shown(next.index == 0);
        currGrade.Set(current, current);
        // The conditions, the fee and the button all lie within nextSide, which is hidden by now,
        // so they need no update.
        if (next.index == 0) return;
        nextGrade.Set(next, current);
        // Each call also shows its condition, so all three must run: && would stop at the first that isn't met.
        var isPossible = needLevel.Set(next.needLv, player.playerLv)
            & needStage.Set(next.needStage, player.puzzle.lastClearStage)
            & needFLevel.Set(next.needFLv, player.playerFashionLv);
        btnUpgradeChallenge.Text = LanguageDataTable.GetSystemLanguage(paid ? "SYS_TEXT_LICENSE_UPGRADE_CHALLENGING" : "SYS_TEXT_LICENSE_UPGRADE_CHALLENGE");
        btnUpgradeChallenge.Shown(isPossible);
        upgradeChallengeBase.Shown(!isPossible);
        payment.Shown(!paid);
        txtUpgradePayment.Text = next.gstageDen == 0 ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_FREE") : "{0}".With(next.gstageDen);
        // The fee is made of isPaid and next, so this has to come after both are set.
        Darken();
    }

    private void Darken() => btnUpgradeChallenge.Dim(IsTooDear);

    /// <summary>
    /// There are three ways on: a paid fee leads to the stages, at grade 1 the fee is paid without
    /// a question, and above that a popup asks first and is told whether the fee is too dear.
    /// </summary>
    private void Challenge()
    {
        if (isPaid)
        {
            TurnToStages();
        }
        else if (PlayerInfo.Instance.avatar.GetGrade() == 1)
        {
            Pay();
        }
        else
        {
            Ui.popup.SetUseDenPopup(
                LanguageDataTable.GetSystemLanguage("SYS_POPUP_LICENSE_UPGRADE_CHALLENGE_QUETION"),
                () => Ui.popup.CloseWindow(Pay),
                Ui.popup.CloseWindow,
                "{0}{1}".With(next.gstageDen, LanguageDataTable.GetSystemLanguage("SYS_TEXT_DEN")),
                IsTooDear);
        }
    }

    /// <summary>
    /// The page is turned while the screen is covered, so the change from the grades to the stages
    /// is not seen.
    /// </summary>
    private void TurnToStages() => Ui.Cover(page!, () =>
    {
        UpgradeChallange();
        Ui.RaiseCurtain();
    });

    private void Pay()
    {
        // Both are kept from before the request. Until the answer comes, SetState could turn the
        // fee to 0 and Set could put another page in place of this one.
        var (fee, present) = (Fee, page!);
        ANetManager.LicenseUpgradePayment(fee.giftValue, (code, answer) =>
        {
            // Booked before the page is checked, since the fee is spent even if the player has
            // moved on by now.
            if (code == 0) Possessions.Instance.Book(Receipt.Of(fee));
            if (present.IsOver) return;
            if (code != 0 || answer == null)
            {
                // Starts over with a fresh question to the server, which tells whether the fee
                // counts as paid.
                Set();
                return;
            }
            SetState(answer.paid == 1);
            var seconds = Ui.noticeWindow.Set(ENoticeType.Confirm, LanguageDataTable.GetSystemLanguage("SYS_NOTICE_CHALLENGE_START"));
            // The notice gives the seconds to wait, and the stages follow after them unless the
            // page has been turned by then.
            Object.After(seconds, present.Then(TurnToStages)).RealTime();
        });
    }
}
