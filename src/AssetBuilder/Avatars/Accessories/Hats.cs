/*
 * Describes headgear as distance fields with matching paint functions and hands both to
 * Solids.Make, together with the bone, the middle and half size of the box to mesh, a triangle
 * count and a cell size. Gat, straw hat and beret measure in the frame of HatHair.To, where the
 * underside of the hat is at height 0. Top hat, headphones and wreath follow the head instead, by
 * its distance from HatBlock.Off, and the halo has a tilted frame of its own. A shape that is
 * moved or enlarged must still fit its box.
 */
using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.Engine;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Hats of all kinds. Hair is pressed flat under those with a piece named "hat", and only makes room for the others.</summary>
internal static class Hats
{
    /// <summary>A scholar's hat: a wide brim of horsehair, a tall crown, and strings of beads at the sides.</summary>
    public static List<Piece> Gat(Dyes dyes)
    {
        return [Solids.Make(Bone.Head, HatFit.Hat, Shape, Paint, new(0, 1.345f, -0.01f), new(0.28f, 0.15f, 0.28f), 1300, 0.0058f),
            Solids.Make(Bone.Head, "beads", Beads, (place, _) => MathF.Sin(place.Y * 230) > 0.4f ? Colours.Matt(dyes.Light) : dyes.Trimming,
            new(0, 1.205f, 0.02f), new(0.23f, 0.135f, 0.03f), 620, 0.0042f)];

        static float Shape(Vector3 place)
        {
            var at = HatHair.To(place);
            var far = Length(at.X, at.Z);
            var disc = Common(far - 0.262f, MathF.Abs(at.Y - 0.0042f) - 0.0042f, 0.003f);
            // The crown narrows as it rises, from a radius of 0.154 at the brim to about 0.123 at
            // its top, 0.130 higher.
            return Join(disc, Common(far - 0.154f + at.Y * 0.24f, MathF.Max(-at.Y, at.Y - 0.130f), 0.006f), 0.006f) * 0.95f;
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = HatHair.To(place);
            var far = Length(at.X, at.Z);
            // The height limits belong to the crown alone: either the outer 8 thousandths of the
            // brim, or a ribbon round everything nearer than 0.158.
            if (far > 0.254f || far < 0.158f && at.Y is > 0.014f and < 0.030f) return dyes.Trimming;
            // Woven hair catches the light in fine lines.
            var line = MathF.Atan2(place.X, place.Z + 0.012f) / MathF.Tau * 72;
            return Colours.Matt(line - MathF.Floor(line) < 0.22f ? dyes.Second : dyes.Main);
        }

        static float Beads(Vector3 place)
        {
            var at = OnLeft(place);
            var near = float.MaxValue;
            // Neighbours lie at least 0.0185 apart and the largest two radii that meet add up to
            // 0.0148, so the beads stay separate and a plain minimum is enough. Beads 3 and 7 are
            // the large ones.
            for (var i = 0; i < 11; i++) near = MathF.Min(near, (at - new Vector3(0.202f + 0.006f * MathF.Sin(i * 0.6f), 1.297f - i * 0.0185f, 0.022f)).Length() - (i % 4 == 3 ? 0.0088f : 0.0060f));
            return near;
        }
    }

    /// <summary>Straw with a ribbon, its brim a little wavy.</summary>
    public static List<Piece> Straw(Dyes dyes)
    {
        return [Solids.Make(Bone.Head, HatFit.Hat, Shape, Paint, new(0, 1.325f, -0.02f), new(0.30f, 0.16f, 0.31f), 1500, 0.0066f)];

        static float Shape(Vector3 place)
        {
            var at = HatHair.To(place);
            var far = Length(at.X, at.Z);
            // One plus the cosine is never negative, so the wave only lifts the brim, by up to
            // 0.020 at three places round its edge, the front among them. It starts at 0.18,
            // outside the crown, and leaves the seam between them level.
            var brim = Common(far - 0.280f, MathF.Abs(at.Y - 0.0052f - 0.010f * (1 + MathF.Cos(MathF.Atan2(at.X, at.Z) * 3)) * Ramp(0.18f, 0.28f, far)) - 0.0052f, 0.004f);
            return Join(brim, Common(Ellipsoid(at, new(0, 0.016f, 0), new(0.166f, 0.116f, 0.166f)), -at.Y, 0.006f), 0.008f) * 0.95f;
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = HatHair.To(place);
            var far = Length(at.X, at.Z);
            // The distance is needed as well as the height: the lifted edge of the brim reaches
            // about 0.030 and would otherwise be painted as ribbon.
            if (at.Y is > 0.012f and < 0.044f && far < 0.176f) return at.Y is < 0.016f or > 0.040f ? Colours.Matt(dyes.Light) : Colours.Matt(dyes.Trim);
            // Rings of straw are counted by height on the crown and by distance on the brim, since
            // each of these hardly changes across the other part.
            var weave = at.Y > 0.044f ? at.Y / 0.011f : far / 0.011f;
            return Cloth.Dyed(far > 0.272f ? dyes.Second : dyes.Main, weave - MathF.Floor(weave) < 0.25f ? 0.75f : 0);
        }
    }

