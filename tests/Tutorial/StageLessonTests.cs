namespace GameLib.Tests;

/// <summary>The lessons at the stages of the map, followed by somebody who touches only the highlighted places.</summary>
public sealed class StageLessonTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    private static readonly int[] stages = [3, 4, 5, 6, 7, 8, 9, 10, 12, 13, 14, 15, 20];

    [Fact]
    public void LessonsEndThoughTheBoardChangesCostNoTimeAndDontReturn()
    {
        SignUp("배우는중");
        var beginner = new Beginner(World) { Guest = "" };
        foreach (var stage in stages)
        {
            Open(stage, stage);
            Assert.True(TutorialGuide.IsTeaching, $"stage {stage} teaches");
            var patience = new Patience(60);
            for (var isDisturbed = false; TutorialGuide.IsTeaching;)
            {
                Assert.False(patience.IsOver, $"stage {stage} never lets go of {beginner.Seen.LastOrDefault()}");
                if (!isDisturbed && TutorialGuide.instance?.Lit?.Light.Swipe is { } swipe)
                {
                    if (TutorialDataTable.GetSwipes(2000 + stage) is [var planned]) Assert.Equal((planned.shuffleBlock, planned.direction), (swipe.shuffleBlock, swipe.direction));
                    isDisturbed = true;
                    PzlBoardManager.instance.GetTile(swipe.shuffleBlock)!.block?.KillSelfLoudly(false);
                    Play.SetState(EPuzzleState.Play);
                }
                beginner.Act();
                Frame();
            }
            Assert.False(Play.singleGameTimer.isHeld);
            Assert.Null(Play.ValidFunc);
            // At stage 5, the lesson shows for some seconds how the rival's gauge fills, which takes time.
            if (Play.gameMode == EGameMode.TimeLimit) Assert.InRange(Play.limitTime - Play.singleGameTimer.remainedTimeSec.Value, 0, stage == 5 ? 8 : 1);

            Open(stage, stage);
            Assert.False(TutorialGuide.IsTeaching, $"stage {stage} teaches again");
        }
    }

    /// <summary>When the moves run out, the guide points at them and gives some more.</summary>
    [Fact]
    public void ALostLessonGoesOn()
    {
        SignUp("다시한번");
        var beginner = new Beginner(World) { Guest = "" };
        Open(1, 2);
        Play.remainedMoves.Value = 0;
        Play.SetState(EPuzzleState.GameOver);
        Until(() =>
        {
            beginner.Act();
            return Play.remainedMoves.Value > 0;
        }, "more moves");
        Assert.Contains(TutorialDataTable.GetTutorial(1100)[0].language, beginner.Seen);
    }
}
