/*
 * Builds what is worn in the hair from distance fields and paint functions, which the private
 * Solid meshes, bakes and binds to the head. The star band and the cat ears both start from Band
 * and add their own pieces. Bow and Crown first take a point on the HatBlock and a frame there,
 * and send each place through it before measuring, in shape and paint alike. Star3 also serves the
 * wand in HandToys, so a change to it shows there too.
 */
using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Worn in the hair. They are made on the <see cref="HatBlock"/>.</summary>
internal static class HeadAccessories
{
    private const float Density = 620;

    /// <summary>A band with two stars that bob on springs.</summary>
    public static List<Piece> StarBand(Dyes dyes)
    {
        // The last number of each piece is the floor of its box and must lie below the shape: the
        // springs begin at 1.340 and their box at 1.32.
        return
        [
            Band(dyes),
            Solid("springs", place => Limb(OnLeft(place), new(0.062f, 1.340f, 0.012f), new(0.086f, 1.412f, 0.014f), 0.0034f, 0.0030f), (_, _) => Colours.Matt(dyes.Light), 220, 0.0036f, 1.32f),
            Solid("stars", Stars, (place, _) =>
                new(Vector3.Lerp(dyes.Main, dyes.Light, Ramp(0.008f, 0, (OnLeft(place) - new Vector3(0.088f, 1.448f, place.Z)).Length() - 0.006f) * 0.6f),
                0.55f), 700, 0.0042f, 1.38f),
        ];

        static float Stars(Vector3 place)
        {
            var at = OnLeft(place) - new Vector3(0.092f, 1.440f, -0.002f);
            // Turns the star by about 18 degrees, so that its upper tip leans outwards on either
            // side.
            return Star3(new(at.X * 0.95f - at.Y * 0.31f, at.X * 0.31f + at.Y * 0.95f, at.Z), 0.037f, 0.011f);
        }
    }

    /// <summary>Soft ears, pink inside.</summary>
    public static List<Piece> CatEars(Dyes dyes)
    {
        return [Band(dyes), Solid("ears", Ears, PaintEars, 1100, 0.0048f, 1.25f)];

        static float Ears(Vector3 place)
        {
            var at = OnLeft(place) - new Vector3(0.086f, 1.340f, -0.010f);
            at = new(at.X * 0.90f - at.Y * 0.43f, at.X * 0.43f + at.Y * 0.90f, at.Z);
            var ear = Join(Limb(at, new(0, 0, 0), new(0, 0.062f, -0.002f), 0.038f, 0.006f), Ellipsoid(at, new(0, 0.010f, 0), new(0.038f, 0.030f, 0.024f)), 0.01f);
            ear = Common(ear, MathF.Abs(at.Z) - 0.015f, 0.010f);
            // A negated field carves: this takes a hollow out of the front of the ear.
            return Common(ear, -Ellipsoid(at, new(0, 0.018f, 0.022f), new(0.024f, 0.036f, 0.016f)), 0.004f);
        }

        Vector4 PaintEars(Vector3 place, Vector3 normal)
        {
            // This frame must stay equal to the one in Ears, or the pink slips out of the hollow.
            var at = OnLeft(place) - new Vector3(0.086f, 1.340f, -0.010f);
            at = new(at.X * 0.90f - at.Y * 0.43f, at.X * 0.43f + at.Y * 0.90f, at.Z);
            // Painted with a shape like the one that was carved, but set 0.004 further back, so
            // that the hollow's wall falls inside it. The limit on Z keeps the back of the ear
            // plain.
            return Ellipsoid(at, new(0, 0.018f, 0.018f), new(0.024f, 0.036f, 0.017f)) < 0.0008f && at.Z > 0 ? Colours.Matt(dyes.Second) : Cloth.Dyed(dyes.Main, 0, Ramp(0.04f, 0, at.Y) * 0.7f);
        }
    }

    /// <summary>A large bow at the side of the crown.</summary>
    public static List<Piece> Bow(Dyes dyes)
    {
        var middle = HatBlock.At(new(0.50f, 0.72f, 0.42f), 0.014f);
        // It faces the front more than the hair below it does.
        var to = HatBlock.From(middle, new(0.45f, 0.90f, 0), new(0.42f, 0.42f, 0.80f));
        return [Solid("bow", place => Shape(to(place)), (place, _) => Paint(to(place)), 1200, 0.0048f, 1.20f)];

        static float Shape(Vector3 place)
        {
            // The place is already in the bow's frame, so this mirrors the wings about the knot
            // and not about the head.
            var at = OnLeft(place);
            var wing = Join(Limb(at, new(0.012f, 0, 0), new(0.062f, 0.016f, 0), 0.010f, 0.027f), Limb(at, new(0.012f, 0, 0), new(0.062f, -0.010f, 0), 0.010f, 0.024f), 0.012f);
            wing = Common(wing, MathF.Abs(at.Z) - 0.010f - 0.16f * at.X, 0.010f);
            wing = Common(wing, -Ellipsoid(at, new(0.090f, 0.003f, 0), new(0.026f, 0.018f, 0.016f)), 0.005f);
            return Join(wing, Ellipsoid(at, default, new(0.016f, 0.019f, 0.018f)), 0.002f);
        }

        Vector4 Paint(Vector3 place)
        {
            var at = OnLeft(place);
            if (at.X < 0.0145f && MathF.Abs(at.Y) < 0.020f) return Colours.Matt(dyes.Second);
            var folds = MathF.Max(Cloth.Fold(at.X - 0.034f, at.Y - 0.004f, 0.022f, 0.004f), Cloth.Fold(at.X - 0.032f, at.Y + 0.008f, 0.018f, -0.003f));
            var dot = new Vector2(at.X / 0.020f, at.Y / 0.020f);
            // Measures from the middle of the square cell, 0.020 wide, that the place is in. The
            // limit of 0.20 below therefore makes dots with a radius of 0.004.
            dot -= new Vector2(MathF.Floor(dot.X) + 0.5f, MathF.Floor(dot.Y) + 0.5f);
            return dot.Length() < 0.20f && at.X > 0.022f ? Colours.Matt(dyes.Light) : Cloth.Dyed(dyes.Main, folds);
        }
    }

