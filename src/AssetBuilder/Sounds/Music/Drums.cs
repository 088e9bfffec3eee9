/*
 * Builds the drums from three kinds of sound: Thump for skins, Struck for ringing tones and Gust
 * for noise. A beat pattern names no pitches, so a single Thump or Struck gets a fixed one through
 * At, while a Kit layers several sounds, each with its own pitch and delay. Songs and Grooves turn
 * the results into lines with Beat. The two kicks are the drums that set Pushes, and their own
 * Duck is 0 so that they do not give way themselves.
 */
namespace GameLib.AssetBuilder.Sounds;

/// <summary>The drum kit of all songs.</summary>
public static class Drums
{
    public static readonly Instrument Kick =
        new Thump { Drop = 2.2f, DropTime = 0.045f, RingSeconds = 0.32f, Click = 0.12f, Volume = -2, Pushes = true, Duck = 0 }.At(34);

    /// <summary>Short and round, for slower songs.</summary>
    public static readonly Instrument SoftKick =
        new Thump { Drop = 1.7f, DropTime = 0.035f, RingSeconds = 0.22f, Click = 0.05f, Drive = 0.5f, Volume = -1, Pushes = true, Duck = 0 }.At(35);

    /// <summary>
    /// Two layers that start together: a thump of 0.13 seconds for the body and a longer gust of
    /// 0.24 for the rattle. Volume of the Kit moves both, while the gust's own Volume sets the
    /// balance between them.
    /// </summary>
    public static readonly Instrument Snare = new Kit(
        (new Thump { Drop = 0.5f, DropTime = 0.02f, RingSeconds = 0.13f, Click = 0.2f }, 55, 0),
        (new Gust { From = 4200, To = 2600, Loudness = new(0.001f, 0.24f, 0, 0.05f), Volume = -1 }, 1, 0))
    { Volume = -7, Room = 0.22f, Duck = 0 };

    /// <summary>
    /// Several hands that do not quite meet: three gusts of 0.02 seconds start at 0, 0.011 and
    /// 0.021, and the last, at 0.031, rings for 0.22 and forms the tail. With equal delays they
    /// would melt into one hit.
    /// </summary>
    public static readonly Instrument Clap = new Kit(
        (Palm(0.02f), 1, 0), (Palm(0.02f), 2, 0.011f), (Palm(0.02f), 3, 0.021f), (Palm(0.22f), 4, 0.031f))
    { Volume = -3, Room = 0.3f, Duck = 0 };

    public static readonly Instrument Snap = new Kit(
        (new Gust { From = 2600, To = 2100, Narrow = 0.75f, Loudness = new(0.001f, 0.08f, 0, 0.02f) }, 1, 0),
        (new Gust { From = 5200, To = 4200, Narrow = 0.4f, Loudness = new(0.001f, 0.05f, 0, 0.02f), Volume = -4 }, 2, 0))
    { Volume = -2, Room = 0.35f, Duck = 0 };

    public static readonly Instrument Rim =
        new Struck { Tones = [1, 2.71f, 4.2f], RingSeconds = 0.06f, Volume = -8, Pan = -0.2f, Room = 0.2f, Duck = 0 }.At(79);

    public static readonly Instrument Hat =
        new Gust { From = 8800, To = 8000, Loudness = new(0.0005f, 0.055f, 0, 0.01f), Volume = -14, Pan = 0.15f, Duck = 0.2f };

    /// <summary>
    /// Shares its Pan with Hat, so that both seem to be one cymbal. The main difference is the
    /// length, 0.26 seconds against 0.055.
    /// </summary>
    public static readonly Instrument OpenHat =
        new Gust { From = 7800, To = 7000, Loudness = new(0.0005f, 0.26f, 0, 0.03f), Volume = -17, Pan = 0.15f, Duck = 0.3f };

    public static readonly Instrument Shaker =
        new Gust { From = 6200, To = 7400, Narrow = 0.3f, Loudness = new(0.018f, 0.07f, 0, 0.02f), Volume = -17, Pan = -0.35f, Duck = 0.2f };

    public static readonly Instrument Tambourine = new Kit(
        (new Struck { Tones = [1, 1.31f, 1.63f, 2.07f], RingSeconds = 0.16f, Bright = 0.9f, Volume = -9 }, 113, 0),
        (new Gust { From = 9000, To = 8000, Loudness = new(0.002f, 0.12f, 0, 0.02f) }, 3, 0))
    { Volume = -18, Pan = -0.4f, Duck = 0.2f };

    public static readonly Instrument Conga =
        new Thump { Drop = 0.25f, DropTime = 0.03f, RingSeconds = 0.2f, Click = 0.08f, Drive = 0.2f, Volume = -9, Pan = 0.4f, Room = 0.2f, Duck = 0.1f }.At(56);

    public static readonly Instrument Tom =
        new Thump { Drop = 0.6f, DropTime = 0.05f, RingSeconds = 0.35f, Click = 0.1f, Volume = -10, Pan = -0.15f, Room = 0.25f, Duck = 0 }.At(45);

    /// <summary>
    /// Rings for 1.9 seconds, which is nearly one bar at 122 beats a minute (4 * 60 / 122 = 1.97).
    /// </summary>
    public static readonly Instrument Crash =
        new Gust { From = 7500, To = 5200, Loudness = new(0.001f, 1.9f, 0, 0.1f), Volume = -21, Pan = -0.1f, Room = 0.3f, Duck = 0.3f };

    /// <summary>A rising rush of air that leads into the next section.</summary>
    public static readonly Instrument Riser =
        new Gust { From = 500, To = 9000, Narrow = 0.35f, Loudness = new(7, 1, 1, 0.04f), Volume = -24, Room = 0.4f };

    /// <summary>
    /// The argument becomes the second value of Loudness, the time in which the gust dies away. The
    /// rest is equal for all hands of the Clap.
    /// </summary>
    private static Gust Palm(float seconds) =>
        new() { From = 1500, To = 1250, Narrow = 0.3f, Loudness = new(0.0005f, seconds, 0, 0.01f) };

    /// <summary>The instrument struck at one fixed pitch, with the same place in the mix.</summary>
    internal static Kit At(this Instrument drum, float pitch) => new((drum with { Volume = 0 }, pitch, 0))
    {
        // The copy inside the Kit has Volume 0, so the level counts once and not twice. It also
        // lets a song set the level of the finished drum: LuckyWheel's copy of SoftKick with
        // Volume = -7 replaces the -1 given here. A mix setting that is not listed stays on the
        // inner drum only.
        Volume = drum.Volume,
        Pan = drum.Pan,
        Room = drum.Room,
        Duck = drum.Duck,
        Pushes = drum.Pushes,
    };
}
