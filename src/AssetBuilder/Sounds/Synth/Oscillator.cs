namespace GameLib.AssetBuilder.Sounds;

/// <summary>One running wave. Its corners are rounded over two samples, so that high notes stay free of false tones.</summary>
public struct Oscillator(Shape shape, float phase, float pulseWidth = 0.5f)
{
    /// <param name="step">Periods per sample.</param>
    public float Next(float step)
    {
        phase += step;
        phase -= MathF.Floor(phase);
        return shape switch
        {
            Shape.Sine => MathF.Sin(phase * MathF.Tau),
            Shape.Triangle => 1 - 4 * MathF.Abs(phase - 0.5f),
            Shape.Saw => Saw(phase, step),
            _ => Saw(phase, step) - Saw(phase + pulseWidth - MathF.Floor(phase + pulseWidth), step),
        };
    }

    private static float Saw(float phase, float step) => 2 * phase - 1 - Corner(phase, step);

    private static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            var t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            var t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }
}
