namespace GameLib.Plaza;

/// <summary>
/// Decides on which side of each dancer on the street the buttons hang: inside the window, not over the player who stands beside them, and
/// where nobody takes them for a neighbour's. All lengths are in units of the street.
/// </summary>
public static class ButtonSides
{
    /// <summary>From a dancer's middle to that of the buttons.</summary>
    public const float Aside = 1.8f;

    /// <summary>How near the player stands in their way.</summary>
    private const float InTheWay = 4.2f;

    /// <summary>What buttons need between their middle and the window's edge, and between two dancers'.</summary>
    private const float Edge = 0.6f, Gap = 1.2f;

    /// <summary>How bad each of it is.</summary>
    private const float outside = 1000, mixedUp = 100, covered = 10, unusual = 1;

    /// <summary>Tries all ways to hang them. Bit i of the answer is set if those of dancer i hang on the left.</summary>
    /// <param name="dancers">Where they stand, from left to right.</param>
    /// <param name="player">Where the player is.</param>
    /// <param name="from">Where the part of the street begins that is seen.</param>
    /// <param name="to">Where it ends.</param>
    public static int Choose(ReadOnlySpan<float> dancers, float player, float from, float to)
    {
        var (best, least) = (0, float.PositiveInfinity);
        for (var way = 0; way < 1 << dancers.Length; way++)
        {
            var (trouble, last) = (0f, float.NegativeInfinity);
            for (var i = 0; i < dancers.Length && trouble < least; i++)
            {
                var side = (way >> i & 1) == 0 ? 1 : -1;
                var place = dancers[i] + side * Aside;
                if (place < from + Edge || place > to - Edge) trouble += outside;
                if (place < last + Gap) trouble += mixedUp;
                if ((player - dancers[i]) * side is > 0 and < InTheWay) trouble += covered;
                if (side < 0) trouble += unusual;
                last = place;
            }
            if (trouble < least) (best, least) = (way, trouble);
        }
        return best;
    }
}
