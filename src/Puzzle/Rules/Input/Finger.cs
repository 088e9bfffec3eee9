using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A finger on the screen, in pixels of the window from the lower left.</summary>
public sealed class Finger(int index, Vector2 start, bool startedOverGui = false)
{
    public int Index => index;

    public Vector2 StartScreenPosition { get; } = start;

    public Vector2 ScreenPosition { get; set; } = start;

    /// <summary>Taps in quick succession, this one included.</summary>
    public int TapCount { get; set; }

    public bool StartedOverGui { get; } = startedOverGui;

    public bool IsOverGui { get; set; } = startedOverGui;
}
