namespace GameLib.Tests;

/// <summary>The lessons at the stages of the map, followed by somebody who touches only the lit places.</summary>
public sealed class StageLessonTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    private static readonly int[] stages = [3, 4, 5, 6, 7, 8, 9, 10, 12, 13, 14, 15, 20];

    private static PuzzleManager Play => PuzzleManager.instance;

    [Fact]
    public void LessonsEndThoughTheBoardChangesCostNoTimeAndDontReturn()
    {
        SignUp();
        var beginner = new Beginner(World) { Guest = "" };
        foreach (var stage in stages)
        {
            Open(stage);
            Assert.True(TutorialGuide.IsTeaching, $"stage {stage} teaches");
            var end = DateTime.UtcNow.AddSeconds(60);
            for (var isDisturbed = false; TutorialGuide.IsTeaching;)
            {
                Assert.True(DateTime.UtcNow < end, $"stage {stage} never lets go of {beginner.Seen.LastOrDefault()}");
                if (!isDisturbed && TutorialGuide.instance?.Lit?.Light.Swipe is { } swipe)
                {
                    isDisturbed = true;
                    PzlBoardManager.instance.GetTile(swipe.shuffleBlock)!.block?.KillSelfLoudly(false);
                    Play.SetState(EPuzzleState.Play);
                }
                beginner.Act();
                Frame();
            }
            Assert.False(Play.singleGameTimer.isHeld);
            Assert.Null(Play.ValidFunc);
            // The rival's gauge is shown at work for some seconds.
            if (Play.gameMode == EGameMode.TimeLimit) Assert.InRange(Play.limitTime - Play.singleGameTimer.remainedTimeSec.Value, 0, stage == 5 ? 8 : 1);

            Open(stage);
            Assert.False(TutorialGuide.IsTeaching, $"stage {stage} teaches again");
        }
    }

    private void Open(int stage)
    {
        var play = PlayerInfo.Instance.puzzle;
        var chapter = PuzzleDataTable.ConvertPuzzleStageToChapter(stage);
        play.chapterInfoContainer.Clear();
        play.chapterInfoContainer[chapter] = new SChapters { chapter = chapter, stages = [new SPuzzleStage { stage = stage }] };
        (play.gameType, play.normal.stage, play.beginKey) = (EPuzzlePlayType.Normal, stage, "");
        play.GameInfoInit(EPuzzlePlayType.Normal);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
        Until(() => World.Find<PuzzleManager>() is { } now && now.levelId.Value == stage && now.state.CurrentValue == EPuzzleState.Idle && !CommonUIInstance.instance.isSceneLoading, $"stage {stage} has begun");
    }

    private void SignUp()
    {
        GameScenes.Define(World.Scenes);
        ANetManager.Instance.gateway = server.Server.Address;
        ANetManager.Instance.Init();
        var isIn = false;
        ANetManager.LauncherCheck(0, "1.0.0", (_, _) => ANetManager.IssueGuestId(id => ANetManager.SignUp(1, id, 0, "배우는중", "f", 0, _ => PlayerInfo.Instance.SetRequestPlayerInfo(() => isIn = true))));
        Until(() => isIn, "the player is in");
        KnowTheStories();
    }
}
