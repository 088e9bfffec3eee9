/*
 * Checks what follows a finished stage: the result panel, the experience bar, the box of
 * first-clear gifts, the reward cards and the count of daily missions. Every test opens a stage
 * first, then writes its case straight into the play or the player's record, and lets time run
 * where an animation has to pass before visible texts and pictures are read. Most panel tests go
 * through Show, while those that need the real flow set the play's state to Result.
 */
namespace GameLib.Tests;

public sealed class ResultTests : PuzzleScreen
{
    /// <summary>
    /// The license id is expected on screen as "STAGE 5", not as the raw number.
    /// </summary>
    private const int Stage = 3, LicenseStage = 100_305;

    /// <summary>The first star is for clearing the stage, at any score.</summary>
    [Theory]
    [InlineData(1, 0, 1)]
    [InlineData(2, 1, 2)]
    [InlineData(1, 3, 3)]
    [InlineData(3, 2, 3)]
    public void StarsFallInAndTheBestOnesStay(int earned, int before, int best)
    {
        Open(Stage);
        var (one, two, three) = PuzzleDataTable.GetPuzzleLevelScore(Stage);
        // The array is indexed by the stars to earn. One star uses a point less than the first
        // threshold and is still expected to count, while two and three use exactly their
        // thresholds.
        var result = Show(new[] { 0, one - 1, two, three }[earned], before);
        // Before any time runs, the small stars show only the earlier best. Afterwards they show
        // the greater of both, so 1 earned after 3 stays at 3.
        Assert.Equal(before, Lit(result, "star_small_on"));
        Run(2.5f);
        Assert.Equal((earned, best), (Lit(result, "star_on"), Lit(result, "star_small_on")));
    }

    [Fact]
    public void AStagesFirstClearShowsItsScoreAndRewards()
    {
        Open(Stage);
        var result = Show(12_345);
        Run(2);
        // Except leaves the expected texts that were not found, so an empty rest means all are
        // visible. Further texts on the panel do not matter.
        Assert.Empty(new[] { "STAGE 3", "12,345", "10", "+5", "11", "+12", "신기록!" }.Except(Texts(result)));
        // A score below the best is no record, and a missing score is shown as no number.
        Show(0, 0, 12_345);
        Run(2);
        Assert.Empty(Texts(result).Intersect(["0", "신기록!", "12,345"]));
    }

