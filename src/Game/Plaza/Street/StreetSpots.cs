namespace GameLib.Plaza;

/// <summary>
/// The places of each stretch. The first four avatars stand near its beginning, the others near its middle: the two areas
/// where comments are shown. All are so far apart that their plates have room, and none is before a neon sign.
/// </summary>
public static class StreetSpots
{
    private static readonly StreetSpot[][] avatars =
    [
        [new(4), new(10), new(16.5f, true), new(22.5f), new(40), new(46.5f, true), new(53), new(59)],
        [new(3.5f), new(9.5f, true), new(15.5f), new(29.5f), new(36), new(42), new(48), new(54.5f, true)],
        [new(4), new(10), new(16), new(22.5f, true), new(42.5f), new(49, true), new(55), new(61)],
        [new(5, true), new(11.5f), new(18, true), new(24.5f), new(36), new(42.5f, true), new(49), new(55)],
        [new(4.5f), new(10.5f), new(17, true), new(23), new(44.5f, true), new(51), new(57.5f, true), new(63.5f)],
    ];

    /// <summary>Where game characters may stand. The player who is taken to one stands to the left of it, and nobody else does.</summary>
    private static readonly float[][] npcs = [[68, 77], [64, 74], [81], [64, 77], [73, 79]];

    public static IReadOnlyList<StreetSpot> Of(int scenery) => avatars[scenery];

    public static IReadOnlyList<float> Npcs(int scenery) => npcs[scenery];
}
