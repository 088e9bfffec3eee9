namespace GameLib.Gallery;

/// <summary>A clock by which all frames last equally long, however long the machine needs for them.</summary>
internal sealed class EvenTime(int framesPerSecond) : TimeProvider
{
    private static readonly DateTimeOffset begin = new(2027, 5, 1, 9, 0, 0, TimeSpan.Zero);

    private long frames;

    public int FramesPerSecond => framesPerSecond;

    public override long TimestampFrequency => framesPerSecond;

    public override long GetTimestamp() => frames;

    public override DateTimeOffset GetUtcNow() => begin + TimeSpan.FromSeconds(frames / (double)framesPerSecond);

    /// <summary>Moves the clock on with each frame of the world that this component belongs to.</summary>
    public sealed class Hand(EvenTime time) : Component, IUpdated
    {
        public void Update() => time.frames++;
    }
}