    /// <summary>The player's record contains the new experience before the bar begins to climb.</summary>
    [Fact]
    public void ExperienceIsSeenToArrive()
    {
        Open(Stage);
        // The record already includes the 60 points, so the bar has to start from 2400. The two
        // percentages fit a level of 750 points: 350 / 750 is 46.67% and 410 / 750 is 54.67%.
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { sex = "f", exp = 2460 });
        var player = new SceneObject("Result").Add(new Canvas()).AddPart(new ResultPlayer());
        player.Climb(60);
        Assert.Contains("46.67%", Texts(player));
        Run(1.1f);
        Assert.Equal(player.Object.GetBelow<Gauge>()!.Share, player.Object.Find("gauge_cyan")!.Get<Image>()!.Share);
        Run(1);
        Assert.Contains("54.67%", Texts(player));
    }

    [Fact]
    public void ALicenseStageShowsItsNameAndTheWayToTheGrade()
    {
        Open(Stage);
        PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.License;
        Play.levelId.Value = LicenseStage;
        Assert.Empty(new[] { "승급 스테이지", "STAGE 5", "1", "2", "3", "4" }.Except(Texts(Show(0))));
        // The next play may be a normal stage, whose result has stars again.
        PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.Normal;
        // The type and the level id must both be set back before Show fills the same panel again.
        Play.levelId.Value = Stage;
        Assert.Contains("STAGE 3", Texts(Show(1)));
    }

    /// <summary>A stage's result counts stars and rewards before its buttons come. An exam's has none to wait for.</summary>
    [Theory]
    [InlineData(EPuzzlePlayType.License, true)]
    [InlineData(EPuzzlePlayType.Normal, false)]
    public void AnExamsResultLeadsOnAtOnce(EPuzzlePlayType kind, bool isAtOnce)
    {
        Open(Stage);
        PlayerInfo.Instance.puzzle.gameType = kind;
        Play.SetState(EPuzzleState.Result);
        Until(() => Part<UIPuzzleResult>().Object.IsVisible);
        var way = Part<PuzzleGamePresenter>().Object.Find("Btn_GoMain")!;
        // This is read as soon as the panel is visible, with no time run in between, as a later
        // look could not tell the two kinds apart.
        Assert.Equal(isAtOnce, way.IsVisible);
        Until(() => way.IsVisible);
    }

    [Fact]
    public void ThePlayGoesOnWhenItsBoxIsOpen()
    {
        Open(Stage);
        var (box, done) = (Part<UIPuzzleFirstClearObtain>(), 0);
        // With null or an empty list there is nothing to show, so the callback comes during the
        // call and the box stays hidden.
        box.Set(null, () => done++);
        box.Set([], () => done++);
        Assert.Equal((2, false), (done, box.Object.IsShown));

        box.Set([new SObtain { giftType = 2, giftValue = 5 }], () => done++);
        Run(0.3f);
        box.btnSelect.Click();
        // The click alone does not yet call back: the count is still 2 and reaches 3 only as time
        // runs.
        Assert.Equal((2, true), (done, box.Object.IsShown));
        Until(() => done == 3);
        // The box stays, and the stage is dark, until the result lights the stage.
        Run(1);
        Assert.True(box.Object.IsShown);
        box.Leave();
        Until(() => !box.Object.IsShown);
    }

    [Fact]
    public void CardsTellAFirstClearFromEveryClear()
    {
        Open(Stage);
        List<SObtain> rubies = [new(EPresentType.RUBY, 5)], fabric = [new(EPresentType.FABRIC_RED, 3)];
        var window = CommonUIInstance.instance.obtainWindow;
        RewardShow.ShowCleared(rubies, fabric, static () => { });
        Run(0.5f);
        Assert.Empty(new[] { "보상", "첫 클리어", "클리어 보상" }.Except(Texts(window)));
        window.OnExit();
        RewardShow.ShowCleared(rubies, [], static () => { });
        Run(0.5f);
        Assert.Contains("첫 클리어 보상", Texts(window));
        // Texts are compared whole, so the single merged heading does not count as the shorter one
        // used when both kinds of reward are shown.
        Assert.DoesNotContain("첫 클리어", Texts(window));
    }

    /// <summary>The player leaves before the server has counted the day's missions. They are counted all the same.</summary>
    [Fact]
    public void NobodyWaitsForTheMissionsOfAPlayThatWasLeft()
    {
        Open(Stage);
        var player = PlayerInfo.Instance;
        player.puzzle.chapterInfoContainer[1] = new SChapters { stages = [new SPuzzleStage { stage = Stage }] };
        var mission = new SDailyMission(1, (int)EMissionType.RemoveRedBlock, 0, 30, 0, 0);
        player.dailyQuest.Take([mission]);
        // The answer takes its count from the request, so the 1 expected at the end stands for the
        // one removed block added below.
        new FakeServer().On<FNetProtocol.AddDailyMissionCount.Req, FNetProtocol.AddDailyMissionCount.Ack>(request => new() { dms = [mission with { curr = request.progress[0].cnt }] });
        ANetManager.Instance.playerSession.token = "session";
        Play.removedBlockInfos.Add(new RemovedBlockInfo(0, EBlockProductID.Norm1, EMatchType.Type_1, default, 0));

        Play.SetState(EPuzzleState.Result);
        PuzzlePresenterController.instance.HoldsMissions = false;
        World.Scenes.Define("Elsewhere", static () => { });
        // Opening another scene is the player's leaving, and the mission must still be updated in
        // the player's record afterwards.
        World.Scenes.Open("Elsewhere");
        World.Run(0.1f);
        Assert.True(player.dailyQuest.TryGetDailyMission(EMissionType.RemoveRedBlock, out var missions));
        Assert.Equal(1, Assert.Single(missions!).curr);
    }

    private static int Lit(UIPuzzleResult result, string picture) => Seen(result).Count(name => name == picture);

    private UIPuzzleResult Show(int score, int starsBefore = 0, int scoreBefore = 0)
    {
        Play.curScore.Value = score;
        var result = Part<UIPuzzleResult>();
        // The score is set on the play before OfPlay builds the result from it. The four reward
        // numbers differ, so each text on screen points to one of them.
        result.UpdateResultValues(ClearedPlay.OfPlay() with { StarsBefore = starsBefore, ScoreBefore = scoreBefore, Exp = 10, ExtraExp = 5, Den = 11, ExtraDen = 12 });
        return result;
    }

    private void Run(float seconds) => World.Run(seconds);
}
