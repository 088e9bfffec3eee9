namespace GameLib.Foundation;

/// <summary>The drawing layers of the puzzle's cameras. All that names no layer belongs to the board.</summary>
public static class PuzzleLayers
{
    public const uint Board = 1;

    public const uint Stage = 1 << 1;

    public const uint Hud = 1 << 2;

    /// <summary>The dancers of a play, and the lamps and effects around them.</summary>
    public const uint Place = 1 << 3;

    /// <summary>The scenery itself, drawn by a camera of its own.</summary>
    public const uint Ground = 1 << 7;

    /// <summary>A picture of the scenery, which is shown so that the scenery itself needn't be drawn in every frame.</summary>
    public const uint Backdrop = 1 << 8;

    /// <summary>The models from which the portraits of a crowd are drawn.</summary>
    public const uint Crowd = 1 << 9;
}
