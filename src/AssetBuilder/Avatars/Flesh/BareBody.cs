using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The skin under the clothes, in the pieces that clothes can hide.</summary>
internal static class BareBody
{
    /// <summary>The height at which what is drawn on the legs begins.</summary>
    public const float SockTop = 0.66f;

    public const string Leg = "leg";

    private const float fitting = 0.002f;

    /// <summary>The trunk ends above, the arms' first section begins here, seen along the arm.</summary>
    public static Piece Trunk(Physique physique) => Mesher.Mesh(new("trunk", SurfaceLook.Skin)
    {
        Shape = place => Common(Join(physique.Torso(place), ArmRoot(place, physique), 0.02f), 0.690f - place.Y, 0.006f),
    }, new(-0.2f, 0.66f, -0.12f), new(0.2f, 1.01f, 0.12f), 0.006f, 900).Hang(Drape.Top);

    public static Piece Hip(Physique physique) => Mesher.Mesh(new("hip", SurfaceLook.Skin)
    {
        Shape = place => Common(Join(physique.Torso(place), physique.Leg(Physique.OnLeg(place)), 0.03f), MathF.Max(place.Y - 0.710f, 0.575f - place.Y), 0.004f),
    }, new(-0.16f, 0.55f, -0.12f), new(0.16f, 0.74f, 0.12f), 0.006f, 500).Hang(Drape.Body);

    /// <summary>Both arms to the wrists; the hands come apart, since they have shapes.</summary>
    public static Piece Arms(Physique physique) => Mesher.Mesh(new("wrist", SurfaceLook.Skin)
    {
        Shape = place => Common(physique.Arm(Half(place)), 0.092f - Half(place).X, 0.004f),
    }, new(-0.38f, 0.68f, -0.08f), new(0.38f, 1.0f, 0.08f), 0.006f, 900).Hang(Drape.Top);

    public static Piece Legs(Physique physique)
    {
        var legs = Mesher.Mesh(new(Leg, SurfaceLook.Skin)
        {
            Shape = place =>
            {
                var at = Physique.OnLeg(place);
                return Common(Join(physique.Leg(at), Foot(place), 0.02f), at.Y - 0.640f, 0.004f);
            },
        }, new(-0.18f, -0.01f, -0.10f), new(0.18f, 0.67f, 0.17f), 0.006f, 1800).Hang(Drape.Body);
        WrapSocks(legs);
        // Thighs that are lifted turn their lower side to the viewer.
        foreach (ref var vertex in legs.Span) vertex.Backlight = Ramp(0.440f, 0.370f, vertex.Place.Y);
        return legs;
    }

    private static float ArmRoot(Vector3 place, Physique physique) => Common(physique.Arm(Half(place)), Half(place).X - 0.125f, 0.004f);

    /// <summary>Small enough for every shoe.</summary>
    private static float Foot(Vector3 place)
    {
        var at = Shoe.OnLast(Half(place));
        return Ellipsoid(at, new(0, 0.026f, 0.022f), new(0.024f, 0.018f, 0.058f)) * Shoe.Size + fitting;
    }

    /// <summary>A sock's texture runs once round each leg and from the hip (0) to the sole (1).</summary>
    private static void WrapSocks(Piece legs)
    {
        var copies = new Dictionary<int, int>();
        foreach (ref var vertex in legs.Span) vertex.Uv = Around(vertex.Place);
        for (var t = 0; t < legs.Triangles.Count; t += 3)
        {
            var least = MathF.Min(U(t), MathF.Min(U(t + 1), U(t + 2)));
            if (MathF.Max(U(t), MathF.Max(U(t + 1), U(t + 2))) - least < 0.5f) continue;
            for (var k = t; k < t + 3; k++)
            {
                if (U(k) > 0.5f) continue;
                if (!copies.TryGetValue(legs.Triangles[k], out var copy))
                {
                    copy = copies[legs.Triangles[k]] = legs.Copy(legs.Triangles[k]);
                    legs.Span[copy].Uv = legs.Span[copy].Uv with { X = 1 };
                }
                legs.Triangles[k] = copy;
            }
        }

        float U(int corner) => legs.Vertices[legs.Triangles[corner]].Uv.X;

        static Vector2 Around(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            return new(MathF.Atan2(at.X - 0.055f, -at.Z) / MathF.Tau + 0.5f, Math.Clamp(1 - at.Y / SockTop, 0, 1));
        }
    }
}
