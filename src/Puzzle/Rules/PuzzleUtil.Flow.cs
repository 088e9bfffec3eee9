namespace GameLib.Puzzle;

/// <summary>Decides when a falling block may slide sideways into a hole.</summary>
public static partial class PuzzleUtil
{
    // The blocks that may come into a hole first: on the diagonal neighbours of the cell above it, if they flow in one of these two directions.
    private static readonly (Cell Step, Cell Flow1, Cell Flow2)[] competitors =
    [
        (Vector2IntEx.leftup, Cell.Right, Cell.Down),
        (Vector2IntEx.rightup, Cell.Left, Cell.Down),
        (Vector2IntEx.leftdown, Cell.Right, Cell.Up),
        (Vector2IntEx.rightdown, Cell.Left, Cell.Up),
    ];

    public static bool IsDiagonal(Cell offset) => offset.X != 0 && offset.Y != 0;

    public static bool IsTilesOnOneFlow(WorldTile tile1, WorldTile tile2) => tile1.flow != null && tile1.flow == tile2.flow;

    /// <summary>Whether a falling block, or one that stands in for it, lies on a cell.</summary>
    public static bool IsBlockExistOnLinks(WorldTile? tile) => tile is { isVacant: false, block: MainBlock or DummyBlock };

    /// <summary>Whether no spawner can reach a cell, because a fixed block is in the way or there is no spawner.</summary>
    public static bool FlowUpstreamIsClosed(WorldTile tile)
    {
        for (var at = tile; at != null; at = at.prevLink)
        {
            if (!at.isVacant && (at.block!.Layer() > WorldTile.Layer.MAIN || at.GetMainBlock() is not (MainBlock or DummyBlock)))
                return true;
            if (at.isSpawnSpot) return false;
            if (at.prevLink == tile) return true;
        }
        return true;
    }

    /// <summary>Whether a block on a cell may slide diagonally into a hole that nothing else will fill.</summary>
    public static bool TryCheckDiagonalMovePossible(WorldTile tile, Cell offset, out WorldTile? diagonal)
    {
        var board = PzlBoardManager.instance;
        diagonal = board.GetTile(tile, offset);
        // Nothing moves in a closed ring, so a block that slid into one would never land.
        if (diagonal is not { flow: not null }) return false;
        if (IsTilesOnOneFlow(tile, diagonal) && (tile.nextLink == null || tile.nextLink.nextLink != diagonal)) return false;
        if (!diagonal.isVacant || !FlowUpstreamIsClosed(diagonal) || IsBlockExistOnLinks(diagonal.prevLink)) return false;
        if (tile.block is MainBlock moving && IsDiagonal(moving.moveDir)) return true;
        if (diagonal.prevLink is not { isVacant: true } above) return true;
        foreach (var (step, flow1, flow2) in competitors)
        {
            if (board.GetTile(above, step) is { block: not null } rival
                && (rival.flowDir == flow1 || rival.flowDir == flow2)
                && (!FlowUpstreamIsClosed(rival) || IsTilesOnOneFlow(rival, tile)))
            {
                return false;
            }
        }
        return true;
    }
}
