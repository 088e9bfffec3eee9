namespace GameLib.AssetBuilder.Sounds;

/// <summary>A short sound put together from struck notes. All of them keep to C D E G A, so that any two fit each other and the puzzle's music.</summary>
/// <param name="loudness">How loud its strongest moment seems, in LUFS; music plays at -16.</param>
public sealed class Effect(string name, float loudness)
{
    private const double Longest = 4.5;
    private const float Hall = 1.1f;
    private const float EchoTime = 0.19f;
    private const float Inaudible = 0.0015f;

    private readonly List<(Instrument Instrument, float Pitch, float At, float Held, float Decibels)> hits = [];

    public string Name => name;

    /// <summary>Plays the notes ("C5 E5 G5") one after the other, or as a chord if there is no time between them.</summary>
    public Effect Hit(Instrument instrument, string notes, float at = 0, float every = 0, float held = 0.1f, float decibels = 0)
    {
        foreach (var note in notes.Split(' '))
        {
            hits.Add((instrument, Pitch.Parse(note), at, held, decibels));
            at += every;
        }
        return this;
    }

    /// <summary>Plays some of the notes at random over a time, dense and loud at first.</summary>
    public Effect Scatter(Instrument instrument, string notes, int count, float over, float at = 0, float decibels = 0)
    {
        var noise = new Noise((uint)(hits.Count + count));
        var pitches = notes.Split(' ').Select(Pitch.Parse).ToArray();
        for (var i = 0; i < count; i++)
        {
            var part = (i + noise.Between(0, 0.9f)) / count;
            var pitch = pitches[(int)noise.Between(0, pitches.Length - 0.01f)];
            hits.Add((instrument, pitch, at + over * part * part, 0.05f, decibels - 12 * part));
        }
        return this;
    }

    /// <summary>The finished wave, mono.</summary>
    public float[] Render()
    {
        var mix = new Mix(Longest, loops: false);
        foreach (var (instrument, pitch, at, held, decibels) in hits)
            mix.Add(instrument.Play(pitch + 12 * instrument.Octave, held), instrument, at, decibels);

        var stereo = mix.Finish(Hall, EchoTime);
        var samples = new float[stereo.Length / 2];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (stereo[2 * i] + stereo[2 * i + 1]) / 2;

        Level.Bring(samples, 1, loudness, Level.OfPeak);
        return Trim(samples);
    }

    private static float[] Trim(float[] samples)
    {
        const int fade = 400;
        var end = samples.Length;
        while (end > fade && Math.Abs(samples[end - 1]) < Inaudible)
            end--;
        for (var i = 0; i < fade; i++)
            samples[end - 1 - i] *= i / (float)fade;
        return samples[..end];
    }
}
