/*
 * Each call of Next moves the hall on by one sample: it reads all lines, darkens and weakens what
 * leaves them, mixes that, and writes it back with the new input. Lines, heads and filters carry
 * over between calls, so one Room serves one running signal.
 */
namespace GameLib.AssetBuilder.Sounds;

/// <summary>The hall: eight delay lines that feed each other and lose their treble on the way.</summary>
public sealed class Room
{
    /// <summary>
    /// In samples. They share no common factor, so their repeats seldom coincide.
    /// </summary>
    private static readonly int[] lengths = [1187, 1361, 1523, 1693, 1871, 2053, 2237, 2423];

    private readonly float[][] lines = [.. lengths.Select(length => new float[length])];
    private readonly int[] heads = new int[8];
    private readonly float[] damped = new float[8];
    private readonly float[] out8 = new float[8];
    private readonly float[] keep = new float[8];
    private readonly float damping;
    private Filter rumble = new(220);

    /// <param name="seconds">How long the hall rings.</param>
    public Room(float seconds, float damping = 0.35f)
    {
        this.damping = damping;
        // A longer line loses more per round, so that all of them fall by 60 dB in the same time.
        for (var i = 0; i < keep.Length; i++)
            keep[i] = MathF.Pow(0.001f, lengths[i] / (seconds * SoundSource.SampleRate));
    }

    public (float Left, float Right) Next(float input)
    {
        input = rumble.High(input);
        var sum = 0f;
        for (var i = 0; i < 8; i++)
        {
            damped[i] += (lines[i][heads[i]] - damped[i]) * (1 - damping);
            out8[i] = damped[i] * keep[i];
            sum += out8[i];
        }
        // A quarter of the sum of eight is twice their mean; subtracting that mixes the lines
        // without changing their total energy.
        sum /= 4;
        for (var i = 0; i < 8; i++)
        {
            lines[i][heads[i]] = out8[i] - sum + ((i & 2) == 0 ? input : -input);
            heads[i] = heads[i] + 1 == lengths[i] ? 0 : heads[i] + 1;
        }
        // Even lines go left and odd ones right, with the signs the input had on entering.
        return ((out8[0] - out8[2] + out8[4] - out8[6]) * 0.5f, (out8[1] - out8[3] + out8[5] - out8[7]) * 0.5f);
    }
}
