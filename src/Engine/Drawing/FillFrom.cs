namespace GameLib.Engine;

/// <summary>Where a picture that is shown in part begins.</summary>
public enum FillFrom
{
    Left, Right, Bottom, Top,

    /// <summary>Around the centre from the top, like a clock.</summary>
    Clockwise, CounterClockwise,
}

public static class FillFroms
{
    /// <summary>The part that is shown, in shares of the whole. A picture that is shown around its centre counts as one that begins on the left.</summary>
    public static Rect Part(this FillFrom from, float share) => from switch
    {
        FillFrom.Right => new Rect(1 - share, 0, share, 1),
        FillFrom.Bottom => new Rect(0, 0, 1, share),
        FillFrom.Top => new Rect(0, 1 - share, 1, share),
        _ => new Rect(0, 0, share, 1),
    };
}