    /// <summary>Soft felt on a band, pulled to one side, with its little stalk.</summary>
    public static List<Piece> Beret(Dyes dyes)
    {
        return [Solids.Make(Bone.Head, HatFit.Hat, Shape, Paint, new(0, 1.35f, -0.02f), new(0.24f, 0.13f, 0.22f), 1100, 0.0060f)];

        // Moves the felt towards negative X and shears it, so that it hangs lower on that side.
        // Shape and Paint both use this, which keeps the star on the felt.
        static Vector3 Pulled(Vector3 at) => new(at.X + 0.020f, at.Y - 0.036f - 0.20f * at.X, at.Z);

        static float Shape(Vector3 place)
        {
            var at = HatHair.To(place);
            // The band is measured with the unpulled distance and height, so it stays level on the
            // head while the felt slips.
            var (felt, far) = (Pulled(at), Length(at.X, at.Z));
            var d = Join(Ellipsoid(felt, default, new(0.186f, 0.058f, 0.180f)), Limb(felt, new(0, 0.048f, 0), new(0.004f, 0.078f, 0.002f), 0.007f, 0.006f), 0.008f);
            return Common(Join(d, Common(far - 0.160f, MathF.Abs(at.Y - 0.020f) - 0.030f, 0.006f), 0.006f), -at.Y, 0.006f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = HatHair.To(place);
            if (at.Y < 0.012f) return Colours.Matt(dyes.Second);
            at = Pulled(at);
            // The star is tested in X and Y only and would show through on the back of the hat as
            // well without the limit on Z.
            return place.Z > 0.05f && Emblems.Star((at.X - 0.070f) / 0.017f, at.Y / 0.017f)
                ? dyes.Trimming : Cloth.Dyed(dyes.Main, Cloth.Fold(at.X, at.Y - 0.012f + at.Z * 0.1f, 0.09f, 0.010f) * 0.7f, Ramp(0.03f, -0.02f, at.Y));
        }
    }

    /// <summary>Far too small, tilted over one ear, with a rose and a feather. Its brim is as round as the head.</summary>
    public static List<Piece> TopHat(Dyes dyes)
    {
        var middle = HatBlock.At(new(0.46f, 0.86f, 0.30f));
        var to = HatBlock.From(middle, new(0.42f, 0.90f, 0.16f), Vector3.UnitZ);
        return [Solids.Make(Bone.Head, "top_hat", Shape, (place, _) => Paint(to(place)), middle + new Vector3(0.02f, 0.045f, 0), new(0.12f, 0.10f, 0.10f), 1300, 0.0044f)];

        float Shape(Vector3 place)
        {
            var at = to(place);
            var far = Length(at.X, at.Z);
            // The brim's thickness is measured from the head and not along at.Y, which is what
            // bends it. It begins just under the head's surface, at -0.0005, and leaves no gap.
            var hat = Join(Common(far - 0.070f, MathF.Abs(HatBlock.Off(place) - 0.0045f) - 0.0050f, 0.004f),
                Common(far - 0.044f - 0.09f * MathF.Max(0, at.Y - 0.03f), MathF.Max(-at.Y, at.Y - 0.084f), 0.005f), 0.004f);
            hat = Join(hat, (at - new Vector3(-0.024f, 0.018f, 0.046f)).Length() - 0.0185f, 0.002f);
            return Join(hat, Common(Limb(at, new(-0.034f, 0.022f, 0.040f), new(-0.066f, 0.088f, 0.030f), 0.008f, 0.013f), MathF.Abs(at.Z - 0.036f) - 0.005f, 0.004f), 0.002f);
        }

        Vector4 Paint(Vector3 at)
        {
            var rose = (at - new Vector3(-0.024f, 0.018f, 0.046f)).Length();
            if (rose < 0.0205f)
            {
                // The angle counts two per turn, which gives a spiral with two arms. Its jump is
                // then a whole 2 and vanishes in the fraction.
                var wind = MathF.Atan2(at.X + 0.024f, at.Y - 0.018f) / MathF.Tau * 2 + Length(at.X + 0.024f, at.Y - 0.018f) / 0.008f;
                return Cloth.Dyed(dyes.Second, wind - MathF.Floor(wind) < 0.3f ? 1 : 0);
            }
            // The last condition keeps the feather's colour off the crown, whose radius stays
            // below 0.049 + 0.09 * Y at these heights.
            if (at.X < -0.034f && at.Z > 0.026f && at.Y > 0.026f && Length(at.X, at.Z) > 0.049f + 0.09f * at.Y) return Colours.Matt(dyes.Light);
            return at.Y is > 0.006f and < 0.024f ? dyes.Trimming : Cloth.Dyed(dyes.Main, 0, Ramp(0.06f, 0, at.Y) * 0.5f);
        }
    }

    /// <summary>
    /// Shared by the shape, paint and box of the cups and by the lower end of the band, so these
    /// move together. The height where the band is cut off, 1.170, is a separate number and must
    /// stay within the cups.
    /// </summary>
    private static readonly Vector3 cup = new(0.149f, 1.163f, -0.006f);

    /// <summary>Over the head from ear to ear, with rings that shine to the beat.</summary>
    public static List<Piece> Headphones(Dyes dyes)
    {
        return
        [
            Solids.Make(Bone.Head, "band", static place =>
            {
                // Across the head the band is 0.0072 to either side, but the factor 0.45 stretches
                // it to 0.016 from front to back. It sinks towards the ears, from 0.006 off the
                // head to 0.008 within.
                var ring = Length(HatBlock.Off(place) - Mix(-0.008f, 0.006f, Ramp(1.19f, 1.29f, place.Y)), (place.Z - Middle(place.Y)) * 0.45f) - 0.0072f;
                return Common(ring, 1.170f - place.Y, 0.004f);
            }, (place, _) => place.Y > 1.34f && MathF.Abs(place.Z - Middle(place.Y)) > 0.008f ? Colours.Matt(dyes.Second) : Colours.Matt(dyes.Main),
                new(0, 1.28f, 0), new(0.19f, 0.125f, 0.04f), 1000, 0.0042f),
            Solids.Make(Bone.Head, "cups", static place =>
            {
                var at = OnLeft(place) - cup;
                var far = Length(at.Y, at.Z);
                var shell = Join(Common(far - 0.050f, MathF.Abs(at.X) - 0.015f, 0.010f), Common(far - 0.038f, MathF.Abs(at.X - 0.014f) - 0.010f, 0.005f), 0.002f);
                // The cushion reaches the ear, however thin the hair is. Short hair covers its narrow end.
                return Join(shell, Common((far - Mix(0.024f, 0.043f, Ramp(-0.046f, -0.014f, at.X))) * 0.8f, MathF.Abs(at.X + 0.034f) - 0.026f, 0.008f), 0.003f);
            }, (place, _) =>
            {
                var at = OnLeft(place) - cup;
                var far = Length(at.Y, at.Z);
                // Cushion and shell are told apart by depth alone, so this must come first: the
                // ring and the bolt are tested only in Y and Z.
                if (at.X < -0.003f) return Colours.Matt(dyes.Second);
                return far is > 0.026f and < 0.035f ? dyes.Trimming : Emblems.Bolt(at.Z / 0.016f, at.Y / 0.022f) ? dyes.Trimming : Colours.Matt(dyes.Main);
            }, cup with { X = 0 }, new(0.215f, 0.062f, 0.062f), 1100, 0.0048f),
        ];

        // The middle of the band, which runs from before the crown down to the ears.
        static float Middle(float high) => Mix(cup.Z, 0.012f, Ramp(1.18f, 1.33f, high));
    }

    /// <summary>A ring of light that floats above its wearer.</summary>
    public static List<Piece> Halo(Dyes dyes) =>
        [Solids.Make(Bone.Head, "halo", static place => Ring(To(place), 0.088f, 0.0082f), (place, _) =>
            new(Vector3.Lerp(dyes.Main, dyes.Light, Ramp(0, 0.006f, To(place).Y)), 0.9f), new(0, 1.482f, -0.030f), new(0.115f, 0.045f, 0.115f), 700, 0.0046f)];

    /// <summary>
    /// Moves a place into the halo's frame and tilts it by about 14 degrees, front up. Shape and
    /// paint both need it, and the offset is the same point as the middle of the halo's box.
    /// </summary>
    private static Vector3 To(Vector3 place)
    {
        var from = place - new Vector3(0, 1.482f, -0.030f);
        return new(from.X, from.Y * 0.97f - from.Z * 0.24f, from.Z * 0.97f + from.Y * 0.24f);
    }

    /// <summary>Blossoms in two colours, wound to a band that ends above the ears.</summary>
    public static List<Piece> Wreath(Dyes dyes)
    {
        // An odd count puts one blossom at the very front. The whole-number half, 5, then gives
        // equal sides, from -95 to 95 degrees, and leaves the back open.
        const int count = 11;
        const float step = 19 * MathF.PI / 180;
        Vector3[] blossoms = [.. Enumerable.Range(0, count).Select(Place)];
        return [Solids.Make(Bone.Head, "wreath", Shape, Paint, new(0, 1.300f, 0.040f), new(0.20f, 0.085f, 0.16f), 1900, 0.0056f)];

        // It runs round the head as on a globe, higher at the front.
        static float High(float turn) => 0.70f - 0.10f * turn * turn;

        static Vector3 Place(int i)
        {
            var turn = (i - count / 2) * step;
            var (sin, cos) = MathF.SinCos(turn);
            return HatBlock.At(new(sin, High(turn), cos), 0.004f);
        }

        // Shape joins only this one blossom to the leaves, and Paint takes its colour from the
        // same choice, so form and colour agree on which blossom a place belongs to.
        int Nearest(Vector3 place) => Enumerable.Range(0, count).MinBy(i => (blossoms[i] - place).LengthSquared());

        float Shape(Vector3 place)
        {
            var from = place - HatBlock.Centre;
            var turn = MathF.Atan2(from.X, from.Z);
            // High is a slope, height per distance from the axis, just as in the directions that
            // Place passes on. The strand of leaves therefore runs through the blossoms.
            var leaves = Length(HatBlock.Off(place) - 0.002f, from.Y - High(turn) * Length(from.X, from.Z)) - 0.0095f;
            // The strand goes 0.10 radians past the last blossom. The factor 0.14 turns the angle
            // into roughly a length, to match the other field.
            return Join(Common(leaves, (MathF.Abs(turn) - count / 2 * step - 0.10f) * 0.14f, 0.004f), Blossom(place, Nearest(place)), 0.003f);
        }

        float Blossom(Vector3 place, int i)
        {
            var (at, outwards) = (place - blossoms[i], Unit(blossoms[i] - HatBlock.Centre));
            var high = Vector3.Dot(at, outwards);
            // The cross product needs a blossom that is not straight above the centre. High stays
            // at 0.70 or less, so none comes near that.
            var (flat, side) = (at - outwards * high, Unit(Vector3.Cross(Vector3.UnitY, outwards)));
            var turn = MathF.Atan2(Vector3.Dot(flat, side), Vector3.Dot(flat, Vector3.Cross(outwards, side)));
            // Five petals: the edge swings between 0.030 at their tips and 0.020 between them.
            return Common(flat.Length() - 0.025f - 0.005f * MathF.Cos(turn * 5), MathF.Abs(high - 0.004f) - 0.0085f, 0.006f) * 0.9f;
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var i = Nearest(place);
            // The small allowance keeps petals in their own colour where the smooth join and the
            // mesh depart a little from the exact blossom.
            if (Blossom(place, i) > 0.0015f) return Colours.Matt(dyes.Second);
            var far = (place - blossoms[i]).Length();
            return far < 0.0125f ? dyes.Trimming : Cloth.Dyed(i % 2 == 0 ? dyes.Main : dyes.Light, Ramp(0.022f, 0.014f, far) * 0.7f);
        }
    }
}
