using System.Numerics;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The skin under the clothes, in the pieces that clothes can hide.</summary>
internal static class BareBody
{
    /// <summary>The height at which drawings on the legs begin, such as those of socks.</summary>
    public const float SockTop = 0.66f;

    public const string Leg = "leg";

    private const float Fitting = 0.002f;

    /// <summary>The trunk, with the beginnings of both arms.</summary>
    public static Piece Trunk(Physique physique) => Mesher.Mesh(new("trunk", SurfaceLook.Skin)
    {
        Shape = place => Common(Join(physique.Torso(place), ArmRoot(place, physique), 0.02f), 0.690f - place.Y, 0.006f),
    }, new(-0.2f, 0.66f, -0.12f), new(0.2f, 1.01f, 0.12f), 0.006f, 900).Hang(Drape.Top);

    public static Piece Hip(Physique physique) => Mesher.Mesh(new("hip", SurfaceLook.Skin)
    {
        Shape = place => Common(Join(physique.Torso(place), physique.Leg(Physique.OnLeg(place)), 0.03f), MathF.Max(place.Y - 0.710f, 0.575f - place.Y), 0.004f),
    }, new(-0.16f, 0.55f, -0.12f), new(0.16f, 0.74f, 0.12f), 0.006f, 500).Hang(Drape.Body);

    /// <summary>Both arms to the wrists. The hands are made separately, since they have several shapes.</summary>
    public static Piece Arms(Physique physique) => Mesher.Mesh(new("wrist", SurfaceLook.Skin)
    {
        Shape = place => Common(Physique.Sleeve(OnLeft(place), physique.ArmRadii, 0.90f), 0.092f - OnLeft(place).X, 0.004f),
    }, new(-0.38f, 0.68f, -0.08f), new(0.38f, 1.0f, 0.08f), 0.006f, 900).Hang(Drape.Top);

    public static Piece Legs(Physique physique) => Legs(physique, 0.640f, Foot);

    /// <summary>A pair of socks by themselves, on feet that no shoe covers.</summary>
    /// <param name="top">How high they reach.</param>
    public static Piece Socks(Texture drawing, float top)
    {
        var socks = Legs(Physique.Girl, top, WholeFoot);
        socks.Texture = drawing;
        return socks;
    }

    private static Piece Legs(Physique physique, float top, Field foot)
    {
        var legs = Mesher.Mesh(new(Leg, SurfaceLook.Skin)
        {
            Shape = place =>
            {
                var at = Physique.OnLeg(place);
                return Common(Join(physique.Leg(at), foot(place), 0.02f), at.Y - top, 0.004f);
            },
        }, new(-0.18f, -0.01f, -0.10f), new(0.18f, 0.67f, 0.17f), 0.006f, 1580).Hang(Drape.Body);
        WrapSocks(legs);
        // The thighs get no light from behind, because lifted ones turn their lower side to the viewer.
        foreach (ref var vertex in legs.Span) vertex.Backlight = Ramp(0.440f, 0.370f, vertex.Place.Y);
        return legs;
    }

    private static float ArmRoot(Vector3 place, Physique physique) => Common(physique.Arm(OnLeft(place)), OnLeft(place).X - 0.125f, 0.004f);

    /// <summary>A foot that is small enough for every shoe.</summary>
    private static float Foot(Vector3 place)
    {
        var at = Shoe.OnLast(OnLeft(place));
        return Ellipsoid(at, new(0, 0.026f, 0.022f), new(0.024f, 0.018f, 0.058f)) * Shoe.Size + Fitting;
    }

    private static float WholeFoot(Vector3 place)
    {
        var at = Shoe.OnLast(OnLeft(place));
        var foot = Join(Ellipsoid(at, new(0, 0.027f, -0.016f), new(0.0235f, 0.027f, 0.024f)), Ellipsoid(at, new(0.002f, 0.020f, 0.046f), new(0.0290f, 0.020f, 0.044f)), 0.03f);
        return Join(foot, Limb(at, new(0, 0.058f, -0.004f), new(0.001f, 0.026f, 0.040f), 0.0205f, 0.0170f), 0.015f) * Shoe.Size;
    }

    /// <summary>A sock's texture runs once round each leg and from the hip (0) to the sole (1). Triangles are cut where it begins, or what is drawn there would be torn.</summary>
    private static void WrapSocks(Piece legs)
    {
        var cuts = new Dictionary<(int, int, float), int>();
        foreach (ref var vertex in legs.Span) vertex.Uv = Around(vertex.Place);
        var triangles = new List<int>(legs.Triangles.Count);
        for (var t = 0; t < legs.Triangles.Count; t += 3)
        {
            var alone = Enumerable.Range(0, 3).FirstOrDefault(k => IsAcross(Corner(t, k), Corner(t, k + 1)) && IsAcross(Corner(t, k), Corner(t, k + 2)), -1);
            if (alone < 0)
            {
                triangles.AddRange([Corner(t, 0), Corner(t, 1), Corner(t, 2)]);
                continue;
            }
            int a = Corner(t, alone), b = Corner(t, alone + 1), c = Corner(t, alone + 2);
            var (near, far) = U(a) > 0.5f ? (1f, 0f) : (0f, 1f);
            triangles.AddRange([a, Cut(a, b, near), Cut(a, c, near), Cut(a, b, far), b, c, Cut(a, b, far), c, Cut(a, c, far)]);
        }
        legs.Triangles = triangles;

        int Corner(int t, int k) => legs.Triangles[t + k % 3];
        float U(int vertex) => legs.Vertices[vertex].Uv.X;
        bool IsAcross(int a, int b) => MathF.Abs(U(a) - U(b)) > 0.5f;

        int Cut(int a, int b, float edge)
        {
            if (a > b) (a, b) = (b, a);
            if (cuts.TryGetValue((a, b, edge), out var cut)) return cut;
            var (from, to) = (legs.Vertices[a], legs.Vertices[b]);
            var (before, after) = (MathF.Min(U(a), 1 - U(a)), MathF.Min(U(b), 1 - U(b)));
            var place = Vector3.Lerp(from.Place, to.Place, before / MathF.Max(before + after, 1e-6f));
            legs.Vertices.Add(new(place, Unit(from.Normal + to.Normal)) { Uv = Around(place) with { X = edge }, Weights = Drape.Body(place) });
            return cuts[(a, b, edge)] = legs.Vertices.Count - 1;
        }

        static Vector2 Around(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            return new(MathF.Atan2(at.X - 0.055f, -at.Z) / MathF.Tau + 0.5f, Math.Clamp(1 - at.Y / SockTop, 0, 1));
        }
    }
}
