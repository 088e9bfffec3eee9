using System.Numerics;

namespace GameLib.AssetBuilder.Dances;

/// <summary>Turns and directions.</summary>
internal static class Turning
{
    /// <param name="degrees">x to the avatar's left, y bowing forwards, z leaning to its right.</param>
    public static Quaternion Of(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(degrees.X), float.DegreesToRadians(degrees.Y), float.DegreesToRadians(degrees.Z));

    public static Quaternion Of(float yaw, float pitch = 0, float roll = 0) => Of(new Vector3(yaw, pitch, roll));

    /// <summary>The shortest turn from one direction to another.</summary>
    public static Quaternion Between(Vector3 from, Vector3 to)
    {
        (from, to) = (Vector3.Normalize(from), Vector3.Normalize(to));
        return Quaternion.Normalize(new Quaternion(Vector3.Cross(from, to), 1.0001f + Vector3.Dot(from, to)));
    }

    /// <summary>The turn that brings one direction, and another one beside it, onto two others.</summary>
    public static Quaternion Between(Vector3 from, Vector3 fromSide, Vector3 to, Vector3 toSide) =>
        Quaternion.CreateFromRotationMatrix(Matrix4x4.Transpose(Axes(from, fromSide)) * Axes(to, toSide));

    /// <summary>A direction between two others, on the shortest arc.</summary>
    public static Vector3 Arc(Vector3 from, Vector3 to, float share)
    {
        (from, to) = (Vector3.Normalize(from), Vector3.Normalize(to));
        var angle = MathF.Acos(Math.Clamp(Vector3.Dot(from, to), -1, 1));
        if (angle < 1e-3f) return to;
        if (angle > 3.1f) return Vector3.Normalize(Vector3.Lerp(from, to, share) + new Vector3(0, 0, 0.01f));
        return (from * MathF.Sin((1 - share) * angle) + to * MathF.Sin(share * angle)) / MathF.Sin(angle);
    }

    /// <summary>The part of a direction that is perpendicular to another, with a length of 1.</summary>
    public static Vector3 Upright(Vector3 side, Vector3 on) => Vector3.Normalize(side - on * Vector3.Dot(side, on));

    private static Matrix4x4 Axes(Vector3 direction, Vector3 side)
    {
        var x = Vector3.Normalize(direction);
        var y = Upright(side, x);
        var z = Vector3.Cross(x, y);
        return new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
    }
}
