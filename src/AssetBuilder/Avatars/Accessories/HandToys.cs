/*
 * Makes a lollipop, a wand, a fan and a pair of paws from distance fields and matching paint
 * functions. The first three go through HandAccessories.Held, which hands shape and paint a place
 * in the hand's own leaning frame, with z towards the thumb, so both can use the same measures.
 * Paws sets up its own frame without that lean, finishes the left paw and mirrors it for the
 * right. Paint limits repeat numbers from the shapes, so the two must be changed together.
 */
using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>More to hold while dancing, and paws to wear.</summary>
internal static class HandToys
{
    /// <summary>Two colours wound to a disc.</summary>
    public static List<Piece> Lollipop(Dyes dyes) =>
    [
        HandAccessories.Held("stick", static at => Limb(at, new(0, 0, -0.062f), new(0, 0, 0.066f), 0.0062f, 0.0062f), _ => Colours.Matt(dyes.Light), 260),
        HandAccessories.Held("sweet", static at => Ellipsoid(at, new(0, 0, 0.102f), new(0.0430f, 0.0140f, 0.0430f)), at =>
        {
            // Angle in turns plus distance gives a spiral. Where Atan2 jumps, the value changes by
            // one whole turn, which the fraction below hides. Straight above the middle, 0.019 out
            // gives 1.0 and the main colour, 0.0285 out gives 1.5 and the second.
            var wind = MathF.Atan2(at.X, at.Z - 0.102f) / MathF.Tau + Length(at.X, at.Z - 0.102f) / 0.0190f;
            return wind - MathF.Floor(wind) < 0.5f ? new(dyes.Main, 0.15f) : Colours.Matt(dyes.Second);
        }, 620),
    ];

    /// <summary>A star on a staff, as in every good story about magic.</summary>
    public static List<Piece> Wand(Dyes dyes) =>
    [
        HandAccessories.Held("staff", static at => Join(Limb(at, new(0, 0, -0.068f), new(0, 0, 0.076f), 0.0085f, 0.0070f), (at - new Vector3(0, 0, -0.066f)).Length() - 0.0130f, 0.003f),
            at => MathF.Sin(at.Z * 260 + MathF.Atan2(at.X, at.Y)) > 0.3f ? dyes.Trimming : Colours.Matt(dyes.Main), 420),
        HandAccessories.Held("star", static at => HeadAccessories.Star3(new(at.X, at.Z - 0.108f, at.Y), 0.044f, 0.0165f), at =>
            new(Vector3.Lerp(dyes.Second, dyes.Light, Ramp(0.03f, 0, Length(at.X, at.Z - 0.108f))), 0.8f), 620),
    ];

