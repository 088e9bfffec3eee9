namespace GameLib.Engine;

/// <summary>How long the last frames took, in milliseconds of work without the waiting.</summary>
public sealed class FrameTimes
{
    private readonly float[] frames = new float[2048];
    private int count;

    public int Count => Math.Min(count, frames.Length);

    /// <summary>The last frame that has ended.</summary>
    public float Last => count == 0 ? 0 : frames[(count - 1) % frames.Length];

    public float Median
    {
        get
        {
            if (count == 0) return 0;
            var sorted = Recent.ToArray();
            Array.Sort(sorted);
            return sorted[sorted.Length / 2];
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

    private ReadOnlySpan<float> Recent => frames.AsSpan(0, Count);

    /// <summary>Forgets what has been measured, for instance while things were still being loaded.</summary>
    public void Reset() => count = 0;

    internal void Add(float milliseconds) => frames[count++ % frames.Length] = milliseconds;
}
