namespace GameLib.AssetBuilder.Sounds;

/// <summary>Noise in a band that moves from one place to another: whooshes, bursts, hats and breath.</summary>
public sealed record Gust : Instrument
{
    /// <summary>The middle of the band in hertz at the start; <see cref="To"/> is that at the end.</summary>
    public float From { get; init; } = 2000;
    public float To { get; init; } = 2000;

    /// <summary>0 is broad, 1 whistles.</summary>
    public float Narrow { get; init; }

    public Envelope Loudness { get; init; } = new(0.001f, 0.2f, 0, 0.05f);

    public override Wave Play(float pitch, float seconds)
    {
        var samples = Loudness.Over(seconds);
        var noise = new Noise((uint)(From + To + pitch));
        var (first, second) = (new Filter(), new Filter());
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % 16 == 0)
            {
                var hertz = From * MathF.Pow(To / From, i / (float)samples.Length);
                first.Tune(hertz, Narrow);
                second.Tune(hertz, Narrow);
            }
            samples[i] *= 2.5f * second.Band(first.Band(noise.Next()));
        }
        return new Wave(samples);
    }
}
