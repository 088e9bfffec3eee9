using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A cell of the board, x to the right and y upwards, or the step from one cell to another.</summary>
public readonly record struct Cell(int X, int Y)
{
    public static Cell Zero => default;

    public static Cell Up => new(0, 1);

    public static Cell Right => new(1, 0);

    public static Cell Down => new(0, -1);

    public static Cell Left => new(-1, 0);

    public bool IsZero => X == 0 && Y == 0;

    public static Cell operator +(Cell a, Cell b) => new(a.X + b.X, a.Y + b.Y);

    public static Cell operator -(Cell a, Cell b) => new(a.X - b.X, a.Y - b.Y);

    public static Cell operator -(Cell a) => new(-a.X, -a.Y);

    public static Cell operator *(Cell a, int times) => new(a.X * times, a.Y * times);

    /// <summary>Where the step points, in degrees counter-clockwise from the right.</summary>
    public float Angle => MathF.Atan2(Y, X) * 180 / MathF.PI;

    public Vector3 ToVector() => new(X, Y, 0);

    public override int GetHashCode() => X * 31337 ^ Y;

    public override string ToString() => $"({X}, {Y})";
}
