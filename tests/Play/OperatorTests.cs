/*
 * Checks which operator carries a play for a token and a kind of play, what the offline and normal
 * operators do when a stage starts, ends or is refused, and how the player's puzzle record is
 * kept. The operators and managers are reached through static instances, so a world is created for
 * each test and disposed after it. A test first sets the token, the kind of play or the record,
 * then calls the operator. Where a server answer is involved, it sets up FakeServer beforehand and
 * runs the world for a moment so that the answer can arrive.
 */
namespace GameLib.Tests;

public sealed class OperatorTests : IDisposable
{
    /// <summary>
    /// Given to Refuse as the code of the refusal. The tests that use it expect the caller to deal
    /// with the refusal itself: by a callback, or by staying where the player is.
    /// </summary>
    private const int PassedOnSilently = 120203;

    private readonly World world = new();

    /// <summary>
    /// Looked up at each use, so a test writes to the record of the current PlayerInfo and not to
    /// one caught when the class was loaded.
    /// </summary>
    private static SPuzzleGameInfo Record => PlayerInfo.Instance.puzzle;

    /// <summary>
    /// Token and kind of play decide together: Normal has the offline operator in the first row and
    /// NormalGameOperator once the token is set. PvP1_1 stays with the offline operator even with a
    /// token.
    /// </summary>
    [Theory]
    [InlineData("", EPuzzlePlayType.Normal, typeof(OfflineGameOperator))]
    [InlineData("token", EPuzzlePlayType.Normal, typeof(NormalGameOperator))]
    [InlineData("token", EPuzzlePlayType.License, typeof(LicenseGameOperator))]
    [InlineData("token", EPuzzlePlayType.Event, typeof(EventGameOperator))]
    [InlineData("token", EPuzzlePlayType.MasterChallenge, typeof(MasterGameOperator))]
    [InlineData("token", EPuzzlePlayType.PvP1_1, typeof(OfflineGameOperator))]
    public void EachKindOfPlayHasItsOperator(string token, EPuzzlePlayType type, Type expected)
    {
        ANetManager.Instance.playerSession.token = token;
        Record.gameType = type;
        Assert.IsType(expected, ANetManager.GameOperator());
    }

    [Fact]
    public void TheOfflineOperatorPlaysStageAfterStage()
    {
        var offline = OfflineGameOperator.instance;
        (offline.initialStageId, offline.initialPlayerGrade) = (2, 3);
        offline.PlayGame();
        var play = PuzzleManager.instance;
        // The play gets one move more than the level itself grants, and a continue is worth 5.
        Assert.Equal((2, MyPuzzleLevel.instance.moves + 1, 5), (play.levelId.Value, play.remainedMoves.Value, play.additionalMove));
        // GameNext raises the stage before it calls back. PlayGame therefore starts stage 3, which
        // is seen in levelId.
        offline.GameNext(offline.PlayGame);
        Assert.Equal(3, play.levelId.Value);
        // With repeatStage set, the stage stays at 3. No callback is passed, so the operator's own
        // id is checked instead of the play's.
        offline.repeatStage = true;
        offline.GameNext(null);
        Assert.Equal(3, offline.initialStageId);
        offline.GameContinue(0, 0, 0, static (moves, _) => Assert.Equal(5, moves));
    }

    [Fact]
    public void WithoutAServerTheBestOfAStageIsKept()
    {
        var offline = OfflineGameOperator.instance;
        offline.PlayGame();
        var (_, two, three) = PuzzleDataTable.GetPuzzleLevelScore(1);
        // Clear returns what was held before that clear, so a line shows the effect of the line
        // above it. The second clear scores less than the first, and the third proves that it did
        // not replace the best.
        Assert.Equal((0, 0), Clear(three));
        Assert.Equal((3, three), Clear(two));
        Assert.Equal((3, three), Clear(two));

        (int, int) Clear(int score)
        {
            // GameClear has to call back before it returns, as no frame is run here. Otherwise the
            // pair would stay at (0, 0).
            PuzzleManager.instance.curScore.Value = score;
            var before = (0, 0);
            offline.GameClear(result => before = (result.StarsBefore, result.ScoreBefore));
            return before;
        }
    }

