/*
 * Bring measures a sound, amplifies it by the difference to the wanted loudness, and limits its
 * peaks, all in place on the caller's array. Both measures, OfPiece and OfPeak, rest on Blocks,
 * which weights the samples by two filters and sums their energy over overlapping stretches of 0.4
 * s. OfPiece averages the stretches that pass two gates, while OfPeak takes the loudest one.
 */
namespace GameLib.AssetBuilder.Sounds;

/// <summary>Measures how loud a sound seems to the ear (ITU-R BS.1770) and brings it to a wanted level without clipping.</summary>
public static class Level
{
    /// <summary>No finished sound goes higher; room is left for peaks between samples and for lossy packing.</summary>
    public const float PeakCeiling = -1.8f;

    /// <summary>
    /// A tenth of a second. Blocks of four hops start one hop apart, so neighbours overlap by three
    /// quarters.
    /// </summary>
    private const int Hop = SoundSource.SampleRate / 10;
    private const int HopsPerBlock = 4;

    public static float ToGain(float decibels) => MathF.Pow(10, decibels / 20);

    /// <summary>Loudness of a whole piece; quiet passages don't count. Channels are interleaved; mono counts as heard from two speakers.</summary>
    public static float OfPiece(float[] samples, int channels)
    {
        var blocks = Blocks(samples, channels);
        // The first gate drops near silence, so that it can't pull down the average on which the
        // second gate rests.
        var heard = blocks.Where(energy => ToLoudness(energy) > -70).ToArray();
        if (heard.Length == 0)
            return float.NegativeInfinity;
        // The second gate lies 10 below the average of what is left. The loudest block is at least
        // average, so at least one passes.
        var gate = ToLoudness(heard.Average()) - 10;
        return ToLoudness(heard.Where(energy => ToLoudness(energy) > gate).Average());
    }

    /// <summary>Loudness of the loudest 0.4 s.</summary>
    public static float OfPeak(float[] samples, int channels) => ToLoudness(Blocks(samples, channels).Max());

    /// <summary>Brings a finished sound to a loudness. Limiting takes a little away, which the second pass gives back.</summary>
    public static void Bring(float[] samples, int channels, float loudness, Func<float[], int, float> measure)
    {
        // Limiting comes last in each pass, so where the two conflict the ceiling holds and the
        // loudness may end slightly short.
        for (var pass = 0; pass < 2; pass++)
        {
            Amplify(samples, loudness - measure(samples, channels));
            Limit(samples, channels);
        }
    }

    private static void Amplify(float[] samples, float decibels)
    {
        var gain = ToGain(decibels);
        for (var i = 0; i < samples.Length; i++)
            samples[i] *= gain;
    }

    /// <summary>Turns down the moments around peaks above the ceiling. End and start count as neighbours, so that loops stay whole.</summary>
    private static void Limit(float[] samples, int channels)
    {
        // Counted in gain blocks of about 64 frames, to each side.
        const int reach = 4;
        var ceiling = ToGain(PeakCeiling);
        var frames = samples.Length / channels;
        var count = Math.Max(1, frames / 64);
        var wanted = new float[count];
        Array.Fill(wanted, 1);
        for (var i = 0; i < samples.Length; i++)
        {
            // The product passes the range of int beyond about 370,000 frames, hence the long.
            var block = (int)((long)(i / channels) * count / frames);
            // Stays 1 below the ceiling. With a ceiling of 0.81, a peak of 1.62 asks for 0.5.
            // Channels share the gain, so the balance between left and right stays.
            wanted[block] = Math.Min(wanted[block], ceiling / Math.Max(ceiling, Math.Abs(samples[i])));
        }

        var lowest = new float[count];
        for (var b = 0; b < count; b++)
        {
            lowest[b] = 1;
            for (var near = -reach; near <= reach; near++)
                lowest[b] = Math.Min(lowest[b], wanted[Wrap(b + near, count)]);
        }

        // Averages seven blocks, three to each side, where the minimum above spans four. The spare
        // block matters: at a peak, both gains that are blended below average only minima that
        // include that peak, so the blend can't rise above the gain it asked for, rounding aside.
        // Change one reach and the other must follow.
        var smooth = new float[count];
        for (var b = 0; b < count; b++)
        {
            for (var near = 1 - reach; near < reach; near++)
                smooth[b] += lowest[Wrap(b + near, count)] / (2 * reach - 1);
        }

        for (var i = 0; i < samples.Length; i++)
        {
            // Gains belong to block centres. With blocks of 64 frames, frame 0 lies at -0.492, so
            // it takes about half its gain from the last block and half from the first.
            var place = (i / channels + 0.5f) * count / frames - 0.5f;
            var before = (int)MathF.Floor(place);
            var gain = smooth[Wrap(before, count)];
            samples[i] *= gain + (smooth[Wrap(before + 1, count)] - gain) * (place - before);
        }
    }

    /// <summary>
    /// The remainder of a negative number is negative in C#, so count is added: -1 of 100 gives 99.
    /// </summary>
    private static int Wrap(int index, int count) => (index % count + count) % count;

    /// <summary>
    /// The tiny addend keeps the logarithm finite: pure silence gives about -120.7.
    /// </summary>
    private static float ToLoudness(float energy) => -0.691f + 10 * MathF.Log10(energy + 1e-12f);

    private static float[] Blocks(float[] samples, int channels)
    {
        // One hop more than the full ones, to take the remainder at the end.
        var hops = new double[samples.Length / channels / Hop + 1];
        for (var channel = 0; channel < channels; channel++)
        {
            var (shelf, rumble) = (Biquad.HeadShelf(), Biquad.LowCut());
            for (var i = channel; i < samples.Length; i += channels)
            {
                var heard = rumble.Next(shelf.Next(samples[i]));
                // The weight is 2 for mono and 1 for each side of stereo.
                hops[i / channels / Hop] += heard * heard * (2.0 / channels);
            }
        }

        // Ten full hops make eleven entries and seven blocks, which leave out the unfinished last
        // hop. A sound under 0.4 s gets one block, still divided by the full 0.4 s, so it measures
        // softer the shorter it is.
        var blocks = new float[Math.Max(1, hops.Length - HopsPerBlock)];
        for (var b = 0; b < blocks.Length; b++)
        {
            for (var h = b; h < Math.Min(hops.Length, b + HopsPerBlock); h++)
                blocks[b] += (float)(hops[h] / (Hop * HopsPerBlock));
        }
        return blocks;
    }

    /// <summary>
    /// Holds the state of one channel. Next changes it, so it must be called on a variable and not
    /// on a copy.
    /// </summary>
    private struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        private double first, second;

        public static Biquad HeadShelf()
        {
            const double q = 0.7071752369554196;
            var k = Math.Tan(Math.PI * 1681.974450955533 / SoundSource.SampleRate);
            var high = Math.Pow(10, 3.999843853973347 / 20);
            var band = Math.Pow(high, 0.4996667741545416);
            var a0 = 1 + k / q + k * k;
            return new((high + band * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / q + k * k) / a0,
                2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
        }

        public static Biquad LowCut()
        {
            const double q = 0.5003270373238773;
            var k = Math.Tan(Math.PI * 38.13547087602444 / SoundSource.SampleRate);
            var a0 = 1 + k / q + k * k;
            return new(1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0);
        }

        public double Next(double input)
        {
            var output = b0 * input + first;
            first = b1 * input - a1 * output + second;
            second = b2 * input - a2 * output;
            return output;
        }
    }
}
