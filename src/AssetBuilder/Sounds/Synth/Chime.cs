namespace GameLib.AssetBuilder.Sounds;

/// <summary>One sine that bends another: electric pianos, bells and marimbas.</summary>
public sealed record Chime : Instrument
{
    /// <summary>Pitch of the bending sine as a multiple of the heard one. Whole numbers sound like strings, others like metal.</summary>
    public float Ratio { get; init; } = 1;

    /// <summary>How far the heard sine is bent at the strike. That fades within <see cref="BrightFall"/> seconds.</summary>
    public float Bright { get; init; } = 1.5f;
    public float BrightFall { get; init; } = 0.5f;

    /// <summary>How loud a short high tone is at the strike, like the tine of an electric piano.</summary>
    public float Tine { get; init; }

    /// <summary>How far the sound sways between left and right, 0 to 1, as in a suitcase piano.</summary>
    public float Sway { get; init; }

    public Envelope Loudness { get; init; } = new(0.002f, 1.2f, 0, 0.2f);

    public override Wave Play(float pitch, float seconds)
    {
        var samples = Loudness.Over(seconds);
        var step = Step(pitch) * MathF.Tau;
        // High notes bend less, as struck metal does.
        var bright = Bright * Math.Clamp(1 - (pitch - 60) / 60, 0.2f, 1.3f);
        var fade = Envelope.Falloff(BrightFall * 2);
        var tine = Tine;
        var tineFade = Envelope.Falloff(0.12f);
        for (var i = 0; i < samples.Length; i++)
        {
            var phase = step * i;
            samples[i] *= MathF.Sin(phase + bright * MathF.Sin(phase * Ratio)) + tine * MathF.Sin(phase * 7);
            bright *= fade;
            tine *= tineFade;
        }
        return Sway > 0 ? Swaying(samples) : new Wave(samples);
    }

    private Wave Swaying(float[] samples)
    {
        const float perSecond = 4.6f;
        var left = new float[samples.Length];
        for (var i = 0; i < samples.Length; i++)
        {
            var sway = Sway * MathF.Sin(i * perSecond * MathF.Tau / SoundSource.SampleRate);
            left[i] = samples[i] * (1 - sway);
            samples[i] *= 1 + sway;
        }
        return new Wave(left, samples);
    }
}
