/*
 * Turns an opponent's attack into impediments that replace blocks on the board. Both attacks are
 * routines that first queue their target blocks with their cells, then hand the queue to Strike,
 * which shows the blows, waits for them to arrive and swaps the blocks through Install. A special
 * attack also links the installed parts, and falls back to a normal attack when no target is
 * found.
 */
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>Attacks by an opponent, which drop impediments onto the board.</summary>
public static class ImpedimentAttack
{
    /// <summary>Seconds that an opponent's blow takes to aim.</summary>
    public const float Delay = 0.33f;

    /// <summary>Seconds for which an opponent's blow flies.</summary>
    public const float Duration = 0.08f;

    /// <summary>
    /// Equals the number of cells in the square, so that the fallback drops as many impediments as
    /// the large one covers.
    /// </summary>
    private const int LargeSize = 4;

    /// <summary>The cells of a large impediment.</summary>
    private static readonly Cell[] square = [Cell.Zero, Cell.Up, Cell.Right, Vector2IntEx.rightup];

    /// <summary>Drops single impediments onto random cells.</summary>
    public static IEnumerator<Wait> DoNormalAttack(Vector3 _from, int _count, float _delay, float _duration)
    {
        // Targets are chosen when the routine first runs, not when it is created. If none are
        // found the queue stays empty, and Strike still waits out its time.
        var targets = new BlockQueue<Cell>();
        PrepareImpediments(targets, _count);
        yield return Wait.For(Strike(targets, _from, _delay, _duration, () => Install(targets, EBlockProductID.Impediment1)));
    }

    /// <summary>Drops one impediment of two by two cells; without room for it, as many single ones.</summary>
    public static IEnumerator<Wait> DoSpecialAttack(Vector3 _from, float _delay, float _duration)
    {
        var targets = new BlockQueue<Cell>();
        Prepare2x2Impediment(targets);
        yield return Wait.For(targets.Any()
            ? Strike(targets, _from, _delay, _duration, () => Chain(Install(targets, EBlockProductID.Impediment2)))
            : DoNormalAttack(_from, LargeSize, Delay, Duration));
    }

    /// <summary>
    /// The tile is the corner from which the other three cells are reached. A cell without a tile
    /// fails the test, so the square cannot reach past the board's edge.
    /// </summary>
    public static bool TotalRepl2x2Conditions(WorldTile tile) =>
        Array.TrueForAll(square, step => EachRepl2x2Condition(PzlBoardManager.instance.GetTile(tile, step)));

    /// <summary>
    /// Accepts only a normal block or bomb that has landed on a tile that is not floating, may be
    /// replaced, and has a product that the spawners can supply.
    /// </summary>
    public static bool EachRepl2x2Condition(WorldTile? tile) =>
        tile is { isFloating: false, block: (NormBlock or BombBlock) and { state: BaseBlock.State.Land, isReplacable: true } block }
        && BlockSpawnerFactory.instance.Spawnable(block.productID);

    private static void PrepareImpediments(BlockQueue<Cell> targets, int count)
    {
        if (!PuzzleUtil.TryFindImpedimentReplacementTargets(out var blocks, count)) return;
        foreach (var block in blocks)
        {
            if (block.baseTile is { } tile)
                targets.Enqueue((block, tile.LocalPlace));
        }
    }

    private static void Prepare2x2Impediment(BlockQueue<Cell> targets)
    {
        if (!PuzzleUtil.TryFindBlockReplacementTarget(TotalRepl2x2Conditions, out var corner)) return;
        foreach (var step in square)
        {
            if (PzlBoardManager.instance.GetTile(corner.baseTile!, step)?.GetMainBlock() is NormBlock block)
                targets.Enqueue((block, block.baseTile!.LocalPlace));
        }
    }

    /// <summary>Shows the blows on their way and lets them land. However the attack ends, the targets are released.</summary>
    private static IEnumerator<Wait> Strike(BlockQueue<Cell> targets, Vector3 from, float delay, float duration, Action land)
    {
        try
        {
            foreach (var (target, _) in targets) Looks.Now.StrikeBlow(from, target!.Object.Position, delay, duration);
            // The board counts as at work only while the blows are under way; that ends before the
            // landing changes any block.
            using (PzlBoardManager.instance.BeginWork()) yield return Wait.Seconds(delay + duration);
            land();
            PuzzleManager.instance.HandleFrozen();
        }
        finally
        {
            // Install empties the queue on landing, so this matters when the routine ends before
            // that and targets are still queued.
            targets.Abandon();
        }
    }

    private static List<ImpedimentBlock> Install(BlockQueue<Cell> targets, EBlockProductID product)
    {
        var installed = new List<ImpedimentBlock>();
        while (targets.Any())
        {
            var (target, cell) = targets.Dequeue();
            // Blocks may vanish while the blow flies, so each target is checked again on landing,
            // and the list can be shorter than the queue was.
            if (target == null || PzlBoardManager.instance.GetTile(cell) == null) continue;
            if (BlockManager.instance.Rent(product, null, target.Object.Position) is not ImpedimentBlock impediment) continue;
            BaseBlock.ReplaceThenKillSelfOld(target, impediment, false);
            installed.Add(impediment);
        }
        return installed;
    }

    private static void Chain(List<ImpedimentBlock> parts)
    {
        // The remainder closes the ring: four parts are linked 0 to 1, 1 to 2, 2 to 3 and 3 to 0.
        // An empty list links nothing.
        for (var i = 0; i < parts.Count; i++) ImpedimentBlock.Link(parts[i], parts[(i + 1) % parts.Count]);
    }
}
