using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Simple shapes and how they are joined to flesh, cloth and leather.</summary>
internal static class Fields
{
    /// <summary>Rises softly from 0 to 1 between two values, of which the first may be the larger one.</summary>
    public static float Ramp(float from, float to, float x)
    {
        x = Math.Clamp((x - from) / (to - from), 0, 1);
        return x * x * (3 - 2 * x);
    }

    public static float Mix(float a, float b, float share) => a + (b - a) * share;

    /// <summary>Both shapes in one, with a soft seam.</summary>
    public static float Join(float a, float b, float soft)
    {
        var near = MathF.Max(soft - MathF.Abs(a - b), 0) / soft;
        return MathF.Min(a, b) - near * near * soft * 0.25f;
    }

    /// <summary>The overlap of two shapes, with a soft edge.</summary>
    public static float Common(float a, float b, float soft) => -Join(-a, -b, soft);

    public static float Ellipsoid(Vector3 place, Vector3 centre, Vector3 radii)
    {
        place -= centre;
        float near = (place / radii).Length(), slope = (place / (radii * radii)).Length();
        return slope < 1e-6f ? -MathF.Min(radii.X, MathF.Min(radii.Y, radii.Z)) : near * (near - 1) / slope;
    }

    /// <summary>A rounded rod that may be thicker at one end.</summary>
    public static float Limb(Vector3 place, Vector3 from, Vector3 to, float fromRadius, float toRadius)
    {
        var way = to - from;
        var t = Math.Clamp(Vector3.Dot(place - from, way) / way.LengthSquared(), 0, 1);
        return (place - from - way * t).Length() - Mix(fromRadius, toRadius, t);
    }

    public static float Box(Vector3 place, Vector3 centre, Vector3 half, float round)
    {
        place = Vector3.Abs(place - centre) - half + new Vector3(round);
        return Vector3.Max(place, Vector3.Zero).Length() + MathF.Min(MathF.Max(place.X, MathF.Max(place.Y, place.Z)), 0) - round;
    }

    /// <summary>A ring about the y axis.</summary>
    public static float Ring(Vector3 place, float radius, float thickness) =>
        Length(Length(place.X, place.Z) - radius, place.Y) - thickness;

    public static float Length(float x, float y) => MathF.Sqrt(x * x + y * y);

    public static Vector3 Slope(Field field, Vector3 place, float step = 0.002f)
    {
        Vector3 a = new(1, -1, -1), b = new(-1, -1, 1), c = new(-1, 1, -1), d = new(1, 1, 1);
        return (a * field(place + a * step) + b * field(place + b * step) + c * field(place + c * step) + d * field(place + d * step)) / (4 * step);
    }

    /// <summary>The direction alone; up for a vector without length.</summary>
    public static Vector3 Unit(Vector3 v)
    {
        var length = v.Length();
        return length < 1e-9f ? Vector3.UnitY : v / length;
    }

    /// <summary>The place, or its mirror image if it is on the right, for shapes that are alike on both sides.</summary>
    public static Vector3 OnLeft(Vector3 place) => place with { X = MathF.Abs(place.X) };
}
