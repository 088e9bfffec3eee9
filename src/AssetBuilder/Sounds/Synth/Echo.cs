/*
 * Two delay lines of equal length share one head. Input enters the left line, what leaves it
 * enters the right one, and what leaves that returns to the left, filtered and scaled by the
 * feedback.
 */
namespace GameLib.AssetBuilder.Sounds;

/// <summary>Repeats that jump from side to side, each one softer and darker.</summary>
public sealed class Echo(float seconds, float feedback = 0.42f)
{
    private readonly float[] left = new float[(int)(seconds * SoundSource.SampleRate)];
    private readonly float[] right = new float[(int)(seconds * SoundSource.SampleRate)];
    private Filter dark = new(3200);
    private Filter thin = new(350);
    private int head;

    public (float Left, float Right) Next(float input)
    {
        // Both cells are read before they are overwritten, so a sound comes out one full line
        // length after it went in.
        var (first, second) = (left[head], right[head]);
        left[head] = thin.High(dark.Low(input + second * feedback));
        right[head] = first;
        head = head + 1 == left.Length ? 0 : head + 1;
        return (first, second);
    }
}
