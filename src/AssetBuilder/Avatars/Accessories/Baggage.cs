/*
 * Builds bags, a guitar and balloons as lists of pieces that hang on the chest bone. Solid parts
 * are given to Solids.Make as two functions, a distance that is negative inside the shape and a
 * paint that picks a colour for a place. Both work in coordinates relative to the item's middle,
 * so their numbers have to be changed together. Negative z points away from the wearer's back. The
 * balloons' strings are the exception: Strings puts their triangles together by hand.
 */
using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Bags and instruments worn on the back in place of wings.</summary>
internal static class Baggage
{
    /// <summary>An electric guitar, slung across the back with its neck up.</summary>
    public static List<Piece> Guitar(Dyes dyes)
    {
        // The origin of the guitar's own coordinates, in the lower half of the instrument. The box
        // given to Solids.Make is centred higher and further to the side, because the neck reaches
        // far up from here.
        var middle = new Vector3(0.010f, 0.790f, -0.113f);
        return
        [
            Solids.Make(Bone.Chest, "guitar", place => Shape(To(place)), (place, _) => Paint(To(place)), middle with { X = -0.03f, Y = 0.90f }, new(0.28f, 0.31f, 0.05f), 1900),
            .. Strap.Sling(dyes.Second, new(0.074f, 0.975f), new(-0.100f, 0.790f)),
        ];

        // y runs along the guitar's neck.
        Vector3 To(Vector3 place)
        {
            // A turn by about 37 degrees; 0.80² + 0.60² = 1, so lengths stay as they are. The
            // offset (-0.06, 0.08) becomes (0, 0.10): the neck leans up towards negative x.
            var from = place - middle;
            return new(from.X * 0.80f + from.Y * 0.60f, from.Y * 0.80f - from.X * 0.60f, from.Z);
        }

        static float Outline(Vector3 at)
        {
            // The mirrored x gives both halves of the body from one wide and one narrow ellipse.
            // Setting z to 0 makes this a flat outline, which Shape cuts to thickness and Paint
            // uses to find the rim.
            var x = MathF.Abs(at.X);
            var body = Join(Ellipsoid(new(x, at.Y, 0), new(0.020f, -0.030f, 0), new(0.082f, 0.066f, 1)), Ellipsoid(new(x, at.Y, 0), new(0.030f, 0.058f, 0), new(0.046f, 0.052f, 1)), 0.018f);
            // Uses the x that isn't mirrored, so the bite beside the neck is taken out on the
            // positive side only.
            return Common(body, -Ellipsoid(at with { Z = 0 }, new(0.062f, 0.112f, 0), new(0.034f, 0.036f, 1)), 0.008f);
        }

        static float Shape(Vector3 at)
        {
            // The body reaches from -0.0145 to 0.0145 in z. The neck goes out to -0.0165 and so
            // stands 0.002 proud of the front.
            var body = Common(Outline(at), MathF.Abs(at.Z) - 0.0145f, 0.006f);
            var neck = Box(at, new(0, 0.190f, -0.008f), new(0.0125f, 0.135f, 0.0085f), 0.004f);
            // Shifting x by 0.15 for each unit of y above 0.34 slants the head. It begins at y =
            // 0.311, which is why Paint changes colour at 0.312.
            var head = Box(new(at.X - 0.15f * (at.Y - 0.34f), at.Y, at.Z), new(0.004f, 0.345f, -0.006f), new(0.0215f, 0.034f, 0.0075f), 0.005f);
            return Join(Join(body, neck, 0.002f), head, 0.004f);
        }

        Vector4 Paint(Vector3 at)
        {
            // The first test that fits wins, so the order matters: head and neck come before the
            // body, then its back and sides, and only the front gets the rim and the fittings.
            if (at.Y > 0.312f) return Colours.Matt(dyes.Main);
            if (MathF.Abs(at.X) < 0.0140f && at.Y > 0.060f)
            {
                // One stripe every 0.024, as wide as 14% of that. At y = 0.097 the value is 4.04,
                // a light fret; at 0.108 it is 4.5, the dark wood between.
                var fret = at.Y / 0.024f;
                return fret - MathF.Floor(fret) < 0.14f ? Colours.Matt(dyes.Light) : Colours.Matt(Colours.Of(0x5A3A34));
            }
            if (at.Z > -0.004f) return Cloth.Dyed(dyes.Main, 0.4f);
            if (Outline(at) > -0.0065f) return Colours.Matt(dyes.Second);
            if (MathF.Abs(at.X) < 0.026f && MathF.Abs(at.Y - 0.028f) < 0.0065f || MathF.Abs(at.X) < 0.026f && MathF.Abs(at.Y + 0.012f) < 0.0065f) return Colours.Matt(dyes.Second);
            if (MathF.Abs(at.X) < 0.030f && MathF.Abs(at.Y + 0.052f) < 0.005f) return dyes.Trimming;
            return Emblems.Bolt((at.X - 0.058f) / 0.018f, (at.Y + 0.034f) / 0.026f) ? dyes.Trimming : Colours.Matt(dyes.Main);
        }
    }

