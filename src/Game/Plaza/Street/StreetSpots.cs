namespace GameLib.Plaza;

/// <summary>
/// The places of each stretch. The first four avatars stand near its beginning, the others near its middle: the two areas
/// where comments are shown.
/// </summary>
public static class StreetSpots
{
    private static readonly StreetSpot[][] avatars =
    [
        [new(4), new(9.5f), new(15, true), new(21), new(34), new(40.5f), new(47, true), new(54)],
        [new(5.5f), new(11, true), new(16), new(20.5f), new(35), new(42), new(48), new(55, true)],
        [new(3.5f), new(10), new(16.5f), new(22.5f, true), new(33), new(39, true), new(46), new(52.5f)],
        [new(5, true), new(12), new(18, true), new(25), new(36), new(41.5f, true), new(49), new(54.5f)],
        [new(4.5f), new(10.5f), new(15.5f), new(20.5f), new(34.5f, true), new(40), new(46.5f, true), new(53)],
    ];

    /// <summary>Where game characters may stand. The player who is taken to one stands to the left of it, and nobody else does.</summary>
    private static readonly float[][] npcs = [[63, 76], [29.5f, 70], [62, 74], [64, 77], [29.5f, 66]];

    public static IReadOnlyList<StreetSpot> Of(int scenery) => avatars[scenery];

    public static IReadOnlyList<float> Npcs(int scenery) => npcs[scenery];
}
