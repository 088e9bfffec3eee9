/*
 * Draws the chapter map and keeps its title, stars and reward in step with the chapter in the
 * middle. Build creates the parts and listens to the chapter controller: ChapterChanged leads to
 * RefreshChapter, and WalkChanged locks the buttons while the avatar walks. The arrows and the
 * button for the last chapter don't redraw anything themselves, they only ask the controller to
 * move. Progress lives in the shared puzzle record; OnStart hooks the map up to it before the
 * controller opens, and Left unhooks it again.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>
/// The chapter map: where the player chooses a stage, behind it the place in which the chapter is danced. It opens over the
/// main menu, or by itself when a play has ended; then the player's avatar walks on to the stage that was won.
/// </summary>
public sealed class GameStartMain : MenuScreen
{
    private const int RewardReceived = 2;

    /// <summary>The last stage to which the player is shown the way.</summary>
    private const int LastGuidedStage = 2;

    /// <summary>How long the offer of the next stage waits until the map is there.</summary>
    private const float OfferDelaySeconds = 0.5f;

    /// <summary>
    /// Owns the chapter in the middle and the walk; this screen asks it for both instead of keeping
    /// copies.
    /// </summary>
    private GameStartChapterController chapterController = null!;
    private GameStartChapterViewer chapterViewer = null!;
    private Image imgChapterTitle = null!, imgChapterReward = null!, obtainPossible = null!, rewardObtain = null!, rewardElsewhere = null!;
    private Image chapterClear = null!, chapterProgres = null!, chapterNotProgress = null!;
    private Label txtChapterTitle = null!, txtChapter = null!;
    private Gauge imgStarGauge = null!;
    private Button btnReward = null!, btnPrevious = null!, btnNext = null!, btnMoveLastChapter = null!;
    private ScreenPlace place = null!;
    private Image stars = null!;
    private UiBox ways = null!;

    /// <summary>
    /// Looked up at each use, so the screen doesn't hold on to a record that is replaced while the
    /// map is open.
    /// </summary>
    private static SPuzzleGameInfo Record => PlayerInfo.Instance.puzzle;

    /// <summary>
    /// A CanvasMain means that the main menu lies beneath. OnStart and Leave choose the way back by
    /// this.
    /// </summary>
    private static bool IsInMenu => CanvasMain.instance != null;

    /// <summary>The first chapter whose star reward waits, besides the one in the middle, which shows its own.</summary>
    private int? ChapterToClaim => Record.chapterInfoContainer.Keys
        .Where(other => other != chapterController.CenterChapter && CanClaim(other, out _, out _)).Min(static other => (int?)other);

    /// <summary>Shows the bar above the map, which films and stories hide.</summary>
    public static void ShowBar() => CommonUIInstance.instance.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.ThreeMatch);

    /// <summary>Draws title, stars and reward of the chapter in the middle.</summary>
    public void RefreshChapter(int _chapter)
    {
        // The chapter may have been chosen in the list, so the list closes; OnExit does nothing
        // when it isn't shown.
        chapterViewer.OnExit();
        chapterController.InitAds();
        place.Show(PlaceOf(_chapter));
        // With last = 5 and chapters 1 to 4 won, chapter 4 gets the check, 5 the user sign and 6
        // the lock. A chapter before the last one that isn't won gets no badge.
        var (last, isWon) = (Record.lastChapter, Record.IsChapterWon(_chapter));
        chapterClear.Shown(isWon);
        chapterProgres.Shown(_chapter == last && !isWon);
        chapterNotProgress.Shown(_chapter > last);
        imgChapterTitle.Picture = World.Single<Skin>().Picture(isWon ? "ribbon_gold" : "ribbon_violet");
        txtChapter.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_CHAPTER").With(_chapter);
        txtChapterTitle.Text = LanguageDataTable.GetUILanguage("puzzle_chapter_{0:0#}".With(_chapter));
        btnPrevious.Shown(_chapter > 1);
        // Chapters that are still locked can be looked at, so the arrow stays until the highest
        // normal chapter. There it is shown only if the player's last stage is also the last one
        // cleared.
        btnNext.Shown(_chapter < PuzzleDataTable.normalPuzzleChapterCount || Record.lastStage == Record.lastClearStage);
        btnMoveLastChapter.Shown(_chapter != last);
        ShowReward(_chapter);
    }

    protected override void Build()
    {
        place = Object.Add(new ScreenPlace());
        this.AddFill(Colour.Parse("#12093A")).Untouchable().Fill().Opacity(0.2f);
        chapterController = this.AddPart(new GameStartChapterController()).Fill();
        AddHeader("");
        Content.Object.SiblingIndex = 0;
        BuildTitle();
        BuildReward();
        btnPrevious = this.AddIconButton("arrow_left").Named("Previous").At(Anchor.Left, 16, -10).Size(70, 70).OnTap(() => chapterController.SetArrowMove(true));
        btnNext = this.AddIconButton("arrow_right").Named("Next").At(Anchor.Right, -16, -10).Size(70, 70).OnTap(() => chapterController.SetArrowMove(false));
        this.AddBox("TutorialChapterPivot").At(0, -3).Size(1140, 466);
        chapterController.BuildWindows(this);
        chapterViewer = this.AddPart(new GameStartChapterViewer()).Fill().Hidden();
        // Both handlers touch the title, the reward card, the arrows and the list, so they are
        // attached after all of these have been built.
        chapterController.ChapterChanged += RefreshChapter;
        chapterController.WalkChanged += isWalking =>
        {
            // The chapter must not change under a walking avatar, so everything that could move
            // the map or claim a reward is locked until the walk ends. Leave checks the walk for
            // itself.
            foreach (var part in (ReadOnlySpan<IUi>)[btnPrevious, btnNext, stars, ways]) part.Group().IsInteractable = !isWalking;
        };
    }

    protected override void OnStart()
    {
        // With no menu beneath, the way out has to go through Leave, which returns to the menu.
        if (!IsInMenu) WayOut.Is(Leave);
        // A due chapter end of stage 40 sets 40. Without one, the menu sets -1, while after a play
        // the value stays as it was. This is settled before the controller opens below.
        if (ChapterEnd.Due is > 0 and var won) Record.previousLastClearStage = won;
        else if (IsInMenu) Record.previousLastClearStage = -1;
        this.Stay.WhenLeft(Left);
        // Lets others move the map without knowing this screen: a tap on a chapter in the list
        // calls it. Left sets it to null again, and callers must expect that.
        Record.refreshChapter = chapterController.SetCenterChapter;
        chapterController.Open();
        CommonUIInstance.instance.SetTouchBlocking(false);
        ShowBar();
        Ready();
        OfferNextStage();
    }

    /// <summary>
    /// Also serves as the callback when a reward claim fails, not only for the player's wish to go
    /// back.
    /// </summary>
    protected override void Leave()
    {
        // During a walk the request is dropped, not put off; the player has to ask again.
        if (chapterController.IsWalking) return;
        if (IsInMenu) base.Leave();
        else CommonModulesInstance.instance.ReturnToMenu(this.Stay);
    }

    /// <summary>
    /// Runs when the stay on this screen ends, by whichever way, because OnStart registered it with
    /// WhenLeft.
    /// </summary>
    private void Left()
    {
        chapterController.ExitAds();
        Record.refreshChapter = null;
        // These two belong to a play. They are kept when the scene is INGAME and reset in other
        // scenes.
        if (CommonModulesInstance.instance.sceneType != ESCENE_TYPE.INGAME) (Record.beginKey, Record.lastPlayStage) = ("", 0);
    }

    /// <summary>
    /// Opens the start window for the player's last stage if that was asked for. With lastStage 7
    /// and lastClearStage 6, stage 7 is offered; with 7 and 7 nothing is left to offer, and stages
    /// 1 and 2 are passed over.
    /// </summary>
    private void OfferNextStage()
    {
        var (isWanted, next) = (Record.isNextStageWanted, Record.lastStage);
        // Cleared before the checks, so one request leads to one offer at most, even if the checks
        // turn it down.
        Record.isNextStageWanted = false;
        if (!isWanted || next <= LastGuidedStage || next == Record.lastClearStage) return;
        Object.After(OfferDelaySeconds, this.Stay.Then(() =>
        {
            // The player may have opened a window by now, or a chapter's end is celebrated.
            if (!chapterController.IsWalking && CommonUIInstance.instance.OpenWindow == null) CommonUIInstance.instance.gameStart.Set(next, 0, EChallengeRule.None);
        }));
    }

    private static EPuzzleWorldType PlaceOf(int chapter)
    {
        // The first stage of the chapter decides for the whole chapter.
        var world = PuzzleDataTable.GetCurrStageWorldType(PuzzleDataTable.GetPuzzleChapterStageInfo(chapter).FirstOrDefault());
        // The enum lies one above the world number, so world 1 becomes the value 2. A world of 0
        // or less falls back to Training.
        return world > 0 ? (EPuzzleWorldType)(world + 1) : EPuzzleWorldType.Training;
    }

    private void BuildTitle()
    {
        var title = this.AddBox("Chapter").At(Anchor.TopLeft, 92, -10).Size(430, 88).SlidesIn(0, 120);
        imgChapterTitle = title.AddImage("ribbon_violet").Untouchable().Fill();
        txtChapter = title.AddLabel("", Styles.Title with { Size = 18, Colour = Colour.Parse("#FFFD4A") }).Along(Edge.Top, 24, new Margins(70, 6, 70, 0));
        txtChapterTitle = title.AddLabel("", Styles.Title with { Size = 28 }).Fill(new Margins(80, 31, 80, 21));
        txtChapterTitle.MinSize = 16;
        // The three badges share one place and start hidden; RefreshChapter decides which is
        // shown.
        chapterClear = AddBadge("icon_check", "#53D95E");
        chapterProgres = AddBadge("icon_user", "#FF4FA0");
        chapterNotProgress = AddBadge("icon_lock", "#8A80B8");

        Image AddBadge(string sign, string colour)
        {
            var badge = title.AddImage("glow").Untouchable().At(Anchor.Right, -30, 4).Size(64, 64).Tint(Colour.Parse(colour)).Hidden();
            badge.AddImage(sign).Untouchable().Size(34, 34);
            return badge;
        }
    }

    private void BuildReward()
    {
        // The field refers to the whole card, so that the walk handler in Build can lock the
        // reward button through its group.
        var card = stars = this.AddImage("panel_card").Named("Stars").At(Anchor.BottomLeft, 20, 18).Size(420, 84).SlidesIn(0, -160);
        card.AddImage("star_on").Untouchable().At(Anchor.Left, 12, 2).Size(62, 62);
        imgStarGauge = card.AddGauge("amber").At(Anchor.Left, 84, 0).Size(222, 32);
        btnReward = card.AddButton("button_round").Named("Chapter reward").At(Anchor.Right, -12, 2).Size(84, 84).OnTap(ClaimReward);
        obtainPossible = btnReward.AddImage("glow").Untouchable().Size(150, 150).Tint(Colour.Parse("#FFE48A"));
        imgChapterReward = btnReward.AddImage("icon_gift").Untouchable().At(0, 3).Size(54, 54);
        rewardObtain = btnReward.AddImage("icon_check").Untouchable().At(Anchor.BottomRight, 4, -2).Size(40, 40).Tint(Colour.Parse("#8CFF9A"));
        var row = this.AddRow(14, Anchor.Right).At(Anchor.BottomRight, -20, 18).Size(420, 72).SlidesIn(0, -160);
        ways = row.Box;
        btnMoveLastChapter = row.AddSecondary("map_my_place").Size(190, 68).OnTap(() => chapterController.SetCenterChapter(Record.lastChapter));
        // Opens the list at the first chapter with a waiting reward, which is where the dot on
        // this button points, or else at the player's last chapter.
        var all = row.AddSecondary("map_all_chapters").Size(190, 68).OnTap(() => chapterViewer.OnEnter(ChapterToClaim ?? Record.lastChapter));
        rewardElsewhere = all.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 4, 4).Size(28, 28);
    }

    /// <summary>
    /// A maximum of 0 is never claimable, whatever the record answers. The two out values are
    /// filled in either case, and ShowReward uses them for the gauge.
    /// </summary>
    private static bool CanClaim(int chapter, out int sum, out int max) => Record.TryGetChapterStarRewardInfo(chapter, out sum, out max) && max > 0;

    private void ShowReward(int chapter)
    {
        var canClaim = CanClaim(chapter, out var sum, out var max);
        // Without a maximum from the record, the chapter table gives it, so that the gauge has an
        // end: 0 of 0 becomes 0 of the chapter's stars.
        if (max == 0) max = PuzzleDataTable.GetChapterInfo(chapter).star;
        imgStarGauge.Show(sum, max);
        btnReward.IsInteractable = canClaim;
        obtainPossible.Shown(canClaim);
        rewardObtain.Shown(Record.GetChapterInfo(chapter).starReward == RewardReceived);
        rewardElsewhere.Shown(ChapterToClaim != null);
        // This method runs again for each chapter and after a claim. The old pulse is stopped and
        // the size reset first, or the gift would go on pulsing, or stay enlarged, in a chapter
        // with nothing to claim.
        imgChapterReward.Object.CancelTweens();
        imgChapterReward.Scale(1);
        if (canClaim) imgChapterReward.Object.ScaleTo(1.15f, 0.45f).Ease(Ease.InOutSine).PingPong();
    }

    private void ClaimReward()
    {
        // Locked until the answer comes, so a second tap can't send the claim twice. ShowReward
        // unlocks it if there is something to claim.
        btnReward.IsInteractable = false;
        // Remembered now, because the player may have moved on when the answer comes: the reward
        // is booked for this chapter, but the card is redrawn for the one then in the middle.
        var chapter = chapterController.CenterChapter;
        ANetManager.ChapterReward(chapter, (code, obtains) =>
        {
            if (code != 0 || obtains == null)
            {
                // After a failed claim the puzzle data is requested anew and the screen left,
                // instead of going on with a record that may differ from the server's.
                PlayerInfo.SetPuzzleInfo(Leave);
                return;
            }
            // Booked before the redraw, since ShowReward reads the record again.
            Record.ChapterStarReward(chapter);
            ShowReward(chapterController.CenterChapter);
            Possessions.Receive(obtains);
        });
    }
}