    /// <summary>A backpack in the shape of a bear's head.</summary>
    public static List<Piece> Bear(Dyes dyes)
    {
        // Shape and Paint both pass through OnLeft, so one ear, eye and cheek at positive x are
        // described and appear on both sides.
        var middle = new Vector3(0, 0.862f, -0.123f);
        return
        [
            Solids.Make(Bone.Chest, "bag", place => Shape(place - middle), (place, _) => Paint(OnLeft(place - middle)), middle, new(0.13f, 0.14f, 0.075f), 1500),
            .. Strap.Sling(dyes.Trim, new(0.074f, 0.975f), new(0.096f, 0.790f)),
            .. Strap.Sling(dyes.Trim, new(-0.074f, 0.975f), new(-0.096f, 0.790f)),
        ];

        static float Shape(Vector3 place)
        {
            var at = OnLeft(place);
            // The ear sits at (0.070, 0.072); Paint colours its inside around nearly the same
            // point, so move both together.
            var head = Join(Ellipsoid(at, default, new(0.092f, 0.082f, 0.054f)), Ellipsoid(at, new(0.070f, 0.072f, 0.006f), new(0.030f, 0.030f, 0.018f)), 0.006f);
            // Flat where it lies on the back.
            return Common(Join(head, Ellipsoid(at, new(0, -0.022f, -0.046f), new(0.036f, 0.027f, 0.020f)), 0.004f), at.Z - 0.036f, 0.010f);
        }

        Vector4 Paint(Vector3 at)
        {
            // Only the front carries a face. Small marks come before the larger ones they lie on:
            // the glint before the eye, the nose before the muzzle. Dividing x by 1.4 makes the
            // nose 1.4 times as wide as it is high.
            if (at.Z < -0.01f)
            {
                if (Length(at.X - 0.038f, at.Y - 0.012f) < 0.0090f) return Length(at.X - 0.036f, at.Y - 0.016f) < 0.0030f ? Colours.Matt(Vector3.One) : Colours.Matt(Colours.Of(0x2E2038));
                if (Length(at.X / 1.4f, at.Y + 0.012f) < 0.0075f) return Colours.Matt(Colours.Of(0x4A2A3A));
                if (Length(at.X / 1.3f, at.Y + 0.022f) < 0.0270f) return Colours.Matt(dyes.Second);
                if (Length(at.X - 0.062f, at.Y + 0.014f) < 0.0110f) return Colours.Matt(dyes.Trim);
                if (Length(at.X - 0.070f, at.Y - 0.074f) < 0.0170f) return Colours.Matt(dyes.Second);
            }
            return MathF.Abs(at.Z) < 0.0020f && at.Y > -0.05f ? dyes.Trimming : Cloth.Dyed(dyes.Main, 0, Ramp(0.02f, -0.08f, at.Y) * 0.6f);
        }
    }

