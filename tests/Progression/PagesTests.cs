using System.Numerics;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>What was about to appear on one page doesn't appear over the next.</summary>
public sealed class PagesTests : MenuFixture
{
    /// <summary>The way opens after a notice. Another notice may replace that one, or the player may open the way and close it again sooner.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheWayToTheNextGradeOpensOnce(bool isBack)
    {
        Server.On((LicenseUpgradePayment.Req _) => new LicenseUpgradePayment.Ack { paid = 1 });
        var center = OpenLicenseCenter(1);
        var way = center.Object.GetBelow<LicenseCenterUpgradeStage>()!;
        center.btnUpgradeChallenge.Click();
        World.Run(0.5f);
        if (!isBack)
        {
            MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
        }
        else
        {
            center.btnUpgradeChallenge.Click();
            World.Run(0.5f);
            Assert.True(way.Object.IsShown);
            way.OnExit();
        }
        World.Run(4);
        Assert.Equal(!isBack, way.Object.IsShown);
    }

    /// <summary>
    /// If the player accepts an invitation, the open question closes without an answer. It can be asked again if nothing comes of the
    /// invitation.
    /// </summary>
    [Fact]
    public void AnInvitationLeavesTheWayToTheNextGradeOpen()
    {
        var center = OpenLicenseCenter(2);
        for (var i = 0; i < 2; i++)
        {
            center.btnUpgradeChallenge.Click();
            World.Run(1);
            Assert.True(CommonUIInstance.instance.popup.IsOpen);
            CommonUIInstance.instance.ForceUIExitAll();
        }
    }

    /// <summary>An exam has twelve stages, of which four are seen at a time. The list always stops at one of the three groups of four.</summary>
    [Theory]
    [InlineData(-300, 5)]
    [InlineData(-700, 9)]
    [InlineData(700, 1)]
    [InlineData(3000, 1)]
    public void TheExamsStagesComeToRestByPhases(float drag, int first)
    {
        var way = OpenLicenseCenter(2).Object.GetBelow<LicenseCenterUpgradeStage>()!;
        // A cleared stage is celebrated once.
        PlayerInfo.Instance.puzzle.license.clearStage = 6;
        foreach (var isNew in (bool[])[true, false])
        {
            way.Set(new SGradeUpgrade { index = 8, gstageSet = "4,4,4" }, 2, 6);
            Assert.Equal(isNew, way.Object.Find("LicenseStageClearFx")!.IsShown);
            World.Run(3);
        }
        var stages = way.Object.AllBelow<LicenseCenterUnitStage>();
        var left = stages[4].Object.Position.X;
        Vector2 from = new(640, 330);
        World.Input.ReportDown(from);
        World.Run(0.1f);
        World.Input.ReportMove(from + new Vector2(drag, 0));
        World.Run(0.1f);
        World.Input.ReportUp(from + new Vector2(drag, 0));
        World.Run(0.1f);
        Assert.Equal(left, stages[first - 1].Object.Position.X, 0.5f);
    }

    [Fact]
    public void OnesOwnPlaceOnTheMapComesBeforeASlide()
    {
        var map = OpenMap(3);
        map.SetArrowMove(true);
        World.Run(0.1f);
        map.SetCenterChapter(3);
        World.Run(1);
        Assert.Equal(3, map.CenterChapter);
    }

    /// <summary>The player widens the window while the map is open.</summary>
    [Fact]
    public void AWideWindowShowsNoOtherChapter()
    {
        var map = OpenMap(3);
        map.SetCenterChapter(2);
        var pages = map.Object.AllBelow<GameStartChapter>();
        var window = World.Single<Display>().Size = new Vector2(1720, 720);
        World.Run(0.1f);
        Assert.Single(pages, page => TutorialPlaces.PixelsOf(page.Box) is var area && area.Max.X > 1 && area.Min.X < window.X - 1);
    }

    /// <summary>The hand may go on far outside of the window, but moves the map by one chapter only.</summary>
    [Fact]
    public void AChapterThatWasDraggedAllTheWayIsTheNext()
    {
        var map = OpenMap(3);
        IDragged hand = map;
        var touch = new Touch(new(10_000, 0), default, default);
        hand.Dragged(touch);
        hand.DragEnded(touch);
        World.Run(1);
        Assert.Equal(2, map.CenterChapter);
    }

    /// <summary>The map goes on to the next chapter by itself, and the reward of the last one stays there.</summary>
    [Fact]
    public void AStarRewardThatWasLeftBehindIsFoundThroughTheListOfChapters()
    {
        Server.On((PuzzleStageStarReward.Req _) => new PuzzleStageStarReward.Ack { obtains = [new SObtain(EPresentType.DEN, 1)] });
        var last = PuzzleDataTable.normalPuzzleChapterCount;
        var map = OpenMap(last);
        var screen = map.Object.GetAbove<GameStartMain>()!.Object;
        var all = screen.AllBelow<Button>().Find(static button => button.Text == LanguageDataTable.GetUILanguage("map_all_chapters"))!;
        Assert.False(IsMarked());
        PlayerInfo.Instance.puzzle.chapterInfoContainer[1] = new SChapters { chapter = 1, stages = [], maxStar = 30, starReward = 1 };
        map.SetCenterChapter(last);
        Assert.True(IsMarked());
        all.Click();
        World.Run(1);
        screen.GetBelow<ListView<ItemPuzzleChapter>>()!.Find(0)!.Object.GetBelow<Button>()!.Click();
        World.Run(1);
        // The chapter itself shows its reward, so the list isn't marked there.
        Assert.Equal((1, false), (map.CenterChapter, IsMarked()));
        screen.Find("Chapter reward")!.Get<Button>()!.Click();
        Until(static () => PlayerInfo.Instance.puzzle.GetChapterInfo(1).starReward == 2);
        map.SetCenterChapter(last);
        Assert.False(IsMarked());

        bool IsMarked() => all.Object.Find("badge_dot")!.IsVisible;
    }

    /// <summary>The back key would lead to the front page, and from there into a stage that never began.</summary>
    [Fact]
    public void NobodyTurnsBackOnceARivalIsFound()
    {
        Enter();
        Open(EMAIN_UI_TYPE.PVP_ONE_VS_ONE);
        MeetRival();
        EscapeManager.instance.EscapePop();
        World.Run(1);
        Assert.Equal((ESCENE_TYPE.PVP_LOADING, EPuzzlePlayType.PvP1_1), (CommonModulesInstance.instance.sceneType, PlayerInfo.Instance.puzzle.gameType));
    }

    private MainLicenseCenter OpenLicenseCenter(int grade)
    {
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별", grade = grade, fp = 900 });
        SetLevel(9);
        PlayerInfo.Instance.puzzle.chapterInfoContainer[1] = new SChapters { chapter = 1, stages = [new SPuzzleStage { stage = 10, score = 1 }] };
        Enter();
        Open(EMAIN_UI_TYPE.LICENSE_CENTER);
        return World.Scenes.Find("LicenseCenter")!.GetBelow<MainLicenseCenter>()!;
    }

    private GameStartChapterController OpenMap(int chapters)
    {
        for (var chapter = 1; chapter <= chapters; chapter++) PlayerInfo.Instance.puzzle.chapterInfoContainer[chapter] = new SChapters { chapter = chapter, stages = [] };
        Enter();
        Open(EMAIN_UI_TYPE.GAME_START);
        return World.Scenes.Find("GameStart")!.GetBelow<GameStartChapterController>()!;
    }
}
