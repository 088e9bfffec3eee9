/*
 * Lays five blocks of one random basic colour around a vacant cell. AdjustEasyPreset gathers the
 * possible holes and goes through the patterns in random order until TryPlaceCluster finds a fit.
 * A cluster is placed whole or not at all. The level's own blocks must be on the board first,
 * because the tests for vacancy and matches read it.
 */
namespace GameLib.Puzzle;

/// <summary>Gives an easy play a cluster of one colour around a hole: the next block of that colour completes it.</summary>
public partial class PzlBoardManager
{
    // Two straight pairs and a single neighbour around the hole.
    private static readonly Cell[][] easyPatterns =
    [
        [Cell.Up, Cell.Up * 2, Cell.Right, Cell.Right * 2, Cell.Left],
        [Cell.Up, Cell.Up * 2, Cell.Right, Cell.Right * 2, Cell.Down],
        [Cell.Up, Cell.Up * 2, Cell.Left, Cell.Left * 2, Cell.Right],
        [Cell.Up, Cell.Up * 2, Cell.Left, Cell.Left * 2, Cell.Down],
        [Cell.Down, Cell.Down * 2, Cell.Right, Cell.Right * 2, Cell.Up],
        [Cell.Down, Cell.Down * 2, Cell.Right, Cell.Right * 2, Cell.Left],
        [Cell.Down, Cell.Down * 2, Cell.Left, Cell.Left * 2, Cell.Up],
        [Cell.Down, Cell.Down * 2, Cell.Left, Cell.Left * 2, Cell.Right],
        [Cell.Up, Cell.Up * 2, Cell.Down, Cell.Down * 2, Cell.Left],
        [Cell.Up, Cell.Up * 2, Cell.Down, Cell.Down * 2, Cell.Right],
        [Cell.Left, Cell.Left * 2, Cell.Right, Cell.Right * 2, Cell.Down],
        [Cell.Left, Cell.Left * 2, Cell.Right, Cell.Right * 2, Cell.Up],
    ];

    /// <summary>Returns false and changes nothing when no cluster fits.</summary>
    public bool AdjustEasyPreset()
    {
        var colour = PuzzleUtil.GetElementRandomlyOnList(MyPuzzleLevel.instance.basicSpawnTypes);
        if (!TryEasyPlacementCandiTiles(out var holes)) return false;
        foreach (var i in PuzzleUtil.ShuffleNumbersInRange(0, easyPatterns.Length))
        {
            // One pattern is tried on all holes before the next pattern has its turn.
            foreach (var hole in holes!)
            {
                if (TryPlaceCluster(hole, easyPatterns[i], colour))
                    return true;
            }
        }
        return false;
    }

    /// <summary>
    /// Tiles that TryPlace marked as forceEmpty are vacant as well, so they have to be ruled out
    /// separately.
    /// </summary>
    public bool TryEasyPlacementCandiTiles(out WorldTile[]? _candi_tiles) =>
        PuzzleUtil.TryFindBlockReplCandiTiles(static tile => tile is { isVacant: true, forceEmpty: false }, out _candi_tiles);

    /// <summary>
    /// The first pattern takes two cells above the hole, two to its right and one to its left. A
    /// block in the hole then makes a row of four and a column of three.
    /// </summary>
    private bool TryPlaceCluster(WorldTile hole, Cell[] pattern, EMatchType colour)
    {
        var product = PuzzleUtil.GetProductIDInType(EBlockType.Norm, colour);
        var placed = new List<BaseBlock>(pattern.Length);
        foreach (var step in pattern)
        {
            // The match test precedes the renting, so that no block of the cluster completes a
            // match before the hole is filled.
            if (GetTile(hole, step) is { isVacant: true, forceEmpty: false } tile && !PuzzleMatch.CanMatchOccur(colour, tile)
                && BlockManager.instance.Rent(product, tile, tile.Object.Position) is MainBlock block)
            {
                block.SetState(BaseBlock.State.Land, false);
                // The direction is that of the hole, not of the block's own tile, so all five
                // share it.
                block.moveDir = hole.flowDir;
                placed.Add(block);
                continue;
            }
            // Gives back the part already laid, so the next try finds these cells vacant again.
            foreach (var taken in placed) BlockManager.instance.Return(taken);
            return false;
        }
        return true;
    }
}
