using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>The space between two corners.</summary>
public readonly record struct Box(Vector3 Low, Vector3 High)
{
    public Vector3 Middle => (Low + High) / 2;

    /// <summary>Half the surface of the box: the larger it is, the more rays come through.</summary>
    public float Side
    {
        get
        {
            var size = High - Low;
            return size.X * size.Y + size.Y * size.Z + size.Z * size.X;
        }
    }

    public static Box Around(ReadOnlySpan<Thing> things)
    {
        var all = things[0].Bounds;
        foreach (var thing in things) all = all.With(thing.Bounds);
        return all;
    }

    public Box With(Box other) => new(Vector3.Min(Low, other.Low), Vector3.Max(High, other.High));
}
