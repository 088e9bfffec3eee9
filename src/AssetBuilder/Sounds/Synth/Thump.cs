namespace GameLib.AssetBuilder.Sounds;

/// <summary>A sine that drops fast to its pitch: kick drums, toms, the weight of a blow.</summary>
public sealed record Thump : Instrument
{
    /// <summary>By how many octaves the sine drops, within <see cref="DropTime"/> seconds.</summary>
    public float Drop { get; init; } = 2;
    public float DropTime { get; init; } = 0.05f;

    public float RingSeconds { get; init; } = 0.35f;

    /// <summary>Level of the beater's click.</summary>
    public float Click { get; init; } = 0.2f;

    /// <summary>0 is a pure sine; more adds warmth that small speakers can play.</summary>
    public float Drive { get; init; } = 1;

    public override Wave Play(float pitch, float seconds)
    {
        var samples = new Envelope(0.0007f, RingSeconds, 0, 0.02f).Over(RingSeconds);
        var noise = new Noise(7);
        var tone = new Oscillator(Shape.Sine, 0);
        var click = Click;
        for (var i = 0; i < samples.Length; i++)
        {
            var time = i / (float)SoundSource.SampleRate;
            var sample = tone.Next(Step(pitch + 12 * Drop * MathF.Exp(-3 * time / DropTime)));
            samples[i] *= MathF.Tanh(sample * (1 + Drive)) + click * noise.Next();
            click *= 0.985f;
        }
        return new Wave(samples);
    }
}
