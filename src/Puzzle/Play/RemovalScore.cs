/*
 * Adds base points, chosen by the hit type and the blocks that caused it, to a combo bonus. Blasts
 * with two sources are priced by the ranks of both. Bomb values come from BombTemplates, and a
 * source without a template counts as zero.
 */
namespace GameLib.Puzzle;

/// <summary>The points for a removed block, by the cause of its removal and before the player's own bonuses.</summary>
public static class RemovalScore
{
    private const int ThirdCombo = 200;
    private const int LaterCombos = 400;

    /// <summary>
    /// The switch binds tighter than the plus, so the combo picks only the bonus: a match by a
    /// normal block at combo 3 gives 50 + 200 = 250.
    /// </summary>
    public static int Of(HitSourceData hit) => BaseOf(hit) + hit.combo switch
    {
        <= 2 => 0,
        3 => ThirdCombo,
        _ => LaterCombos,
    };

    private static int BaseOf(HitSourceData hit) => hit.hitType switch
    {
        HitType.FromMatching when hit.hitSource1 == EBlockType.Norm => 50,
        HitType.FromMatching => BombTemplates.Find(hit.hitSource1)?.MatchScore ?? 0,
        HitType.ByItem => 25,
        HitType.FromBombing or HitType.Absolute when hit.hitSource2 == EBlockType.None => BombTemplates.Find(hit.hitSource1)?.BlastScore ?? 0,
        HitType.FromBombing or HitType.Absolute => OfPair(Rank(hit.hitSource1), Rank(hit.hitSource2)),
        _ => 0,
    };

    /// <summary>
    /// Sorting the ranks makes their order irrelevant: 3 and 1 become (1, 3) and give 1250.
    /// </summary>
    private static int OfPair(int rank1, int rank2) => (Math.Min(rank1, rank2), Math.Max(rank1, rank2)) switch
    {
        (1, 1) => 250,
        (1 or 2, 2) => 850,
        (1, 3) => 1250,
        (2, 3) => 1650,
        (3, 3) => 2050,
        _ => 0,
    };

    private static int Rank(EBlockType source) => BombTemplates.Find(source)?.Rank ?? 0;
}
