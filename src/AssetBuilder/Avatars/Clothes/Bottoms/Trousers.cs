using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>The base of trousers and shorts of every cut. Places are on a straight left leg.</summary>
internal static class Trousers
{
    /// <summary>The upper edge; every top reaches below it.</summary>
    public const float Waist = 0.758f;

    public static Piece Sew(Field shape, Paint paint, int triangles = 2200)
    {
        var piece = Painting.Bake(
            Mesher.Mesh(new("bottom") { Shape = shape, Paint = Openings.Trousers(paint), Ink = 0.006f, InkTint = new(0.45f, 0.62f, 0.42f) },
                new(-0.25f, 0.02f, -0.14f), new(0.25f, 0.78f, 0.14f), 0.0062f, triangles), Garment.Density);
        foreach (ref var vertex in piece.Span) vertex.Normal = Lit(vertex.Place, vertex.Normal);
        return piece;
    }

    /// <summary>
    /// The direction in which a place faces for the light. Where the legs meet, it is turned to the front or the back, since a shadow there
    /// looks like a stain.
    /// </summary>
    private static Vector3 Lit(Vector3 place, Vector3 normal) =>
        Unit(Vector3.Lerp(normal, new(0, 0, MathF.Sign(place.Z)), Ramp(0.095f, 0.055f, Length(place.X, place.Y - 0.585f)) * Ramp(0.010f, 0.030f, MathF.Abs(place.Z))));

    public static float Seat(Physique physique, Vector3 place, Vector3 at, float legs)
    {
        var seat = Join(legs, Ellipsoid(at, new(0, 0.670f, -0.002f), physique.Hips + new Vector3(0.006f, 0.008f, 0.008f)), 0.035f);
        return Common(Join(seat, physique.Torso(place, 0.011f), 0.01f), at.Y - Waist, 0.01f);
    }

    /// <summary>A leg with room for the shaft of a tall boot behind the calf.</summary>
    public static float OverBoots(float leg, Vector3 at) => Join(leg, Limb(at, new(0.057f, 0.310f, -0.026f), new(0.057f, 0.160f, -0.021f), 0.040f, 0.039f), 0.02f);

    /// <summary>Darkens the inner side of wide legs, so that they can be told apart when they cross.</summary>
    public static Vector4 Shaded(Vector4 cloth, Vector3 at)
    {
        var inner = Ramp(0.600f, 0.560f, at.Y) * Ramp(0.034f, 0.016f, at.X);
        return new(new Vector3(cloth.X, cloth.Y, cloth.Z) * Vector3.Lerp(Vector3.One, new(0.72f, 0.62f, 0.80f), inner), cloth.W);
    }

    /// <summary>
    /// The middle of a tight trouser leg at the ankle. There the leg is only as thick as <see cref="AnkleRadius"/>, so that it fits in the
    /// shaft of every shoe.
    /// </summary>
    public static readonly Vector3 Ankle = new(0.058f, 0.095f, -0.011f);

    /// <inheritdoc cref="Ankle"/>
    public const float AnkleRadius = 0.0325f;

    /// <summary>With a band at the ankle.</summary>
    public static float Cuffed(float leg, Vector3 at, float soft) => Ended(Join(leg, Limb(at, Ankle with { Y = 0.078f }, Ankle with { Y = 0.140f }, AnkleRadius, AnkleRadius + 0.0025f), soft), at);

    /// <summary>Ends a tight leg right above the lowest shoes.</summary>
    public static float Ended(float leg, Vector3 at) => Common(leg, 0.078f - at.Y, 0.004f);

    public static bool IsPocketSeam(Vector3 at) =>
        at.Z > 0 && at.Y > 0.62f && at.Y < 0.70f && MathF.Abs(at.X - 0.088f + (at.Y - 0.62f) * 0.38f) < 0.0024f;
}
