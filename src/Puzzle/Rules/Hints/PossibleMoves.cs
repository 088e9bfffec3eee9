namespace GameLib.Puzzle;

/// <summary>Finds every swap of two blocks on the board, for players who don't choose the best.</summary>
public static class PossibleMoves
{
    private static readonly Cell[] directions = [Cell.Right, Cell.Up];

    /// <param name="isValid">True for the swaps that do something, false for those that are taken back.</param>
    public static void Find(List<(WorldTile Tile, Cell Direction)> moves, bool isValid = true)
    {
        moves.Clear();
        var board = PzlBoardManager.instance;
        foreach (var tile in board.Tiles.Values)
        {
            foreach (var direction in directions)
            {
                if (tile.block is MainBlock block && board.GetBlockOnTile(tile, direction) is MainBlock other
                    && block.IsSwipeEnabled() && other.IsSwipeEnabled() && DoesSomething(block, other, direction) == isValid)
                {
                    moves.Add((tile, direction));
                }
            }
        }
    }

    private static bool DoesSomething(MainBlock block, MainBlock other, Cell direction) =>
        block is ICombine && other is ICombine || block.CheckSwapSuccess(direction) || other.CheckSwapSuccess(-direction);
}
