/*
 * Fills a delay line with filtered noise and reads it in a circle whose length sets the pitch.
 * Each round averages neighbouring samples and scales them down, so the treble dies first; the
 * envelope only shapes start and end.
 */
namespace GameLib.AssetBuilder.Sounds;

/// <summary>A plucked string: a short noise that runs round and round and softens on its way.</summary>
public sealed record Pluck : Instrument
{
    public float RingSeconds { get; init; } = 1.5f;

    /// <summary>0 is a thumb on felt, 1 a hard pick.</summary>
    public float Bright { get; init; } = 0.6f;

    public float Release { get; init; } = 0.05f;

    public override Wave Play(float pitch, float seconds)
    {
        var samples = new Envelope(0.001f, 1, 1, Release).Over(seconds);
        // The averaging in the loop delays by half a sample, which is taken off here. A period of
        // 100.25 samples leaves 99.75: length 99, fraction 0.75, and a line of 100 cells.
        var period = SoundSource.SampleRate / Hertz(pitch) - 0.5f;
        var length = (int)period;
        var fraction = period - length;
        var noise = new Noise((uint)pitch);
        var pick = new Filter(600 + 9000 * Bright);
        var body = new Filter(180);
        var line = new float[length + 1];
        for (var i = 0; i < line.Length; i++)
            line[i] = pick.Low(noise.Next());

        // The loss for one round, chosen so that the rounds within RingSeconds multiply to 0.001,
        // or -60 dB.
        var loss = MathF.Pow(0.001f, period / (RingSeconds * SoundSource.SampleRate));
        var (at, last) = (0, 0f);
        for (var i = 0; i < samples.Length; i++)
        {
            var next = at + 1 == line.Length ? 0 : at + 1;
            // Blends the cells written length and length + 1 samples ago, for pitches between
            // whole lengths.
            var sample = line[next] + (line[at] - line[next]) * fraction;
            line[at] = loss * (sample + last) / 2;
            last = sample;
            at = next;
            samples[i] *= body.High(sample) * 1.6f;
        }
        return new Wave(samples);
    }
}
