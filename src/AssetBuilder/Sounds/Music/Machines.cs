namespace GameLib.AssetBuilder.Sounds;

/// <summary>The second drum kit: small grey boxes instead of skins and wood.</summary>
public static class Machines
{
    /// <summary>Deep and long, nearly a bass.</summary>
    public static readonly Instrument LongKick =
        new Thump { Drop = 1.3f, DropTime = 0.07f, RingSeconds = 0.6f, Click = 0.7f, Drive = 1.8f, Volume = -3, Pushes = true, Duck = 0 }.At(29);

    public static readonly Instrument DrySnare = new Kit(
        (new Thump { Drop = 0.25f, DropTime = 0.015f, RingSeconds = 0.09f, Click = 0.1f, Drive = 0.4f }, 57, 0),
        (new Gust { From = 7200, To = 5600, Loudness = new(0.0005f, 0.15f, 0, 0.02f) }, 1, 0))
    { Volume = -7, Room = 0.08f, Duck = 0 };

    public static readonly Instrument Tick =
        new Struck { Tones = [1, 1.34f, 1.79f, 2.41f], RingSeconds = 0.05f, Bright = 0.95f, Volume = -12, Pan = 0.2f, Duck = 0.1f }.At(116);

    public static readonly Instrument Tin =
        new Struck { Tones = [1, 1.34f, 1.79f, 2.41f], RingSeconds = 0.28f, Bright = 0.95f, Volume = -17, Pan = 0.2f, Duck = 0.2f }.At(115);

    public static readonly Instrument Cowbell =
        new Struck { Tones = [1, 1.48f, 2.1f], RingSeconds = 0.16f, Bright = 0.8f, Volume = -14, Pan = -0.3f, Room = 0.15f, Duck = 0.1f }.At(78);

    /// <summary>A small drum with a tuned skin, struck by fingers.</summary>
    public static readonly Instrument Bongo =
        new Thump { Drop = 0.3f, DropTime = 0.02f, RingSeconds = 0.12f, Click = 0.15f, Drive = 0.2f, Volume = -7, Pan = 0.35f, Room = 0.15f, Duck = 0.1f }.At(67);

    /// <summary>The kick skips beats and the snare keeps them: for practised dancers.</summary>
    public static readonly Line[] TwoStep =
    [
        LongKick.Beat("x... .... ..x. .... | x... ..x. ..x. .... | x... .... ..x. .... | x..x .... ..x. ..x."),
        DrySnare.Beat(".... x... .... x..o | .... x... .o.. x..."),
        Tick.Beat("..x. x.xo ..x. xoxx | ..x. x.xo x.x. xoxo"),
        Tin.Beat("..x. ..x. ..x. ..x."),
    ];

    /// <summary>The kick runs ahead of the beats, and the snare answers between them.</summary>
    public static readonly Line[] Broken =
    [
        LongKick.Beat("x.x. .... ..xx .... | x.x. .... ..x. .... | x.x. .... ..xx .... | x.x. ..x. ..x. ...."),
        DrySnare.Beat(".... x..o .o.. x..o | .... x..o .o.. x... | .... x..o .o.. x..o | .... x..o .o.o ..xx"),
        Tick.Beat("x.xo x.x. x.xo x.xx"),
        Tin.Beat(".... ..x. .... ..x."),
        Bongo.Beat("...x ..o. .x.. .... | ...x ..o. .x.. o.x."),
    ];

    /// <summary>Three against four, from warmer streets.</summary>
    public static readonly Line[] Carnival =
    [
        LongKick.Beat("x... x... x... x... | % | % | x... x... x... x.x."),
        DrySnare.Beat("...x ..x. ...x ..x. | % | % | ...x ..x. ..xx x.xx"),
        Tick.Beat("x.xo x.xo x.xo x.xo"),
        Bongo.Beat("..x. .xo. ..x. xo.x | ..x. .xo. .ox. xoxx"),
        Cowbell.Beat("x... ..x. x... x..."),
    ];
}
