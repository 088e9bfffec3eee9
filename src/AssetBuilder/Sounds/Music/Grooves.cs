using static GameLib.AssetBuilder.Sounds.Drums;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>The drummer's patterns, eight bars with a fill in the last.</summary>
public static class Grooves
{
    /// <summary>Four on the floor with an open hat between the beats.</summary>
    public static readonly Line[] Disco =
    [
        Kick.Beat("xxxx | % | % | % | % | % | % | x... x... x... x..x"),
        Clap.Beat(".x.x | % | % | .... x... .... x..o | .x.x | % | % | .... x... ..x. x.xx"),
        Hat.Beat("x.ox x.ox x.ox x.ox"),
        OpenHat.Beat(".x.x.x.x"),
    ];

    /// <summary>Laid back, the snare on two and four, ghost notes around it.</summary>
    public static readonly Line[] CityNight =
    [
        SoftKick.Beat("x..x ..x. ..x. .... | x..x ..x. x... ..x. | x..x ..x. ..x. .... | x..x ..x. x.x. ...x"),
        Snare.Beat(".... x..o .o.. x... | % | % | .... x..o .o.. x.o. | .... x..o .o.. x... | % | % | .... x..o ..x. xoxx"),
        Hat.Beat("xoxo xoxo xoxo xoxo"),
        Shaker.Beat("oxox oxox oxox oxox"),
    ];

    /// <summary>Straight and hard, for a race.</summary>
    public static readonly Line[] Chase =
    [
        Kick.Beat("xxxx | % | % | x... x... x... x.x. | xxxx | % | % | x... x... x.x. xxxx"),
        Snare.Beat(".x.x | % | % | .... x... .... x.ox | .x.x | % | % | .... x... x.x. xxXX"),
        Hat.Beat("x.xx x.xx x.xx x.xx"),
        OpenHat.Beat(".x.x.x.x"),
        Tambourine.Beat("oxoxoxox"),
    ];

    /// <summary>Fingers and a small drum.</summary>
    public static readonly Line[] Snaps =
    [
        SoftKick.Beat("x... ..x. x... .... | x... ..x. x..x ...."),
        Snap.Beat(".x.x"),
        Shaker.Beat("oxoxoxox oxoxoxox"),
        Rim.Beat("...o ..o. ...o .... | ...o ..o. .... o.o."),
    ];

    /// <summary>A crash on the first beat of a new part.</summary>
    public static readonly Line Opening = Crash.Beat("x | . | . | . | . | . | . | .");

    /// <summary>Four bars of rising air.</summary>
    public static readonly Line Rising = Riser.Beat("x | - | - | -");
}
