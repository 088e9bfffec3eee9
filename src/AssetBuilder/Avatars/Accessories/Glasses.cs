using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

internal static class Glasses
{
    private static readonly Vector3 eye = new(0.050f, 1.146f, 0);

    /// <summary>A dark visor with a shining rim.</summary>
    public static List<Piece> Visor(Dyes dyes)
    {
        return [Solid("glass", Lens, PaintLens, 1100), Temples(dyes.Second)];

        static float Lens(Vector3 place)
        {
            var at = Half(place) - new Vector3(0, 1.150f, 0);
            var shell = MathF.Abs(new Vector2(at.X / 0.116f, (at.Z + 0.004f) / 0.133f).Length() - 1) * 0.118f - 0.0030f;
            var half = 0.026f - 0.006f * Ramp(0.06f, 0.11f, at.X) - 0.010f * Ramp(0.014f, 0, at.X) * (at.Y < 0 ? 1 : 0.2f);
            return Common(Common(shell, MathF.Abs(at.Y - 0.05f * at.X) - half, 0.005f), 0.020f - at.Z, 0.004f) * 0.9f;
        }

        Vector4 PaintLens(Vector3 place, Vector3 normal)
        {
            var at = Half(place) - new Vector3(0, 1.150f, 0);
            var half = 0.026f - 0.006f * Ramp(0.06f, 0.11f, at.X) - 0.010f * Ramp(0.014f, 0, at.X) * (at.Y < 0 ? 1 : 0.2f);
            if (half - MathF.Abs(at.Y - 0.05f * at.X) < 0.0052f || at.Z < 0.026f) return new(dyes.Trim, 0.85f);
            var slant = place.X * 0.7f + at.Y;
            var shine = MathF.Abs(slant + 0.034f) < 0.0075f || MathF.Abs(slant + 0.016f) < 0.0030f;
            return new(Vector3.Lerp(Vector3.Lerp(dyes.Main, dyes.Second, Ramp(0.02f, -0.02f, at.Y)), Vector3.One, shine ? 0.55f : 0), 0.35f);
        }
    }

    /// <summary>Two thin round rims.</summary>
    public static List<Piece> Round(Dyes dyes)
    {
        return [Solid("rims", Rims, (_, _) => new(dyes.Main, 0.1f), 1100), Temples(dyes.Main)];

        static float Rims(Vector3 place)
        {
            var at = Half(place) - eye;
            // The rims follow the face.
            var front = 0.1235f - 0.24f * at.X * at.X / 0.05f - 0.10f * at.X;
            var ring = Length(Length(at.X, at.Y) - 0.0365f, at.Z - front) - 0.0030f;
            return Join(ring, Limb(Half(place), new(0, 1.154f, 0.1275f), new(0.015f, 1.152f, 0.1265f), 0.0028f, 0.0028f), 0.002f);
        }
    }

    /// <summary>Two hearts of pink glass.</summary>
    public static List<Piece> Hearts(Dyes dyes)
    {
        return [Solid("glass", Lenses, Paint, 1200), Temples(dyes.Main)];

        static float Lenses(Vector3 place)
        {
            var at = Half(place) - eye;
            var front = 0.1250f - 0.24f * at.X * at.X / 0.05f - 0.10f * at.X;
            var heart = Outline(at);
            return Join(Common(heart, MathF.Abs(at.Z - front) - 0.0032f, 0.003f), Limb(Half(place), new(0, 1.156f, 0.1285f), new(0.016f, 1.154f, 0.1270f), 0.003f, 0.003f), 0.002f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Half(place) - eye;
            if (Outline(at) > -0.0050f) return Colours.Matt(dyes.Main);
            return MathF.Abs(place.X * 0.7f + at.Y + (place.X > 0 ? -0.044f : 0.026f)) < 0.005f ? new(Vector3.Lerp(dyes.Trim, Vector3.One, 0.6f), 0.4f) : new(dyes.Trim, 0.35f);
        }

        static float Outline(Vector3 at)
        {
            var x = MathF.Abs(at.X);
            return Join(Limb(new(x, at.Y, 0), new(0, -0.028f, 0), new(0.018f, 0.013f, 0), 0.005f, 0.0205f), Limb(new(x, at.Y, 0), new(0, -0.020f, 0), new(0, 0.004f, 0), 0.008f, 0.014f), 0.006f);
        }
    }

    public static Piece Temples(Vector3 colour) => Solid("temples", place =>
        Join(Limb(Half(place), new(0.098f, 1.156f, 0.076f), new(0.1185f, 1.156f, 0.020f), 0.0030f, 0.0030f), Limb(Half(place), new(0.1185f, 1.156f, 0.020f), new(0.1185f, 1.150f, -0.030f), 0.0030f, 0.0026f), 0.002f),
        (_, _) => Colours.Matt(colour), 260);

    public static Piece Solid(string name, Field shape, Paint paint, int triangles) =>
        Painting.Bake(Mesher.Mesh(new(name) { Shape = shape, Paint = paint }, new(-0.14f, 1.09f, -0.05f), new(0.14f, 1.21f, 0.15f), 0.0030f, triangles, 0.03f, 0.002f), 1100)
            .Hang(static _ => BoneWeights.Of(Bone.Head));
}
