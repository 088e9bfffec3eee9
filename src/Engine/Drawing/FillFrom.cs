namespace GameLib.Engine;

/// <summary>Where a picture that is shown in part begins.</summary>
public enum FillFrom
{
    Left, Right, Bottom, Top,

    /// <summary>Around the centre from the top, like a clock.</summary>
    Clockwise, CounterClockwise,
}
