using R3;

namespace GameLib.Tests;

/// <summary>A player's move on a <see cref="TestBoard"/>, and what came of it.</summary>
internal sealed class Turn
{
    /// <summary>How many frames a swap takes at most, there and back.</summary>
    private const int LongestSwap = 20;

    private readonly TestBoard board;

    public Turn(TestBoard board)
    {
        this.board = board;
        BlockManager.instance.OnBlockExploAsObservable().Subscribe(Removed.Add);
        board.Board.OnTileHitAsObservable().Subscribe(Hits.Add);
    }

    public int Points => board.Play.curScore.Value;

    public List<BlockExploInfo> Removed { get; } = [];

    public List<TileHitInfo> Hits { get; } = [];

    /// <summary>Makes the board wait for the player, with moves left and a goal that is never reached.</summary>
    public static void Await(TestBoard board)
    {
        (board.Level.missionType, board.Play.remainedMoves.Value) = (EPuzzleMissionType.None, 99);
        board.Play.SetState(EPuzzleState.Idle);
    }

    /// <summary>Swaps the block of a cell with its neighbour; false when that does nothing.</summary>
    /// <param name="move">Column and row from the upper left, and an arrow: "2 0 v".</param>
    public bool Swipe(string move)
    {
        var words = move.Split(' ');
        var tile = board[int.Parse(words[0]), int.Parse(words[1])];
        var direction = words[2] switch { "^" => Cell.Up, "v" => Cell.Down, "<" => Cell.Left, _ => Cell.Right };
        var used = board.Play.accumUsedMoves.CurrentValue;
        (PuzzleSwipeInput.instance.swipedTile, PuzzleSwipeInput.instance.swipedDir) = (tile, direction);
        board.Play.Swap();
        for (var frames = 0; frames < LongestSwap && board.Play.accumUsedMoves.CurrentValue == used; frames++) board.Step();
        return board.Play.accumUsedMoves.CurrentValue > used;
    }
}