    /// <summary>
    /// If the player closes the game during the bonus, the win is stored with the points that the bonus is sure to bring: each move that is
    /// left becomes a bomb.
    /// </summary>
    [Theory]
    [InlineData(EPuzzlePlayType.Normal)]
    [InlineData(EPuzzlePlayType.Event)]
    [InlineData(EPuzzlePlayType.MasterChallenge)]
    public void AKeptWinHoldsWhatItsBonusIsSureToBring(EPuzzlePlayType kind)
    {
        ANetManager.Instance.playerSession.token = "token";
        Record.gameType = kind;
        (PuzzleManager.instance.curScore.Value, PuzzleManager.instance.remainedMoves.Value) = (1000, 2);
        ANetManager.GameOperator().GameWon();
        // The 1000 points already won plus 5000 for either of the two moves left make 11000. The
        // win is kept under a key that holds the player's number.
        Assert.Contains("\"score\":11000", world.Single<LocalStore>().GetText($"SN:{ANetManager.Instance.playerSession.playerSN}_won_play"));
    }

    [Fact]
    public void ARefusedItemIsAnswered()
    {
        // Three values are needed: null means that no answer came, and Assert.False fails on null
        // as well as on true.
        bool? answer = null;
        new FakeServer().Refuse<FNetProtocol.UsePuzzleItem.Req>(PassedOnSilently);
        NormalGameOperator.instance.UseItem(EPuzzleItemType.Glove, isAccepted => answer = isAccepted);
        world.Run(0.1f);
        Assert.False(answer);
    }

