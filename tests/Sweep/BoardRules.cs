using System.Numerics;

namespace GameLib.Tests;

/// <summary>The conditions that hold for every board at rest.</summary>
public static class BoardRules
{
    /// <summary>How far a block may lie beside its cell, in cells. Less comes from rounding, and nobody sees it.</summary>
    private const float Hair = 0.001f;

    /// <summary>Checks that a play begins with a possible move, and that nothing goes off by itself.</summary>
    public static void CheckDeal(object play)
    {
        if (!PuzzleMatchHinter.IsAnyMove()) throw new BrokenRuleException($"{play} begins without a move");
        CheckMatches(play);
    }

    /// <summary>
    /// Checks that every block lies free in its own cell, and that nothing is left over from what went on before. A capsule must have a
    /// colour of the stage, so that a match can open it.
    /// </summary>
    public static void CheckRest(object play)
    {
        CheckMatches(play);
        foreach (var block in BlockManager.instance.rentedBlocks)
        {
            var fault = block.isLocked ? "is locked"
                : block.baseTile?.GetBlock(block.Layer()) != block ? "has no place of its own"
                : block.state != BaseBlock.State.Land && block is not ChildBlock ? $"doesn't rest, but is {block.state}"
                : Vector3.Distance(block.Object.Position, block.baseTile!.Object.Position) > Hair ? "is drawn beside its cell"
                : block is ShieldBlock capsule && !MyPuzzleLevel.instance.basicSpawnTypes.Contains(capsule.MatchType()) ? "has no colour of the stage"
                : null;
            if (fault != null) throw new BrokenRuleException($"{play}: {block.productID} on {block.baseTile?.LocalPlace} {fault}");
        }
    }

    /// <summary>
    /// Checks that no match lies on the board. Chained blocks may lie in a line until the next turn if their chains can't take more in this
    /// one.
    /// </summary>
    private static void CheckMatches(object play)
    {
        foreach (var tile in PzlBoardManager.instance.EnabledAllTilesQuery())
        {
            if (tile.block is IMatch coloured and BaseBlock { CanBeHurt: true } && PuzzleMatch.CanMatchOccur(coloured.MatchType(), tile))
                throw new BrokenRuleException($"{play}: {tile.block.productID} on {tile.LocalPlace} matches at rest");
        }
    }
}
