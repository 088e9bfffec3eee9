using System.Numerics;

namespace GameLib.Engine;

/// <summary>A rectangle from its lower left corner; up is positive.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public static readonly Rect Unit = new(0, 0, 1, 1);

    public Rect(Vector2 min, Vector2 size) : this(min.X, min.Y, size.X, size.Y)
    {
    }

    public float Right => X + Width;

    public float Top => Y + Height;

    public Vector2 Min => new(X, Y);

    public Vector2 Max => new(Right, Top);

    public Vector2 Size => new(Width, Height);

    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    /// <summary>A rectangle whose pivot, a share of its size from the lower left, lies at the origin.</summary>
    public static Rect Around(Vector2 size, Vector2 pivot) => new(-size * pivot, size);

    public bool Contains(Vector2 point) => point.X >= X && point.X < Right && point.Y >= Y && point.Y < Top;

    public bool Holds(Rect other) => other.X >= X && other.Right <= Right && other.Y >= Y && other.Top <= Top;

    public bool Meets(Rect other) => other.X < Right && other.Right > X && other.Y < Top && other.Top > Y;

    /// <summary>The smallest rectangle that holds this one and another.</summary>
    public Rect Around(Rect other)
    {
        var min = Vector2.Min(Min, other.Min);
        return new Rect(min, Vector2.Max(Max, other.Max) - min);
    }

    public Rect Shrink(Margins by) =>
        new(X + by.Left, Y + by.Bottom, Width - by.Left - by.Right, Height - by.Bottom - by.Top);

    /// <summary>A part of this rectangle, given in shares of its size.</summary>
    public Rect Part(Rect share) =>
        new(X + Width * share.X, Y + Height * share.Y, Width * share.Width, Height * share.Height);
}
