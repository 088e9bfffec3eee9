namespace GameLib.Foundation;

/// <summary>The drawing layers of the puzzle's cameras. All that names no layer belongs to the board.</summary>
public static class PuzzleLayers
{
    public const uint Board = 1;

    public const uint Stage = 1 << 1;

    public const uint Hud = 1 << 2;

    /// <summary>The place of the play with all who dance there.</summary>
    public const uint Place = 1 << 3;

    /// <summary>The place itself, which is painted, and the picture of it that is shown.</summary>
    public const uint Ground = 1 << 7, Backdrop = 1 << 8;

    /// <summary>Those who stand for the portraits of a crowd.</summary>
    public const uint Crowd = 1 << 9;
}
