using GameLib.Wire;

namespace GameLib.Puzzle;

/// <summary>Finds all matches of the blocks that landed or were swapped in a frame.</summary>
public static partial class PuzzleMatch
{
    /// <summary>The bombs whose patterns are looked for together, the most valuable first.</summary>
    private static readonly BombTemplate[][] families =
        [.. BombTemplates.All.Reverse().GroupBy(static bomb => bomb.Goal).Select(static bombs => bombs.ToArray())];

    /// <summary>
    /// Tests blocks for patterns, the most valuable first. A special pattern is handed to the bomb generator; what it
    /// refuses, and all plain matches, go to the hit list, in which a block may stand more than once.
    /// </summary>
    /// <param name="bombGens">Filled with every block that becomes part of a special block, and its type.</param>
    /// <param name="hitPossibleIgnore">Tests blocks, too, that can't be replaced at the moment.</param>
    public static void Match(
        List<BaseBlock> tested, Dictionary<BaseBlock, EBlockType> bombGens, List<BaseBlock>? hitList, bool hitPossibleIgnore,
        EChallengeRule challengeRule)
    {
        hitList?.Clear();
        bombGens.Clear();
        if (tested.Count == 0) return;
        var candidates = new List<BaseBlock>(tested.Count);
        foreach (var block in tested)
        {
            if (block.baseTile != null && block.IsTopmostOnTile() && block is IMatch && (hitPossibleIgnore || block.isReplacable))
                candidates.Add(block);
        }

        foreach (var family in families)
        {
            foreach (var block in candidates)
            {
                if (IsTaken(block)) continue;
                foreach (var bomb in family)
                {
                    if (bomb.Pattern(block, bombGens.Keys) is not { } pattern) continue;
                    Use(pattern, bomb.Type, challengeRule == bomb.Ban);
                    break;
                }
            }
        }

        foreach (var block in candidates)
        {
            if (IsTaken(block)) continue;
            var colour = ((IMatch)block).MatchType();
            if (CheckAll3Match(colour, block.baseTile!, hitList, false)) hitList?.Add(block);
            if (CheckAllSquareMatch(colour, block.baseTile!, hitList, false)) hitList?.Add(block);
        }

        bool IsTaken(BaseBlock block) => bombGens.ContainsKey(block) || hitList?.Contains(block) == true;

        void Use(BaseBlock[] pattern, EBlockType bomb, bool isForbidden)
        {
            if (isForbidden) BombGenerator.FailToGenerateBomb(pattern);
            if (!isForbidden && BombGenerator.TryGenerateBomb(bomb, pattern))
                foreach (var block in pattern) bombGens[block] = bomb;
            else hitList?.AddRange(pattern);
        }
    }

    internal static BaseBlock[]? FindFiveInALine(BaseBlock block, ICollection<BaseBlock> taken) =>
        CheckStraight5Match(block, Cell.Zero, out var b1, out var b2, out var b3, out var b4, taken) ? [block, b1, b2, b3, b4] : null;

    internal static BaseBlock[]? FindFiveInACorner(BaseBlock block, ICollection<BaseBlock> taken) =>
        CheckSum5Match(block, Cell.Zero, out var b1, out var b2, out var b3, out var b4, taken) ? [block, b1, b2, b3, b4] : null;

    internal static BaseBlock[]? FindFourInARow(BaseBlock block, ICollection<BaseBlock> taken) =>
        CheckHoriStraight4Match(block, Cell.Zero, out var b1, out var b2, out var b3, taken) ? [block, b1, b2, b3] : null;

    internal static BaseBlock[]? FindFourInAColumn(BaseBlock block, ICollection<BaseBlock> taken) =>
        CheckVertStraight4Match(block, Cell.Zero, out var b1, out var b2, out var b3, taken) ? [block, b1, b2, b3] : null;

    internal static BaseBlock[]? FindSquare(BaseBlock block, ICollection<BaseBlock> taken) =>
        CheckSquareMatch(block, Cell.Zero, out var b1, out var b2, out var b3, taken) ? [block, b1, b2, b3] : null;
}
