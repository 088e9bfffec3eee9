/*
 * Plays hits on single cells of a small board and checks which layers lose strength and which hits
 * are reported. Stack builds the board for the hit tests and gathers the reported hits in a list,
 * while the test of dark cells brings a board of its own and looks at which cells are in play.
 */
using R3;

namespace GameLib.Tests;

public sealed class TileHitTests
{
    private static readonly HitSourceData blast = new(EBlockType.BombSquare, HitType.FromBombing, 1);

    [Fact]
    public void TheTopBlockShieldsWhatLiesBelow()
    {
        using var board = Stack(out var hits);
        var tile = board[0, 0];
        Assert.Equal((EBlockType.BindChain, false), (tile.block!.blockType, tile.isVacant));
        tile.Hit(blast);
        // The chain takes the hit alone and falls from 2 to 1, so the glass keeps its 3. HitDeeply
        // then brings the glass from 3 to 0 and sets the main block going, yet adds one reported
        // hit.
        Assert.Equal((1, 1, 3), (hits.Count, tile.GetBindBlock()!.hp.CurrentValue, tile.GetFloorBlock()!.hp.CurrentValue));
        tile.HitDeeply(blast);
        Assert.Equal((2, 0), (hits.Count, tile.GetFloorBlock()!.hp.CurrentValue));
        Assert.Equal(BaseBlock.State.Act, tile.GetMainBlock()!.state);
    }

    [Fact]
    public void OnlyAPowerShotReachesTheUnbreakable()
    {
        using var board = Stack(out var hits);
        var coffee = board[1, 0];
        coffee.Hit(blast);
        coffee.HitDeeply(blast);
        Assert.Empty(hits);
        Assert.Equal(1, coffee.block!.hp.CurrentValue);
        coffee.Hit(blast with { hitSource1 = EBlockType.ObstPower });
        Assert.Equal((1, 0), (hits.Count, coffee.block!.hp.CurrentValue));
    }

    [Fact]
    public void AnEmptyCellCountsAsHit()
    {
        using var board = Stack(out var hits);
        Assert.True(board[2, 0].isVacant && board[2, 0].block is FloorBlock);
        // Two steps right of column 1 is the bare cell in column 3, which is reported. Five steps
        // up there is no cell, so that call must add nothing.
        board.Board.HitOnTile(board[1, 0], Cell.Right * 2, blast);
        board.Board.HitOnTile(board[1, 0], Cell.Up * 5, blast);
        Assert.Equal([board[3, 0]], hits.Select(static hit => hit.tile!));
    }

    [Fact]
    public void ADarkCellIsOutOfPlayUntilItIsLit()
    {
        using var board = new TestBoard("""
            board
              1 2
            unlit
              u .
            """);
        Assert.Equal([board[1, 0]], board.Board.EnabledAllTilesQuery());
        Assert.Equal(2, board.Board.AllTilesQuery().Count());
        board[0, 0].PowerOn();
        board[1, 0].Lock();
        Assert.Equal([board[0, 0]], board.Board.EnabledAllTilesQuery());
    }

    private static TestBoard Stack(out List<TileHitInfo> hits)
    {
        var board = new TestBoard("""
            board
              1 J . .
            glass
              3 . 1 .
            chains
              2 . . .
            """);
        var seen = hits = [];
        // Listening starts once the board is loaded, and the caller's list keeps filling with each
        // later hit.
        board.Board.OnTileHitAsObservable().Subscribe(seen.Add);
        return board;
    }
}
