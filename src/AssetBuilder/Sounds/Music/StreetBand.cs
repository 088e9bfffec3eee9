namespace GameLib.AssetBuilder.Sounds;

/// <summary>The second band. It shares no instrument with the first, so that a song in its hands sounds like another record.</summary>
public static class StreetBand
{
    /// <summary>Round below and rough at the edge.</summary>
    public static readonly Analog RubberBass = new()
    {
        Shape = Shape.Pulse,
        PulseWidth = 0.45f,
        Sub = 0.8f,
        Cutoff = 420,
        Bite = 1.6f,
        BiteFall = 0.09f,
        Resonance = 0.55f,
        Slide = -2,
        SlideSeconds = 0.03f,
        Loudness = new(0.003f, 0.5f, 0.8f, 0.05f),
        Volume = -12,
        Duck = 0.45f,
    };

    /// <summary>Pipes and a leaking bellows: it holds a chord as long as the finger does.</summary>
    public static readonly Chime Organ = new()
    {
        Ratio = 2,
        Bright = 0.9f,
        BrightFall = 30,
        Sway = 0.3f,
        Tine = 0.08f,
        Loudness = new(0.006f, 1, 0.95f, 0.06f),
        Volume = -23,
        Room = 0.25f,
        Duck = 0.35f,
    };

    /// <summary>Short strings under hard keys.</summary>
    public static readonly Pluck Clavinet = new()
    {
        RingSeconds = 0.55f,
        Bright = 1,
        Volume = -14,
        Pan = -0.35f,
        Room = 0.1f,
        Duck = 0.2f,
    };

    public static readonly Chime SteelPan = new()
    {
        Ratio = 2.01f,
        Bright = 1.5f,
        BrightFall = 0.14f,
        Tine = 0.1f,
        Loudness = new(0.002f, 0.7f, 0, 0.25f),
        Volume = -11,
        Pan = 0.15f,
        Room = 0.35f,
        Echo = 0.15f,
        Duck = 0.2f,
    };

    public static readonly Analog Reed = new()
    {
        Shape = Shape.Pulse,
        PulseWidth = 0.3f,
        Cutoff = 2100,
        Bite = 0.7f,
        BiteRise = 0.05f,
        BiteFall = 0.4f,
        Vibrato = 20,
        Slide = -0.8f,
        SlideSeconds = 0.05f,
        Loudness = new(0.03f, 0.6f, 0.8f, 0.1f),
        Volume = -16,
        Room = 0.35f,
        Echo = 0.2f,
        Duck = 0.25f,
    };

    /// <summary>Many soft horns from the other side of the square.</summary>
    public static readonly Analog FarHorns = new()
    {
        Shape = Shape.Triangle,
        Voices = 4,
        Detune = 14,
        Cutoff = 1700,
        Loudness = new(0.08f, 1, 0.85f, 0.3f),
        Volume = -9,
        Room = 0.6f,
        Duck = 0.45f,
    };

    /// <summary>Many soft horns, quietly behind everything else.</summary>
    public static readonly Analog HornPad = FarHorns with { Volume = -18 };
}
