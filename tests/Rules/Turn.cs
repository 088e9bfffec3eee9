using R3;

namespace GameLib.Tests;

/// <summary>A player's move on a <see cref="TestBoard"/>, and what came of it.</summary>
internal sealed class Turn
{
    private readonly TestBoard board;

    public Turn(TestBoard board)
    {
        this.board = board;
        BlockManager.instance.OnBlockExploAsObservable().Subscribe(this, static (block, turn) =>
        {
            turn.Removed.Add(block);
            turn.Points += RemovalScore.Of(block.hitInfo.hitSrcData);
        });
        board.Board.OnTileHitAsObservable().Subscribe(Hits.Add);
    }

    public int Points { get; private set; }

    public List<BlockExploInfo> Removed { get; } = [];

    public List<TileHitInfo> Hits { get; } = [];

    /// <summary>Swaps the block of a cell with its neighbour; false when that does nothing.</summary>
    /// <param name="move">Column and row from the upper left, and an arrow: "2 0 v".</param>
    public bool Swipe(string move)
    {
        var words = move.Split(' ');
        var tile = board[int.Parse(words[0]), int.Parse(words[1])];
        var direction = words[2] switch { "^" => Cell.Up, "v" => Cell.Down, "<" => Cell.Left, _ => Cell.Right };
        var (swiped, other) = ((MainBlock)tile.block!, (MainBlock)board.Board.GetBlockOnTile(tile, direction)!);
        var isPair = swiped is ICombine && other is ICombine;
        if (!isPair && !swiped.CheckSwapSuccess(direction) && !other.CheckSwapSuccess(-direction)) return false;
        BaseBlock.Swap(swiped, other);
        if (isPair)
        {
            Assert.True(CombinedBombAction.SetCombinedBombAction(swiped, other));
            board.Play.comboCnt.Value++;
        }
        else
        {
            swiped.PostSwapAction(other);
            other.PostSwapAction(swiped);
        }
        board.Play.accumUsedMoves.Value++;
        return true;
    }
}
