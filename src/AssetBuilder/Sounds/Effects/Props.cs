/*
 * Defines the palette of instruments from which the effects are built. Each field is one shared
 * instance that Effect.Hit stores and Render later plays at the pitch of the note, so changing a
 * value here changes every effect that uses it. Struck, Chime, Thump, Gust and Analog are the
 * kinds of sound source, and a few instruments are borrowed from Band.
 */
namespace GameLib.AssetBuilder.Sounds;

/// <summary>The components of the sound effects: materials, air, weight and light.</summary>
public static class Props
{
    /// <summary>
    /// The five struck materials differ in their Tones and in how long they ring, from 0.11 seconds
    /// for Wood to 0.55 for Coin.
    /// </summary>
    public static readonly Instrument Glass = new Struck { Tones = [1, 2.32f, 4.25f, 6.63f, 9.4f], RingSeconds = 0.4f, Bright = 0.75f, Volume = -6, Room = 0.25f };
    public static readonly Instrument Wood = new Struck { Tones = [1, 2.57f, 4.95f, 7.1f], RingSeconds = 0.11f, Bright = 0.6f, Volume = -2, Room = 0.12f };
    /// <summary>
    /// Has the most Tones and the highest Bright of the struck materials, and the lowest Volume.
    /// </summary>
    public static readonly Instrument Iron = new Struck { Tones = [1, 1.47f, 2.09f, 2.56f, 3.39f, 4.1f], RingSeconds = 0.28f, Bright = 0.9f, Volume = -9, Room = 0.2f };
    public static readonly Instrument Cup = new Struck { Tones = [1, 2.71f, 5.15f, 8.43f], RingSeconds = 0.22f, Bright = 0.65f, Volume = -5, Room = 0.2f };
    public static readonly Instrument Coin = new Struck { Tones = [1, 2.76f, 5.4f], RingSeconds = 0.55f, Bright = 0.55f, Volume = -7, Room = 0.3f };

    /// <summary>A sound like a drop, which jumps up to its pitch.</summary>
    public static readonly Instrument Pop = new Analog { Shape = Shape.Sine, Slide = -16, SlideSeconds = 0.06f, Cutoff = 6000, Loudness = new(0.001f, 0.12f, 0, 0.03f), Volume = -3 };

    /// <summary>A sound like a drop, which falls to its pitch.</summary>
    public static readonly Instrument Drop = new Analog { Shape = Shape.Triangle, Slide = 12, SlideSeconds = 0.1f, Cutoff = 2500, Loudness = new(0.001f, 0.2f, 0, 0.04f), Volume = -3 };

    /// <summary>
    /// The plain melody voice: unlike Light and Spark it has no Echo, so quick runs stay clear.
    /// </summary>
    public static readonly Instrument Mallet = new Chime { Ratio = 4, Bright = 0.8f, BrightFall = 0.05f, Loudness = new(0.001f, 0.5f, 0, 0.3f), Volume = -4, Room = 0.22f };
    /// <summary>
    /// Its Volume is the lowest of the three chimes, which is why some effects raise it, as
    /// Bombs.Star does by 4 decibels.
    /// </summary>
    public static readonly Instrument Light = new Chime { Ratio = 3.5f, Bright = 1.4f, BrightFall = 0.3f, Loudness = new(0.001f, 0.9f, 0, 0.6f), Volume = -10, Room = 0.45f, Echo = 0.25f };
    public static readonly Instrument Spark = new Chime { Ratio = 2, Bright = 0.6f, BrightFall = 0.05f, Loudness = new(0.001f, 0.25f, 0, 0.2f), Volume = -8, Room = 0.5f, Echo = 0.3f };