    /// <summary>Three balloons on strings, tied to the back.</summary>
    public static List<Piece> Balloons(Dyes dyes)
    {
        (Vector3 Place, Vector3 Colour)[] balloons = [(new(-0.175f, 1.330f, -0.290f), dyes.Main), (new(0.185f, 1.370f, -0.300f), dyes.Second), (new(0.010f, 1.520f, -0.340f), dyes.Trim)];
        // All strings start here. They end 0.105 below each balloon's middle, inside the stub that
        // runs from 0.098 to 0.112, so no gap shows.
        var knot = new Vector3(0, 0.890f, -0.105f);
        return
        [
            .. balloons.Select((balloon, i) =>
                Solids.Make(Bone.Chest, "balloon", place => Join(Ellipsoid(place, balloon.Place, new(0.082f, 0.098f, 0.082f)),
                Limb(place, balloon.Place - new Vector3(0, 0.098f, 0), balloon.Place - new Vector3(0, 0.112f, 0), 0.004f, 0.010f), 0.006f),
                (place, _) => Shine(place - balloon.Place, balloon.Colour), balloon.Place - new Vector3(0, 0.01f, 0), new(0.10f, 0.13f, 0.10f), 520).Fine()),
            Strings(knot, balloons.Select(static balloon => balloon.Place - new Vector3(0, 0.105f, 0)), dyes.Light),
        ];

        // The bright spot is narrower than high, because x is stretched by 1.4 before its distance
        // is measured. Its colour lies 80% of the way to white.
        static Vector4 Shine(Vector3 at, Vector3 colour) => Length((at.X + 0.030f) * 1.4f, at.Y - 0.046f) < 0.0155f
            ? Colours.Matt(Vector3.Lerp(colour, Vector3.One, 0.8f)) : Cloth.Dyed(colour, 0, Ramp(0.04f, -0.10f, at.Y) * 0.8f);
    }

    /// <summary>The strings of balloons. They are too thin to be meshed from a shape, and to lose corners from afar.</summary>
    private static Piece Strings(Vector3 knot, IEnumerable<Vector3> ends, Vector3 colour)
    {
        const float thickness = 0.0026f;
        var piece = new Piece("strings") { IsPlain = true, Paint = (_, _) => Colours.Matt(colour) };
        foreach (var end in ends)
        {
            // The strings share one vertex list, so the indices of each start where the last one
            // ended: 0, 6, 12.
            var first = piece.Vertices.Count;
            // Two directions at right angles to the string and to each other. A string that ran
            // exactly along z would have no such side, since the cross product would be zero.
            var side = Unit(Vector3.Cross(end - knot, Vector3.UnitZ));
            var front = Unit(Vector3.Cross(end - knot, side));
            // Makes a ring of three corners at the knot and then one at the balloon, so that
            // corner a + 3 is always the one opposite a.
            foreach (var at in (ReadOnlySpan<Vector3>)[knot, end])
            {
                for (var k = 0; k < 3; k++)
                {
                    var (sin, cos) = MathF.SinCos(k * MathF.Tau / 3);
                    piece.Vertices.Add(new Vertex(at + (side * cos + front * sin) * thickness, side * cos + front * sin));
                }
            }
            for (var k = 0; k < 3; k++)
            {
                // The remainder closes the ring: for k = 2, b is the first corner again.
                int a = first + k, b = first + (k + 1) % 3;
                // Two triangles for each of the three sides, counterclockwise seen from outside.
                // Swapping the operands of a cross product above would turn them inwards. The
                // tube's ends stay open.
                piece.Triangles.AddRange([a, b, a + 3, b, b + 3, a + 3]);
            }
        }
        // The strings hang on the same bone as the balloons, so both move together and stay
        // joined.
        return Painting.Bake(piece, 300).Hang(static _ => BoneWeights.Of(Bone.Chest));
    }
}
