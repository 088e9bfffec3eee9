namespace GameLib.Tests;

/// <summary>A play stands still while the player is asked whether to leave it, whatever else goes on there.</summary>
public sealed class PausedPlayTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    private const int Moment = 20;

    private PuzzleGamePresenter Game => World.Find<PuzzleGamePresenter>()!;

    private UIPuzzleExit Question => Game.popup.exitPopup;

    private Display Display => World.Single<Display>();

    /// <summary>A player who minimises the window for a while finds the lesson where it was.</summary>
    [Fact]
    public void ALessonWaitsForThePlayer()
    {
        const int longPause = 14 * 30;
        SignUp("쉬는중");
        foreach (var stage in (int[])[3, 5, 10])
        {
            Open(stage, stage);
            Until(static () => TutorialGuide.instance?.Lit != null, "something is lit");
            var light = TutorialGuide.instance!.Lit!.Value.Light;
            foreach (var resume in (Action[])[() => Touch(Question.btnExitCancel.Box), PressEscape])
            {
                Display.IsPaused = true;
                Wait(longPause);
                Assert.Equal((true, 0), (Question.Object.IsVisible, World.Clock.Scale));
                Display.IsPaused = false;
                resume();
                Wait(Moment);
                Assert.Equal((false, 1), (Question.Object.IsVisible, World.Clock.Scale));
                Assert.Same(light, TutorialGuide.instance.Lit?.Light);
            }
        }
    }

    /// <summary>The buttons around the board don't react until the first move, but those of windows do.</summary>
    [Fact]
    public void APlayCanBeginAnewBeforeTheFirstMove()
    {
        SignUp("다시시작", ReachTheTailor);
        Open(4, 12, EPuzzleState.Intro);
        Game.ConfirmToGoHome();
        Wait(Moment);
        Touch(Question.btnExitCancel.Box);
        Display.IsPaused = true;
        Wait(Moment);
        Assert.True(Question.Object.IsVisible, "the window was minimised while the question closed");
        Display.IsPaused = false;
        Touch(Question.btnRestart.Box);
        // The player has already chosen to begin anew, so looking away must not open the question again.
        Display.IsPaused = true;
        Display.IsPaused = false;
        Wait(Moment);
        Assert.False(Question.Object.IsVisible);
        Touch(CommonUIInstance.instance.gameStart.btnPlay.Box);
        Until(() => Player.puzzle.beginKey.Length > 0 && Play.state.CurrentValue == EPuzzleState.Idle, "the stage has begun anew");
        Assert.Equal(1, World.Clock.Scale);
    }

    /// <summary>The first show can't be chosen in the window before a play, so it begins anew without that window.</summary>
    [Fact]
    public void TheShowBeginsAnewAtOnce()
    {
        SignUp("첫무대");
        Open(PuzzleManager.ShowStage, 0);
        Play.accumUsedMoves.Value = 3;
        Display.IsPaused = true;
        Wait(Moment);
        Display.IsPaused = false;
        Touch(Question.btnRestart.Box);
        Until(() => Play.accumUsedMoves.Value == 0 && Play.state.CurrentValue == EPuzzleState.Idle, "the show has begun anew");
        Assert.Equal((PuzzleManager.ShowStage, 12, 1), (Play.levelId.Value, MyPuzzleLevel.instance.missionValue, World.Clock.Scale));
    }

    private void Wait(int frames)
    {
        for (; frames > 0; frames--) Frame();
    }
}