    /// <summary>A play that was left is reported as lost. If the server refuses that, the player is elsewhere already, and must not be led away.</summary>
    [Fact]
    public void NobodyIsCalledAwayByAPlayThatWasLeft()
    {
        new FakeServer().Refuse<FNetProtocol.PuzzleNormalStageFail.Req>(PassedOnSilently);
        // The place is set before the loss is reported, so a refusal that led the player elsewhere
        // would show as another scene type.
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.PUZZLE_ENTRY);
        NormalGameOperator.instance.GameFail(null);
        world.Run(0.1f);
        Assert.Equal(ESCENE_TYPE.PUZZLE_ENTRY, CommonModulesInstance.instance.sceneType);
    }

    [Fact]
    public void TheFirstLessonIsClearedWithoutTheServer()
    {
        // No server is set up and no frame is run, so the result must be made on the spot: no
        // experience, no earlier stars and nothing boxed.
        Record.normal.stage = PuzzleManager.ShowStage;
        var isCleared = false;
        NormalGameOperator.instance.GameClear(result => isCleared = result is { Exp: 0, StarsBefore: 0, Boxed.Count: 0 });
        Assert.True(isCleared);
    }

    [Fact]
    public void ProgressIsReadFromTheChapters()
    {
        // A record without chapters gives 0 for chapter and stage, but -1 for the last cleared
        // stage.
        Assert.Equal((0, 0, -1), (Record.lastChapter, Record.lastStage, Record.lastClearStage));
        Hold(1, reward: 2, (1, 3, 900), (2, 2, 500));
        Hold(2, reward: 0, (6, 1, 100), (7, 0, 0));
        // Stage 7 is the last one known but has no star, so the last cleared stage is 6. Stage 2
        // holds 500 points, hence the 5.
        Assert.Equal((2, 7, 6, 5), (Record.lastChapter, Record.lastStage, Record.lastClearStage, Record.GetStageInfo(2).score / 100));
        // Both counts are filled in although the answer is false: stages 1 and 2 have 3 + 2 stars,
        // out of a maximum of 5.
        Assert.False(Record.TryGetChapterStarRewardInfo(1, out var stars, out var most));
        Assert.Equal((5, 5), (stars, most));
        Assert.Equal([true, false, false], new[] { 1, 2, 3 }.Select(Record.IsChapterWon));
        // This replaces chapter 2: the starless stage 7 is gone and the reward value is 1. The
        // chapter now counts as won, and a star reward is reported for it.
        Hold(2, reward: 1, (6, 1, 100));
        Assert.Equal([true, true, false], new[] { 1, 2, 3 }.Select(Record.IsChapterWon));
        Assert.True(Record.TryGetChapterStarRewardInfo(2, out _, out _));
    }

    /// <summary>The result is only shown after the refresh, so that has to call back whatever the server answers.</summary>
    [Theory]
    [InlineData(5)]
    [InlineData(6)]
    public void TheRefreshAfterAClearAlwaysCallsBack(int stage)
    {
        // Stage 5 is held without a star and stage 6 is not held at all, so the refresh is tried
        // with a known stage and with an unknown one.
        Hold(1, 0, (5, 0, 0));
        Record.normal.stage = stage;
        var isDone = false;
        new FakeServer().Refuse<FNetProtocol.PuzzleNormalRank.Req>(PassedOnSilently).Refuse<FNetProtocol.PuzzleChapterInfo.Req>(PassedOnSilently);
        Record.RequestRefresh(() => isDone = true);
        world.Run(0.1f);
        Assert.Equal((true, stage), (isDone, Record.previousLastClearStage));
    }

    [Fact]
    public void StarsWonCountAtOnce()
    {
        // Two stars are held for stage 1. The server answers 3 for stage 5 and 0 for others it is
        // asked about, so the total of 5 also shows that the 2 stars survive.
        Hold(1, 0, (1, 2, 700), (5, 0, 0));
        Record.normal.stage = 5;
        new FakeServer().On<FNetProtocol.PuzzleNormalRank.Req, FNetProtocol.PuzzleNormalRank.Ack>(static asked => new()
        {
            ranks = [.. asked.stageList.Select(static stage => new SPuzzleStage { stage = stage, star = stage == 5 ? 3 : 0, ranks = [] })],
        });
        Record.RequestRefresh(null);
        world.Run(0.1f);
        Assert.Equal(5, Record.GetAcquiredStarCount());
    }

    [Fact]
    public void APlayForgetsTheOtherKindsOfPlay()
    {
        Record.normal.stage = 1;
        Record.license.stage = 2;
        Record.evt.evNo = 3;
        Record.GameInfoInit(EPuzzlePlayType.License);
        Assert.Equal((0, 2, 0), (Record.normal.stage, Record.license.stage, Record.evt.evNo));
        // The literal 0 converts to the enum's zero value. With it, the license stage is left as
        // it was.
        Record.GameInfoInit(0);
        Assert.Equal(2, Record.license.stage);
    }

    [Fact]
    public void TheBestOfAMasterStageIsNeverLost()
    {
        var season = new SMasterChallenge { currChallengeStaegId = 4, currSeasonMasterStar = 10 };
        season.stageDic_[4] = new SMasterStage { star = 1, score = 500 };
        // The season gains only the difference to the stage's earlier star: 10 + (3 - 1) = 12. The
        // earlier star, 1, stays readable in currStagePreviousStar.
        season.RefreshStageInfo(3, 900);
        Assert.Equal(1, season.currStagePreviousStar);
        // A worse result changes neither the stage's star and score nor the season's sum.
        season.RefreshStageInfo(0, 100);
        Assert.Equal((12, 3, 900), (season.currSeasonMasterStar, season.stageDic_[4].star, season.stageDic_[4].score));
    }

    public void Dispose() => world.Dispose();

    /// <summary>
    /// Assigning through the index replaces a chapter that is already held. The maximum is 5 stars
    /// whatever stages are passed.
    /// </summary>
    private static void Hold(int chapter, int reward, params (int Stage, int Star, int Score)[] stages) =>
        Record.chapterInfoContainer[chapter] = new SChapters
        {
            chapter = chapter,
            starReward = reward,
            maxStar = 5,
            stages = [.. stages.Select(static row => new SPuzzleStage { stage = row.Stage, star = row.Star, score = row.Score })],
        };
}
