/*
 * Holds a weighted sum of squared plane distances as the ten different entries of a symmetric 4 by
 * 4 matrix, so that adding two sums takes ten additions however many planes they cover. At
 * evaluates the sum for a point, and Best solves for the point where its slope is zero.
 */
using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The squared distances of a point to many planes, added up.</summary>
internal readonly record struct Quadric(double XX, double XY, double XZ, double X, double YY, double YZ, double Y, double ZZ, double Z, double One)
{
    /// <summary>
    /// The plane is where normal · p + distance = 0. For y = 2 the distance is -2, and with weight
    /// 1, At gives 9 for a point at y = 5.
    /// </summary>
    public static Quadric Plane(Vector3 normal, double distance, double weight) => new(
        normal.X * normal.X * weight, normal.X * normal.Y * weight, normal.X * normal.Z * weight, normal.X * distance * weight,
        normal.Y * normal.Y * weight, normal.Y * normal.Z * weight, normal.Y * distance * weight,
        normal.Z * normal.Z * weight, normal.Z * distance * weight, distance * distance * weight);

    public static Quadric operator +(Quadric a, Quadric b) => new(
        a.XX + b.XX, a.XY + b.XY, a.XZ + b.XZ, a.X + b.X, a.YY + b.YY, a.YZ + b.YZ, a.Y + b.Y, a.ZZ + b.ZZ, a.Z + b.Z, a.One + b.One);

    public double At(Vector3 p) =>
        XX * p.X * p.X + 2 * XY * p.X * p.Y + 2 * XZ * p.X * p.Z + 2 * X * p.X + YY * p.Y * p.Y + 2 * YZ * p.Y * p.Z + 2 * Y * p.Y + ZZ * p.Z * p.Z + 2 * Z * p.Z + One;

    /// <summary>The point with the smallest sum, unless the planes are nearly parallel.</summary>
    public Vector3? Best()
    {
        var volume = XX * (YY * ZZ - YZ * YZ) - XY * (XY * ZZ - YZ * XZ) + XZ * (XY * YZ - YY * XZ);
        var size = XX + YY + ZZ;
        // Comparing with the cubed size makes the test independent of the weights.
        if (Math.Abs(volume) < 1e-5 * size * size * size) return null;
        double x = -X, y = -Y, z = -Z;
        return new Vector3(
            (float)((x * (YY * ZZ - YZ * YZ) - XY * (y * ZZ - YZ * z) + XZ * (y * YZ - YY * z)) / volume),
            (float)((XX * (y * ZZ - z * YZ) - x * (XY * ZZ - YZ * XZ) + XZ * (XY * z - y * XZ)) / volume),
            (float)((XX * (YY * z - y * YZ) - XY * (XY * z - y * XZ) + x * (XY * YZ - YY * XZ)) / volume));
    }
}
