using System.Numerics;

namespace GameLib.Engine;

/// <summary>Nine places in a rectangle: a corner, the middle of an edge, or the centre.</summary>
public enum Anchor
{
    BottomLeft, Bottom, BottomRight,
    Left, Center, Right,
    TopLeft, Top, TopRight,
}

public static class Anchors
{
    /// <summary>The place as a share of width and height from the lower left corner.</summary>
    public static Vector2 Share(this Anchor anchor) => new((int)anchor % 3 / 2f, (int)anchor / 3 / 2f);
}