    /// <summary>An open folding fan with a branch in blossom.</summary>
    public static List<Piece> Fan(Dyes dyes)
    {
        // The leaf reaches 0.152 from its pivot, so the default width of Held would cut off its
        // sides.
        return [HandAccessories.Held("fan", Shape, Paint, 1300, 0.155f)];

        static (float Far, float Turn) Around(Vector3 at) => (Length(at.X, at.Z + 0.018f), MathF.Atan2(at.X, at.Z + 0.018f));

        static float Shape(Vector3 at)
        {
            var (far, turn) = Around(at);
            // A zigzag that repeats every 0.17 radians: at turn 0 it is +0.0028, at 0.085 it is
            // -0.0028. Paint uses the same period, which keeps the sticks in step with the folds.
            var fold = 0.0028f * (MathF.Abs(turn / 0.17f - MathF.Floor(turn / 0.17f) - 0.5f) * 4 - 1);
            // Angle times radius is a length along the arc, comparable with the other limits. The
            // floor of 0.02 keeps the side limit from fading to nothing at the pivot. The folds
            // grow only from 0.03 to 0.09 outwards.
            var leaf = Common((MathF.Abs(turn) - 1.15f) * MathF.Max(0.02f, far), MathF.Max(far - 0.152f, MathF.Abs(at.Y - fold * Ramp(0.03f, 0.09f, far)) - 0.0036f), 0.003f) * 0.8f;
            return Join(leaf, (at + new Vector3(0, 0, 0.018f)).Length() - 0.0105f, 0.003f);
        }

        Vector4 Paint(Vector3 at)
        {
            var (far, turn) = Around(at);
            if (far > 0.144f) return dyes.Trimming;
            if (far < 0.062f) return MathF.Abs(turn / 0.17f - MathF.Floor(turn / 0.17f) - 0.5f) < 0.2f ? Colours.Matt(dyes.Second) : Colours.Matt(dyes.Second * 0.65f);
            var branch = MathF.Abs(far - 0.086f - 0.030f * turn - 0.004f * MathF.Sin(turn * 7));
            // The pairs hold an angle and a distance from the pivot, not x and y. Blossoms are
            // tested before the branch is drawn, so they cover it.
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-0.75f, 0.078f), (-0.30f, 0.092f), (0.10f, 0.108f), (0.52f, 0.090f), (0.85f, 0.122f)])
                if (Emblems.Flower((turn - x) * far / 0.013f, (far - y) / 0.013f) is { } isPetal) return isPetal ? Colours.Matt(dyes.Trim) : Colours.Matt(dyes.Light);
            return branch < 0.0020f ? Colours.Matt(dyes.Second) : Colours.Matt(Vector3.Lerp(dyes.Main, dyes.Light, Ramp(0.07f, 0.15f, far)));
        }
    }

    /// <summary>Round mittens with pads.</summary>
    public static List<Piece> Paws(Dyes dyes)
    {
        var middle = Skeleton.Joint(Bone.HandL) + Skeleton.ArmDirection * 0.042f;
        var left = Painting.Bake(Mesher.Mesh(new("paw") { Shape = place => Shape(To(place)), Paint = (place, _) => Paint(To(place)) },
            middle - new Vector3(0.11f), middle + new Vector3(0.11f), 0.0048f, 900, 0.03f, 0.003f), Garment.Density)
            .Hang(Drape.Hand);
        return [left, left.Mirrored("paw_r")];

        // x runs along the fingers, y out of the palm, z towards the thumb.
        Vector3 To(Vector3 place) => new(Vector3.Dot(place - middle, Skeleton.ArmDirection), Vector3.Dot(place - middle, Skeleton.Palm), place.Z - middle.Z);

        static float Shape(Vector3 at)
        {
            var d = Join(Ellipsoid(at, default, new(0.054f, 0.040f, 0.050f)), Limb(at, new(-0.034f, 0, 0), new(-0.020f, 0, 0), 0.035f, 0.035f), 0.012f);
            // The square of i sets the outer two fingers back: their middles lie at 0.036, that of
            // the middle one at 0.046. Paint steps its pads back by the same 0.010.
            for (var i = -1; i <= 1; i++) d = Join(d, Ellipsoid(at, new(0.046f - 0.010f * i * i, 0, i * 0.029f), new(0.021f, 0.024f, 0.0185f)), 0.004f);
            // The cuff begins where sleeves end.
            return Join(Common(d, -0.036f - at.X, 0.004f), Length(Length(at.Y, at.Z) - 0.035f, at.X + 0.026f) - 0.0115f, 0.003f);
        }

        Vector4 Paint(Vector3 at)
        {
            // The cuff's ring ends at -0.026 + 0.0115 = -0.0145, so this limit takes in the whole
            // of it.
            if (at.X < -0.013f) return Colours.Matt(dyes.Second);
            if (at.Y > 0.008f)
            {
                if (Length(at.X + 0.010f, at.Z) < 0.020f - 0.10f * MathF.Max(0, at.X + 0.01f)) return Colours.Matt(dyes.Trim);
                for (var i = -1; i <= 1; i++)
                    if (Length(at.X - 0.040f + 0.010f * i * i, at.Z - i * 0.027f) < 0.0105f) return Colours.Matt(dyes.Trim);
            }
            return Cloth.Dyed(dyes.Main, 0, Ramp(0.02f, -0.05f, at.X) * 0.5f);
        }
    }
}
