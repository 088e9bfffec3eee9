namespace GameLib.AssetBuilder.Sounds;

/// <summary>A struck thing that rings in several tones at once: glass, wood, metal, porcelain.</summary>
public sealed record Struck : Instrument
{
    /// <summary>The tones as multiples of the lowest one.</summary>
    public required float[] Tones { get; init; }

    /// <summary>How long the lowest tone rings; higher ones fade sooner.</summary>
    public float RingSeconds { get; init; } = 0.4f;

    /// <summary>How loud each tone is against the one below it.</summary>
    public float Bright { get; init; } = 0.7f;

    public override Wave Play(float pitch, float seconds)
    {
        var samples = new float[(int)(RingSeconds * SoundSource.SampleRate)];
        var level = 0.6f;
        foreach (var tone in Tones)
        {
            var step = Step(pitch) * tone;
            if (step > 0.45f)
                break;
            var fade = Envelope.Falloff(RingSeconds / MathF.Sqrt(tone));
            var now = level;
            for (var i = 0; i < samples.Length; i++)
            {
                samples[i] += now * MathF.Sin(step * MathF.Tau * i);
                now *= fade;
            }
            level *= Bright;
        }
        return new Wave(samples);
    }
}
