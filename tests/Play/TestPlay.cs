using GameLib.AssetBuilder.Levels;

namespace GameLib.Tests;

/// <summary>A whole play of a level written as text. Its star scores are 1000, 2000 and 3000.</summary>
internal sealed class TestPlay : IDisposable
{
    private const int Stage = 1;
    private const float Frame = 1 / 30f;

    public TestPlay(string level, EPuzzlePlayType type = EPuzzlePlayType.Normal, int extraMoves = 0)
    {
        World = new World();
        World.Register(new FPuzzleStageData
        {
            puzzleStageData = [new FPuzzleData { stageName = MyPuzzleLevel.LevelName(Stage), stageData = LevelFiles.Describe(level) }],
        });
        PuzzleDataTable.Use(new PuzzleDataTable
        {
            tablePuzzleLevelInfo = [new SPuzzleStageInfo { stage = Stage, score_1 = 1000, score_2 = 2000, score_3 = 3000 }],
        });
        PlayerInfo.Instance.puzzle.gameType = type;
        Play.StartGame(Stage, extraMoves);
    }

    public World World { get; }

    public PuzzleManager Play => PuzzleManager.instance;

    public PzlBoardManager Board => PzlBoardManager.instance;

    public EPuzzleState State => Play.state.CurrentValue;

    /// <summary>The cell in a column from the left and a row from the top.</summary>
    public WorldTile this[int column, int row] => Board.GetTile(new Cell(Board.xPosMin + column, Board.yPosMax - row))!;

    /// <summary>Plays on until the play is in one of the states, and does what the game's screens would do.</summary>
    public TestPlay Until(params EPuzzleState[] states)
    {
        for (var frames = 0; !states.Contains(State); frames++)
        {
            Assert.True(frames < 5000, $"The play stays in {State}.");
            Play.GoOnFrom(State);
            Step();
        }
        return this;
    }

    public void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            World.Step(Frame);
            World.EndFrame();
        }
    }

    public void Run(float seconds) => Step((int)MathF.Ceiling(seconds / Frame));

    public void Swipe(int column, int row, Cell direction)
    {
        PuzzleSwipeInput.instance.swipedTile = this[column, row];
        PuzzleSwipeInput.instance.OnSwiped(direction);
    }

    public void Tap(int column, int row) => PuzzleTapInput.instance.OnFingerTapped?.Invoke(this[column, row].Object.Position);

    public void Dispose() => World.Dispose();
}