    /// <summary>A small crown, worn askew.</summary>
    public static List<Piece> Crown(Dyes dyes)
    {
        var to = HatBlock.From(HatBlock.At(new(-0.20f, 1, 0.26f), 0.012f), new(-0.26f, 1, 0.14f), Vector3.UnitZ);
        return [Solid("crown", Shape, Paint, 1200, 0.0042f, 1.30f)];

        float Shape(Vector3 place)
        {
            var at = to(place);
            var turn = MathF.Atan2(at.X, at.Z);
            // Runs from 1 at every sixth of a turn, starting at the front, to 0 halfway between.
            // The upper edge follows it, from 0.032 down to 0.006.
            var point = MathF.Abs(turn / MathF.Tau * 6 - MathF.Floor(turn / MathF.Tau * 6) - 0.5f) * 2;
            var radius = 0.040f + at.Y * 0.20f;
            var wall = MathF.Abs(Length(at.X, at.Z) - radius) - 0.0040f;
            // The lower edge is measured from the head, 0.010 beneath its surface, so the tilted
            // crown leaves no gap on any side.
            var crown = Common(wall, MathF.Max(-0.010f - HatBlock.Off(place), at.Y - 0.006f - 0.026f * point), 0.003f) * 0.8f;
            for (var i = 0; i < 6; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / 6);
                // The balls sit on the points, at the same sixths of a turn. At their height the
                // wall's radius is 0.040 + 0.036 * 0.20, or about 0.047.
                crown = Join(crown, (at - new Vector3(sin * 0.0470f, 0.036f, cos * 0.0470f)).Length() - 0.0068f, 0.002f);
            }
            return crown;
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = to(place);
            var gem = MathF.Atan2(at.X, at.Z) / MathF.Tau * 6;
            // Now from -0.5 to 0.5, with 0 midway between two points, where the gem goes. A sixth
            // of a turn at radius 0.040 is about 0.042 long, hence the factor below.
            gem -= MathF.Floor(gem) + 0.5f;
            return at.Y > 0.029f ? new(dyes.Light, 0.3f)
                : Length(gem * 0.042f, at.Y + 0.006f) < 0.0062f ? new(dyes.Second, 0.4f)
                : new(dyes.Main, 0.2f);
        }
    }

    /// <summary>The distance to a thick star.</summary>
    /// <param name="notch">How far its inner corners lie from its middle, as a share of its radius.</param>
    public static float Star3(Vector3 at, float radius, float half, float notch = 0.52f)
    {
        var turn = MathF.Atan2(at.X, at.Y) / MathF.Tau * 5;
        // Folds the star onto half a tip, between 0 and 36 degrees, so that one straight edge
        // describes all ten. A place at 60 degrees is 0.833 tips round, 0.167 from the nearest,
        // and lands at 12 degrees.
        turn = MathF.Abs(turn - MathF.Floor(turn + 0.5f)) * MathF.Tau / 5;
        var (sin, cos) = MathF.SinCos(turn);
        var length = Length(at.X, at.Y);
        Vector2 place = new(length * cos, length * sin), tip = new(radius, 0), inner = new(radius * notch * MathF.Cos(MathF.PI / 5), radius * notch * MathF.Sin(MathF.PI / 5));
        var edge = Vector2.Normalize(inner - tip);
        // The normal points away from the middle, so this is negative inside. It needs a radius
        // above 0 and an inner corner apart from the tip, or the edge has no direction.
        var off = Vector2.Dot(place - tip, new(edge.Y, -edge.X));
        // The star is thinner towards its tips.
        return Common(off, MathF.Abs(at.Z) - half * (1 - 0.55f * length / radius), 0.005f) * 0.85f - 0.002f;
    }

    /// <summary>A hair band that leans back a little. Its ends are tucked into the hair behind the temples.</summary>
    private static Piece Band(Dyes dyes) => Solid("band", static place =>
    {
        // Below 1.225 the band lies 0.016 under the head's surface and above 1.270 it lies 0.002
        // over it, which is how the ends disappear.
        var off = HatBlock.Off(place) - Mix(-0.016f, 0.002f, Ramp(1.225f, 1.270f, place.Y));
        var ring = Length(off, (place.Z - Mix(-0.004f, 0.014f, Ramp(1.20f, 1.33f, place.Y))) * 0.55f) - 0.0058f;
        return Common(ring, 1.222f - place.Y, 0.004f);
    }, (_, _) => Colours.Matt(dyes.Second), 900, 0.0040f, 1.18f);

    /// <summary>
    /// Width, depth and top of the box are fixed and only its floor varies, so anything above 1.53
    /// or further aside than 0.22 is cut off. A thin shape needs a small cell to survive meshing.
    /// </summary>
    private static Piece Solid(string name, Field shape, Paint paint, int triangles, float cell, float low) =>
        Painting.Bake(Mesher.Mesh(new(name) { Shape = shape, Paint = paint }, new(-0.22f, low, -0.10f), new(0.22f, 1.53f, 0.16f), cell, triangles, 0.03f, 0.003f), Density)
            .Hang(static _ => BoneWeights.Of(Bone.Head));
}
