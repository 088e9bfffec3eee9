namespace GameLib.AssetBuilder.Sounds;

/// <summary>Detuned oscillators through a low-pass filter: basses, pads, brass, strings and leads.</summary>
public sealed record Analog : Instrument
{
    private const int FilterEvery = 16;

    public Shape Shape { get; init; } = Shape.Saw;
    public float PulseWidth { get; init; } = 0.5f;

    /// <summary>Oscillators side by side, spread over <see cref="Detune"/> cents and from left to right.</summary>
    public int Voices { get; init; } = 1;
    public float Detune { get; init; } = 12;

    /// <summary>Level of a sine one octave lower.</summary>
    public float Sub { get; init; }

    public Envelope Loudness { get; init; } = new(0.005f, 0.3f, 0.7f, 0.15f);

    /// <summary>Corner of the filter in hertz at middle C; it follows the pitch by half.</summary>
    public float Cutoff { get; init; } = 4000;
    public float Resonance { get; init; } = 0.15f;

    /// <summary>By how many octaves a struck note opens the filter. That takes <see cref="BiteRise"/> seconds, and <see cref="BiteFall"/> to close.</summary>
    public float Bite { get; init; }
    public float BiteRise { get; init; } = 0.002f;
    public float BiteFall { get; init; } = 0.25f;

    /// <summary>Semitones from which a note slides to its pitch within <see cref="SlideSeconds"/> seconds.</summary>
    public float Slide { get; init; }
    public float SlideSeconds { get; init; } = 0.06f;

    /// <summary>Depth in cents of the vibrato that sets in on long notes.</summary>
    public float Vibrato { get; init; }

    public override Wave Play(float pitch, float seconds)
    {
        var levels = Loudness.Over(seconds);
        var left = new float[levels.Length];
        var right = Voices > 1 ? new float[levels.Length] : left;
        var bends = Bends(levels.Length);
        for (var v = 0; v < Voices; v++)
        {
            var place = Voices == 1 ? 0 : 2f * v / (Voices - 1) - 1;
            var oscillator = new Oscillator(Shape, v * 0.381f, PulseWidth);
            var step = Step(pitch + place * Detune / 200);
            var toLeft = (1 - place * 0.8f) / Voices;
            var toRight = (1 + place * 0.8f) / Voices;
            for (var i = 0; i < levels.Length; i++)
            {
                var sample = oscillator.Next(step * bends[i / FilterEvery]);
                left[i] += sample * toLeft;
                if (Voices > 1)
                    right[i] += sample * toRight;
            }
        }

        Shade(left, levels, pitch);
        if (Voices > 1)
            Shade(right, levels, pitch);
        return new Wave(left, right);
    }

    private float[] Bends(int samples)
    {
        var bends = new float[samples / FilterEvery + 1];
        for (var i = 0; i < bends.Length; i++)
        {
            var time = i * FilterEvery / (float)SoundSource.SampleRate;
            var slide = Slide * MathF.Exp(-4 * time / SlideSeconds);
            var vibrato = Vibrato / 100 * Math.Clamp((time - 0.2f) * 4, 0, 1) * MathF.Sin(time * 5.5f * MathF.Tau);
            bends[i] = MathF.Pow(2, (slide + vibrato) / 12);
        }
        return bends;
    }

    private void Shade(float[] samples, float[] levels, float pitch)
    {
        var filter = new Filter();
        var sub = new Oscillator(Shape.Sine, 0);
        var step = Step(pitch - 12);
        var corner = Cutoff * MathF.Pow(2, (pitch - 60) / 24);
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % FilterEvery == 0)
            {
                var time = i / (float)SoundSource.SampleRate;
                var bite = Bite * Math.Min(1, time / BiteRise) * MathF.Exp(-3 * Math.Max(0, time - BiteRise) / BiteFall);
                filter.Tune(corner * MathF.Pow(2, bite), Resonance);
            }
            var low = Sub > 0 ? sub.Next(step) * Sub : 0;
            samples[i] = (filter.Low(samples[i]) + low) * levels[i];
        }
    }
}
