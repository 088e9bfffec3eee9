using GameLib.Wire;

namespace GameLib.Puzzle;

/// <summary>
/// Every kind of bomb, in its first colour: square, line, five-match and rainbow bombs. Missions, goals, skills and levels
/// know each by a name of their own, which stands in its row. CombinedBombAction says what a bomb does together with each of
/// the others.
/// </summary>
public static class BombTemplates
{
    /// <summary>The weakest first, which is the order in which they go off after a won play. Their patterns are looked for in reverse order.</summary>
    public static IReadOnlyList<BombTemplate> All { get; } =
    [
        new(EBlockProductID.Square1)
        {
            Block = Coloured, Behaviour = static () => new SquareBombBehaviour(),
            Rank = 1, MatchScore = 120, BlastScore = 170,
            Pattern = PuzzleMatch.FindSquare, Hint = PuzzleMatchHinter.PrecheckSquareMatch, Ban = EChallengeRule.NoSquare,
            Goal = EBlockRemovalGroup.Squares, Mission = EMissionType.UseRocketBomb, Skill = 1, Code = EBlockCode.sq,
        },
        // A line bomb strikes at right angles to the line that makes it.
        new(EBlockProductID.HCross1)
        {
            Block = Coloured, Behaviour = static () => new HBombBehaviour(),
            Rank = 1, MatchScore = 120, BlastScore = 170,
            Pattern = PuzzleMatch.FindFourInAColumn, Hint = PuzzleMatchHinter.PrecheckVertStraight4Match, Ban = EChallengeRule.NoCross,
            Goal = EBlockRemovalGroup.Crosses, Mission = EMissionType.UseHoriBomb, Skill = 2, Code = EBlockCode.hb,
        },
        new(EBlockProductID.VCross1)
        {
            Block = Coloured, Behaviour = static () => new VBombBehaviour(),
            Rank = 1, MatchScore = 120, BlastScore = 170,
            Pattern = PuzzleMatch.FindFourInARow, Hint = PuzzleMatchHinter.PrecheckHoriStraight4Match, Ban = EChallengeRule.NoCross,
            Goal = EBlockRemovalGroup.Crosses, Mission = EMissionType.UseVertBomb, Skill = 3, Code = EBlockCode.vb,
        },
        new(EBlockProductID.FiveMatch1)
        {
            Block = Coloured, Behaviour = static () => new FiveMatchBombBehaviour(),
            Rank = 2, MatchScore = 200, BlastScore = 450,
            Pattern = PuzzleMatch.FindFiveInACorner, Hint = PuzzleMatchHinter.PrecheckSum5Match, Ban = EChallengeRule.NoFiveMatch,
            Goal = EBlockRemovalGroup.FiveMatches, Mission = EMissionType.UseBigBomb, Skill = 4, Code = EBlockCode.fb,
        },
        new(EBlockProductID.Rainbow)
        {
            Block = static (_, _) => new RainbowBomb(),
            Rank = 3, MatchScore = 200, BlastScore = 850,
            Pattern = PuzzleMatch.FindFiveInALine, Hint = PuzzleMatchHinter.PrecheckStraight5Match, Ban = EChallengeRule.NoRainbow,
            Goal = EBlockRemovalGroup.Rainbows, Mission = EMissionType.UseRainbow, Skill = 5, Code = EBlockCode.rb,
        },
    ];

    /// <summary>The bomb of a block type; null for all other blocks.</summary>
    public static BombTemplate? Find(EBlockType type)
    {
        foreach (var bomb in All)
        {
            if (bomb.Type == type)
                return bomb;
        }
        return null;
    }

    /// <summary>The bomb that a type of performance skill makes.</summary>
    public static BombTemplate? OfSkill(int type) => All.FirstOrDefault(bomb => bomb.Skill == type);

    private static BaseBlock Coloured(BlockTemplate template, SceneObject look) => new BombBlock();
}
