/*
 * Holds ready-made settings of the synthesizers Analog, Chime and Pluck, one shared instance for
 * each instrument. Songs import the class statically, turn an instrument into a Line with calls
 * such as Bass, Chords, Melody or Arpeggio, and hand the lines to their sections. A value edited
 * here is therefore heard in every song that uses the instrument, unless the song's copy sets that
 * value itself. Volume, Pan, Room and Duck balance the instruments against each other, so a change
 * to one of them has to be judged in the full mix.
 */
namespace GameLib.AssetBuilder.Sounds;

/// <summary>The instruments of all songs. A song changes their volume or sound in a copy, made by <c>with</c>.</summary>
public static class Band
{
    /// <summary>
    /// The mildest of the three basses: a triangle wave with the least Sub. It suits quiet parts,
    /// such as the section of FloorShaker where the Choir sings.
    /// </summary>
    public static readonly Analog RoundBass = new()
    {
        Shape = Shape.Triangle,
        Sub = 0.35f,
        Cutoff = 1500,
        Bite = 1.2f,
        BiteFall = 0.12f,
        Loudness = new(0.004f, 0.5f, 0.75f, 0.05f),
        Volume = -8,
        Duck = 0.5f,
    };

    public static readonly Analog FunkBass = new()
    {
        Sub = 0.5f,
        Cutoff = 700,
        Bite = 2.4f,
        BiteFall = 0.14f,
        Resonance = 0.35f,
        Loudness = new(0.003f, 0.4f, 0.7f, 0.04f),
        Volume = -6,
        Duck = 0.5f,
    };

    /// <summary>
    /// Has the most Sub, Volume and Duck of the three basses. As the loudest it also has to yield
    /// the most when a kick strikes.
    /// </summary>
    public static readonly Analog GrowlBass = new()
    {
        Voices = 3,
        Detune = 16,
        Sub = 0.7f,
        Cutoff = 900,
        Bite = 1.8f,
        BiteFall = 0.22f,
        Resonance = 0.4f,
        Loudness = new(0.003f, 0.4f, 0.8f, 0.05f),
        Volume = -5,
        Duck = 0.6f,
    };

    public static readonly Chime ElectricPiano = new()
    {
        Ratio = 1,
        Bright = 1.4f,
        Sway = 0.45f,
        BrightFall = 0.6f,
        Tine = 0.12f,
        Loudness = new(0.002f, 2.4f, 0.15f, 0.25f),
        Volume = -17,
        Room = 0.3f,
        Duck = 0.4f,
    };

    /// <summary>
    /// The third value of Loudness is 0, so a note dies away within about half a second even if the
    /// pattern holds it. Write moving figures for it, not long notes.
    /// </summary>
    public static readonly Chime Marimba = new()
    {
        Ratio = 4,
        Bright = 0.7f,
        BrightFall = 0.05f,
        Loudness = new(0.001f, 0.45f, 0, 0.2f),
        Volume = -10,
        Pan = 0.2f,
        Room = 0.3f,
        Echo = 0.12f,
        Duck = 0.2f,
    };

    /// <summary>
    /// Octave = 1 sets it above the written notes. MirrorBall relies on that when Lead and Bell
    /// play the same Hook together.
    /// </summary>
    public static readonly Chime Bell = new()
    {
        Ratio = 3.5f,
        Bright = 1.2f,
        BrightFall = 0.4f,
        Loudness = new(0.001f, 1.3f, 0, 0.5f),
        Volume = -15,
        Pan = 0.25f,
        Room = 0.45f,
        Echo = 0.3f,
        Octave = 1,
        Duck = 0.3f,
    };

    public static readonly Pluck Guitar = new()
    {
        Octave = 1,
        RingSeconds = 0.9f,
        Bright = 0.75f,
        Volume = -13,
        Pan = 0.45f,
        Room = 0.15f,
        Duck = 0.2f,
    };

    /// <summary>
    /// Takes 0.35 seconds to swell and 0.7 to fade, so it needs long chords, such as one "x" for a
    /// whole bar. Quick strokes would end before they are heard in full.
    /// </summary>
    public static readonly Analog Pad = new()
    {
        Voices = 5,
        Detune = 16,
        Cutoff = 1500,
        Resonance = 0,
        Loudness = new(0.35f, 1, 0.9f, 0.7f),
        Volume = -18,
        Room = 0.5f,
        Duck = 0.65f,
    };

    /// <summary>
    /// Has to stay above Choir, which copies it: static fields are initialised from top to bottom,
    /// and a copy of a field that is still null would throw. Values that Choir does not set, such
    /// as Voices, Detune and Duck, follow a change made here.
    /// </summary>
    public static readonly Analog Strings = new()
    {
        Voices = 5,
        Detune = 18,
        Cutoff = 3800,
        Resonance = 0,
        Vibrato = 10,
        Loudness = new(0.06f, 1, 0.85f, 0.25f),
        Volume = -11,
        Room = 0.5f,
        Octave = 1,
        Duck = 0.45f,
    };

    /// <summary>Many voices that sing without words.</summary>
    public static readonly Analog Choir = Strings with
    {
        Cutoff = 2200,
        Resonance = 0.3f,
        Vibrato = 16,
        Slide = -0.5f,
        SlideSeconds = 0.07f,
        Volume = -9,
        Octave = 0,
        Room = 0.6f,
    };

    public static readonly Analog Brass = new()
    {
        Voices = 3,
        Detune = 12,
        Cutoff = 1300,
        Bite = 1.7f,
        BiteRise = 0.035f,
        BiteFall = 0.5f,
        Slide = -0.4f,
        SlideSeconds = 0.04f,
        Loudness = new(0.012f, 0.5f, 0.7f, 0.1f),
        Volume = -13.5f,
        Room = 0.25f,
        Duck = 0.35f,
    };

    public static readonly Analog Stabs = new()
    {
        Voices = 5,
        Detune = 22,
        Cutoff = 2800,
        Bite = 1.3f,
        BiteFall = 0.3f,
        Loudness = new(0.003f, 0.5f, 0.5f, 0.12f),
        Volume = -10,
        Room = 0.3f,
        Duck = 0.6f,
    };

    public static readonly Analog Lead = new()
    {
        Voices = 3,
        Detune = 10,
        Cutoff = 4200,
        Bite = 0.8f,
        Vibrato = 14,
        Slide = -0.6f,
        SlideSeconds = 0.03f,
        Loudness = new(0.006f, 0.5f, 0.75f, 0.12f),
        Volume = -8,
        Room = 0.3f,
        Echo = 0.28f,
        Duck = 0.25f,
    };

    public static readonly Analog Whistle = new()
    {
        Shape = Shape.Triangle,
        Cutoff = 3500,
        Vibrato = 18,
        Slide = -1,
        SlideSeconds = 0.05f,
        Loudness = new(0.015f, 0.5f, 0.8f, 0.12f),
        Volume = -14.5f,
        Room = 0.4f,
        Echo = 0.3f,
        Duck = 0.2f,
    };

    /// <summary>
    /// Pan = -0.3 puts it on the other side from Marimba at 0.2, so that the two stay apart in
    /// FittingRoom, where they play the same tune.
    /// </summary>
    public static readonly Analog Chip = new()
    {
        Shape = Shape.Pulse,
        PulseWidth = 0.25f,
        Cutoff = 5000,
        Loudness = new(0.002f, 0.18f, 0.25f, 0.06f),
        Volume = -16,
        Pan = -0.3f,
        Room = 0.2f,
        Echo = 0.3f,
        Duck = 0.4f,
    };
}
