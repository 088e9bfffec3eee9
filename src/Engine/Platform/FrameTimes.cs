namespace GameLib.Engine;

/// <summary>How long the last frames took, in milliseconds of work without the waiting.</summary>
public sealed class FrameTimes
{
    private readonly float[] frames = new float[120];
    private int count;

    public float Average
    {
        get
        {
            var sum = 0f;
            foreach (var frame in Recent) sum += frame;
            return count == 0 ? 0 : sum / Recent.Length;
        }
    }

    public float Worst
    {
        get
        {
            var worst = 0f;
            foreach (var frame in Recent) worst = MathF.Max(worst, frame);
            return worst;
        }
    }

    private ReadOnlySpan<float> Recent => frames.AsSpan(0, Math.Min(count, frames.Length));

    internal void Add(float milliseconds) => frames[count++ % frames.Length] = milliseconds;
}
