using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The head as hair sees it: places are given by azimuth (0 = nose, 90 = left ear), elevation and distance from the skin.</summary>
internal static class Skull
{
    public static readonly Vector3 Centre = new(0, 1.197f, -0.006f), Radius = new(0.114f, 0.119f, 0.117f);

    public static Vector3 Direction(float azimuth, float elevation)
    {
        var (sin, cos) = MathF.SinCos(azimuth * MathF.PI / 180);
        var (up, flat) = MathF.SinCos(elevation * MathF.PI / 180);
        return new(sin * flat, up, cos * flat);
    }

    public static Vector3 At(float azimuth, float elevation, float off) => Off(Direction(azimuth, elevation), off);

    public static Vector3 Off(Vector3 direction, float off) => Centre + direction * (1 / (direction / Radius).Length() + off);

    /// <summary>Points away from the skull.</summary>
    public static Vector3 Normal(Vector3 place) => Unit((place - Centre) / (Radius * Radius));

    /// <summary>The scalp under the locks, from the hairline at the forehead to the nape.</summary>
    public static float Scalp(Vector3 place, float off, float top = 0, float front = 1.325f)
    {
        var hem = place.Z > -0.02f
            ? Mix(1.125f, front, (place.Z + 0.02f) * (place.Z + 0.02f) / 0.0144f)
            : Mix(1.125f, 1.095f, Math.Clamp((-0.02f - place.Z) / 0.06f, 0, 1));
        return Common(Ellipsoid(place, new(0, 1.200f, -0.010f), new(0.112f + off, 0.116f + off + top, 0.116f + off)), hem - place.Y, 0.02f);
    }
}
