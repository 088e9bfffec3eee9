namespace GameLib;

/// <summary>Finds all matches of the blocks that landed or were swapped in a frame.</summary>
public static partial class PuzzleMatch
{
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
            if (block.baseTile != null && block.IsTopmostOnTile() && block is IMatch && (hitPossibleIgnore || block.isReplacable))
                candidates.Add(block);

        for (var pass = Pass.Rainbow; pass <= Pass.Square; pass++)
            foreach (var block in candidates)
                if (!IsTaken(block) && FindPattern(pass, block, bombGens.Keys, out var bomb) is { } pattern)
                    Use(pattern, bomb, challengeRule == RuleAgainst(pass));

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

    private enum Pass { Rainbow, FiveMatch, Cross, Square }

    private static EChallengeRule RuleAgainst(Pass pass) => pass switch
    {
        Pass.Rainbow => EChallengeRule.NoRainbow,
        Pass.FiveMatch => EChallengeRule.NoFiveMatch,
        Pass.Cross => EChallengeRule.NoCross,
        _ => EChallengeRule.NoSquare,
    };

    /// <summary>The pattern of one kind around a block, the block first, and the special block that it makes.</summary>
    private static BaseBlock[]? FindPattern(Pass pass, BaseBlock block, ICollection<BaseBlock> taken, out EBlockType bomb)
    {
        BaseBlock? b1, b2, b3, b4;
        switch (pass)
        {
            case Pass.Rainbow:
                bomb = EBlockType.SbombRainbow;
                return CheckStraight5Match(block, Cell.Zero, out b1, out b2, out b3, out b4, taken) ? [block, b1, b2, b3, b4] : null;
            case Pass.FiveMatch:
                bomb = EBlockType.BombFiveMatch;
                return CheckSum5Match(block, Cell.Zero, out b1, out b2, out b3, out b4, taken) ? [block, b1, b2, b3, b4] : null;
            case Pass.Cross:
                // A line bomb strikes at right angles to the line that made it.
                bomb = EBlockType.BombVert;
                if (CheckHoriStraight4Match(block, Cell.Zero, out b1, out b2, out b3, taken)) return [block, b1, b2, b3];
                bomb = EBlockType.BombHori;
                return CheckVertStraight4Match(block, Cell.Zero, out b1, out b2, out b3, taken) ? [block, b1, b2, b3] : null;
            default:
                bomb = EBlockType.BombSquare;
                return CheckSquareMatch(block, Cell.Zero, out b1, out b2, out b3, taken) ? [block, b1, b2, b3] : null;
        }
    }
}
