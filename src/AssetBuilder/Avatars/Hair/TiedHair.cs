/*
 * Makes the solid pieces of tied hair: a combed shell, a wound bun and a ring of cloth. The three
 * methods work alike: a local Shape gives a distance that is negative inside, Mesher turns it into
 * a mesh within a box, and the result is baked and hung on the head bone. Directions are taken
 * from Skull.Centre to the tie or bun, so moving that point also turns the pattern.
 */
using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Hair that is combed tight towards one or two ties.</summary>
internal static class TiedHair
{
    /// <summary>The name of pieces that tie hair.</summary>
    public const string Tie = "tie";

    /// <summary>The name of a ball of wound hair.</summary>
    public const string Knot = "bun";

    /// <summary>
    /// Stripes in a full turn about a tie, 20 degrees each. It must be whole, or a seam would show
    /// where the angle jumps from half a turn to minus half a turn.
    /// </summary>
    private const int Grooves = 18;

    /// <summary>A grooved shell over the scalp, its lines running to the nearest tie.</summary>
    public static Piece Combed(HairColours colours, params Vector3[] ties)
    {
        Vector3 light = colours.At(0.28f), dark = light * new Vector3(0.78f, 0.68f, 0.84f);
        var piece = Mesher.Mesh(new("combed", SurfaceLook.Hair) { Shape = Shape, Paint = Paint, IsTight = true }, new(-0.16f, 1.06f, -0.17f), new(0.16f, 1.39f, 0.15f), 0.0055f, 900);
        // Turns the normals 65% towards those of the smooth skull, so that the grooves shade
        // softly.
        foreach (ref var vertex in piece.Span) vertex.Normal = Unit(Vector3.Lerp(vertex.Normal, Skull.Normal(vertex.Place), 0.65f));
        return Painting.Bake(piece, Garment.Density).Hang(static _ => BoneWeights.Of(Bone.Head));

        float Shape(Vector3 place)
        {
            var groove = Groove(place);
            // A stripe is 3.5 mm higher in its middle (groove 0) than at its edges (groove 1). The
            // relief fades out close to a tie, where the stripes become too narrow.
            return Skull.Scalp(place, 0.015f + 0.0035f * (1 - groove * groove) * Ramp(0.02f, 0.07f, Near(place)), 0.014f) * 0.9f;
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var near = Near(place);
            // Dark lines take at most 11% of a stripe, and thin out both far from the tie and
            // right at it.
            var line = 0.11f * Ramp(0.30f, 0.12f, near) * Ramp(0, 0.03f, near);
            return new(Groove(place) > 1 - line ? dark : light, 0);
        }

        // Needs at least one tie, since Min throws on an empty array.
        float Near(Vector3 place) => ties.Min(tie => (tie - place).Length());

        // Measures the angle of a place about the axis to its nearest tie and returns 0 in the
        // middle of a stripe, 1 at its edge. A turn of 3.25 gives |0.25 - 0.5| * 2 = 0.5. With two
        // ties the pattern changes where they are equally near, like a parting.
        float Groove(Vector3 place)
        {
            var axis = Unit(ties.MinBy(tie => (tie - place).LengthSquared()) - Skull.Centre);
            var from = place - Skull.Centre;
            from -= axis * Vector3.Dot(axis, from);
            var side = Unit(Vector3.Cross(axis, new(0, 0.2f, 1)));
            var turn = MathF.Atan2(Vector3.Dot(from, side), Vector3.Dot(from, Vector3.Cross(side, axis))) / MathF.Tau * Grooves;
            return MathF.Abs(turn - MathF.Floor(turn) - 0.5f) * 2;
        }
    }

    /// <summary>A ball of wound hair.</summary>
    public static Piece Bun(HairColours colours, Vector3 middle, float radius)
    {
        var axis = Unit(middle - Skull.Centre);
        var first = Unit(Vector3.Cross(axis, Vector3.UnitZ));
        var second = Vector3.Cross(axis, first);
        Vector3 light = colours.At(0.36f), dark = light * new Vector3(0.78f, 0.66f, 0.82f), pale = Vector3.Lerp(light, Vector3.One, 0.42f);
        var box = new Vector3(radius * 1.35f);
        var piece = Mesher.Mesh(new(Knot, SurfaceLook.Hair) { Shape = Shape, Paint = Paint }, middle - box, middle + box, 0.0046f, 760, 0.03f);
        return Painting.Bake(piece, Garment.Density).Hang(static _ => BoneWeights.Of(Bone.Head));

        // The fourth power keeps the grooves narrow: wind 0.5 cuts 0.4 mm, wind 1 the full 6 mm.
        float Shape(Vector3 place) => ((place - middle).Length() - radius + 0.006f * MathF.Pow(Wind(place), 4)) * 0.8f;

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var wind = Wind(place);
            var shine = place - middle - new Vector3(-0.2f, 0.62f, 0.62f) * radius;
            return new(wind > 0.88f ? dark : Length(shine.X * 0.6f, shine.Y) < 0.16f * radius && wind < 0.7f ? pale : light, 0);
        }

        // Three spiral arms about the axis. The factor 3 must stay whole to close the spiral
        // without a seam, and the clamp keeps rounding from giving Acos a value outside its range.
        float Wind(Vector3 place)
        {
            var from = Unit(place - middle);
            var turn = MathF.Atan2(Vector3.Dot(from, first), Vector3.Dot(from, second)) / MathF.Tau * 3 + MathF.Acos(Math.Clamp(Vector3.Dot(from, axis), -1, 1)) * 1.25f;
            return MathF.Abs(turn - MathF.Floor(turn) - 0.5f) * 2;
        }
    }

    public static Piece Scrunchie(Vector3 tie, Vector3 colour, float size = 1)
    {
        var axis = Unit((tie - Skull.Centre) * new Vector3(1, 0.7f, 1));
        var piece = Mesher.Mesh(new(Tie) { Shape = Shape, Paint = (place, _) => new(colour, 0.1f) }, tie - new Vector3(0.06f), tie + new Vector3(0.06f), 0.0046f, 360, 0.03f, 0.003f);
        return Painting.Bake(piece, Garment.Density * 0.5f).Hang(static _ => BoneWeights.Of(Bone.Head));

        float Shape(Vector3 place)
        {
            var from = place - tie - axis * 0.006f;
            var along = Vector3.Dot(from, axis);
            var outwards = from - axis * along;
            var crease = 0.0016f * MathF.Sin(MathF.Atan2(Vector3.Dot(outwards, Vector3.Cross(axis, Vector3.UnitX)), outwards.X) * 9);
            // A ring whose radius grows with size while the tube stays 12.5 mm thick, with nine
            // pleats. At size 1.1 it reaches about 37 mm, within the box of 60 mm; a much larger
            // size would need a larger box.
            return Length(outwards.Length() - 0.021f * size, along) - 0.0125f - crease;
        }
    }
}
