namespace GameLib.AssetBuilder.Sounds;

/// <summary>Something that plays one note, and its place in the mix.</summary>
public abstract record Instrument
{
    /// <summary>Loudness in the mix, in decibels.</summary>
    public float Volume { get; init; }

    /// <summary>-1 is left, 1 is right.</summary>
    public float Pan { get; init; }

    /// <summary>How much goes to the room, 0 to 1.</summary>
    public float Room { get; init; }

    /// <summary>How much goes to the echo, 0 to 1.</summary>
    public float Echo { get; init; }

    /// <summary>Octaves that the written notes are moved by.</summary>
    public int Octave { get; init; }

    /// <summary>How far drums with <see cref="Pushes"/> turn this instrument down, 0 to 1.</summary>
    public float Duck { get; init; } = 0.45f;

    /// <summary>Whether every stroke turns the other instruments down, as the kick drum does in dance music.</summary>
    public bool Pushes { get; init; }

    /// <param name="pitch">In semitones, 69 is the A of 440 Hz.</param>
    /// <param name="seconds">How long the note is held; its end rings on.</param>
    public abstract Wave Play(float pitch, float seconds);

    /// <summary>Strokes without pitch.</summary>
    public Line Beat(string bars) => new(this, Role.Beat, bars);

    /// <summary>Numbers count the tones of the chord of the moment: 1 root, 3 third, 5 fifth, 8 octave; &lt; and &gt; lead into the next root.</summary>
    public Line Bass(string bars) => new(this, Role.Bass, bars);

    /// <summary>Each stroke plays the whole chord of the moment.</summary>
    public Line Chords(string bars) => new(this, Role.Chords, bars);

    /// <summary>Numbers pick single keys of the chord, from below.</summary>
    public Line Arpeggio(string bars) => new(this, Role.Arpeggio, bars);

    /// <summary>Numbers are steps of the song's scale.</summary>
    public Line Melody(string bars) => new(this, Role.Melody, bars);

    protected static float Hertz(float pitch) => 440 * MathF.Pow(2, (pitch - 69) / 12);

    /// <summary>How many periods of a pitch pass in one sample.</summary>
    protected static float Step(float pitch) => Hertz(pitch) / SoundSource.SampleRate;
}