    /// <summary>
    /// Boom and Punch are often layered: Boom rings for 0.6 seconds and gives the weight, Punch for
    /// 0.18 and gives the knock.
    /// </summary>
    public static readonly Instrument Boom = new Thump { Drop = 1.6f, DropTime = 0.1f, RingSeconds = 0.6f, Click = 0.15f, Drive = 2.5f, Volume = -2, Room = 0.12f };
    public static readonly Instrument Punch = new Thump { Drop = 1.4f, DropTime = 0.04f, RingSeconds = 0.18f, Click = 0.25f, Drive = 2, Volume = -1, Room = 0.1f };
    /// <summary>
    /// Goes down from 3200 to 350 for the body of an explosion; Crack stays higher and is much
    /// shorter, for things that snap.
    /// </summary>
    public static readonly Instrument Blast = new Gust { From = 3200, To = 350, Loudness = new(0.001f, 0.5f, 0, 0.08f), Volume = -4, Room = 0.3f };
    public static readonly Instrument Crack = new Gust { From = 5500, To = 2800, Loudness = new(0.0005f, 0.06f, 0, 0.02f), Volume = -9, Room = 0.15f };

    /// <summary>A click that is added to low sounds, since small speakers play little else of them.</summary>
    public static readonly Instrument Click = new Gust { From = 4200, To = 2600, Loudness = new(0.0005f, 0.025f, 0, 0.01f), Volume = -5 };

    public static readonly Instrument Puff = new Gust { From = 900, To = 500, Loudness = new(0.001f, 0.09f, 0, 0.03f), Volume = -4 };

    /// <summary>
    /// Swish and Whoosh go upwards, with To above From, unlike the other gusts. Whoosh is the
    /// longer one and starts more slowly.
    /// </summary>
    public static readonly Instrument Swish = new Gust { From = 1400, To = 4200, Narrow = 0.35f, Loudness = new(0.004f, 0.16f, 0, 0.05f), Volume = -9 };
    public static readonly Instrument Whoosh = new Gust { From = 500, To = 3600, Narrow = 0.4f, Loudness = new(0.09f, 0.3f, 0.2f, 0.15f), Volume = -8, Room = 0.25f };
    /// <summary>
    /// A positive Slide starts above the note and falls to it, as in Drop.
    /// </summary>
    public static readonly Instrument Zap = new Analog
    {
        Voices = 3,
        Detune = 30,
        Slide = 24,
        SlideSeconds = 0.2f,
        Cutoff = 3500,
        Bite = 1.5f,
        Loudness = new(0.001f, 0.35f, 0, 0.06f),
        Volume = -8,
        Room = 0.3f,
        Echo = 0.15f
    };
    /// <summary>
    /// A negative Slide starts below the note and climbs to it, as in Pop, but over 0.3 seconds.
    /// The effects choose its length with held, from 0.15 for the yoyo to 0.9 for the double
    /// rainbow.
    /// </summary>
    public static readonly Instrument Lift = new Analog
    {
        Voices = 3,
        Detune = 18,
        Slide = -24,
        SlideSeconds = 0.3f,
        Cutoff = 2600,
        Loudness = new(0.01f, 0.5f, 0.5f, 0.15f),
        Volume = -10,
        Room = 0.35f,
        Echo = 0.15f
    };

    /// <summary>A low reed that means "wrong", but friendly.</summary>
    public static readonly Instrument Reed = new Analog
    {
        Shape = Shape.Pulse,
        PulseWidth = 0.4f,
        Cutoff = 900,
        Slide = 1,
        SlideSeconds = 0.08f,
        Loudness = new(0.004f, 0.3f, 0.6f, 0.06f),
        Volume = -8,
        Room = 0.15f
    };

    /// <summary>
    /// The copy made by "with" leaves Band.Brass as it is, but values not named here still follow
    /// it.
    /// </summary>
    public static readonly Instrument Horns = Band.Brass with { Volume = -8, Room = 0.4f };
    /// <summary>
    /// The same instance as in Band, so a change there is heard in the effects too.
    /// </summary>
    public static readonly Instrument Choir = Band.Choir;
    public static readonly Instrument Piano = Band.ElectricPiano with { Volume = -9, Room = 0.35f };
}
