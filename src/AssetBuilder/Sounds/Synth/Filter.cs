namespace GameLib.AssetBuilder.Sounds;

/// <summary>A state variable filter of 12 dB an octave whose corner may move while it runs.</summary>
public struct Filter
{
    private float a1, a2, a3, k, first, second;

    public Filter(float hertz, float resonance = 0) => Tune(hertz, resonance);

    /// <param name="resonance">0 is flat, 1 all but rings by itself.</param>
    public void Tune(float hertz, float resonance = 0)
    {
        var g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 10, SoundSource.SampleRate * 0.45f) / SoundSource.SampleRate);
        k = 1.414f * (1 - 0.95f * resonance);
        a1 = 1 / (1 + g * (g + k));
        a2 = g * a1;
        a3 = g * a2;
    }

    public float Low(float input) => Step(input).Low;

    public float Band(float input) => Step(input).Band * k;

    public float High(float input)
    {
        var (low, band) = Step(input);
        return input - k * band - low;
    }

    private (float Low, float Band) Step(float input)
    {
        var rest = input - second;
        var band = a1 * first + a2 * rest;
        var low = second + a2 * first + a3 * rest;
        first = 2 * band - first;
        second = 2 * low - second;
        return (low, band);
    }
}
