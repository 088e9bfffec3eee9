/*
 * Models shirt, rolled sleeves and vest as one body, and adds collar, tie and chain as separate
 * small pieces. Shapes are distance fields, negative inside; Join unites them and Common cuts one
 * by another. IsOpen describes the neckline for both Body and Paint, so the vest's cut and its
 * coloured border stay aligned. The tie and the chain take their depth from the physique's chest.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A waistcoat with a watch chain over a shirt with rolled sleeves and a wide silk tie.</summary>
internal static class Waistcoat
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        // The tie's field and the box it is sampled in both use this depth; they must move
        // together or the tie is cut off.
        var front = physique.Chest.Z + 0.012f;
        return new Garment()
            .Add(Tailor.Body(Body, Paint, 2400), Drape.Top)
            .Add(Tailor.Neck("collar", static place => OpenJacket.FoldedCollar(OnLeft(place)), (_, _) => Colours.Matt(dyes.Light), 620), Drape.Top)
            .Add(Tailor.Small("tie", Tie, (place, _) => Cloth.Dyed(dyes.Trim, Stripe((place.X + place.Y) / 0.016f) ? 0.9f : 0), new(0, 0.905f, front), new(0.035f, 0.075f, 0.035f), 300), Drape.Top)
            .Add(Tailor.Small("chain", Chain, (_, _) => Colours.Glowing(Colours.Of(0xFFC64D), 0.2f), new(0.036f, 0.785f, physique.Chest.Z + 0.006f), new(0.05f, 0.035f, 0.035f), 260), Drape.Top);

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            var shirt = Common(physique.Torso(at, 0.009f), 0.715f - at.Y, 0.008f);
            // The sleeve ends at 0.205, inside a thicker ring from 0.186 to 0.214 that forms the
            // roll.
            var sleeve = Join(Common(Physique.Sleeve(at, new(0.042f, 0.044f, 0.044f)), Cloth.AlongSleeve(at) - 0.205f, 0.006f),
                Common(Physique.Sleeve(at, new(0.048f)), MathF.Abs(Cloth.AlongSleeve(at) - 0.200f) - 0.014f, 0.005f), 0.003f);
            // The hem has two points in front, and is straight behind.
            var edge = 0.728f - (at.Z > 0 ? 0.030f * Ramp(0.045f, 0.012f, MathF.Abs(at.X - 0.026f)) : 0);
            // The largest limit wins, so the vest must be above the hem, inside the armhole and
            // outside the neckline. Below 0.90 the armhole line moves out: 0.088 there, 0.168 at
            // height 0.80.
            var vest = Common(physique.Torso(at, 0.0165f), MathF.Max(edge - at.Y, MathF.Max(at.X - 0.088f - MathF.Max(0, 0.90f - at.Y) * 0.8f, IsOpen(at))), 0.004f);
            return Common(Join(Join(shirt, sleeve, 0.025f), vest, 0.002f), at.Y - 0.985f, 0.006f);
        }

        // The neckline runs down to the first button.
        static float IsOpen(Vector3 at) => at.Z > 0 ? (at.Y - 0.842f) * 0.42f - at.X : -1;

        float Tie(Vector3 place)
        {
            var at = place - new Vector3(0, 0.900f, front);
            // The limb is rounded, so limiting its depth to 0.0055 either way flattens it to a
            // blade.
            var blade = Common(Limb(at, new(0, 0.052f, -0.004f), new(0, -0.042f, 0.001f), 0.0085f, 0.0165f), MathF.Abs(at.Z) - 0.0055f, 0.004f);
            return Join(blade, Ellipsoid(at, new(0, 0.058f, 0.002f), new(0.014f, 0.012f, 0.010f)), 0.002f);
        }

        float Chain(Vector3 place)
        {
            var near = float.MaxValue;
            for (var i = 0; i < 9; i++)
            {
                var t = i / 8f;
                // The links hang in an arc: height 0.800 at the first, 0.774 in the middle, 0.788
                // at the last.
                var link = new Vector3(0.008f + 0.052f * t, 0.800f - 0.020f * MathF.Sin(t * MathF.PI) - 0.012f * t, physique.Chest.Z + 0.014f - 0.018f * t * t);
                near = MathF.Min(near, (place - link).Length() - 0.0042f);
            }
            return near;
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsSleeve(at) || at.X > 0.090f + MathF.Max(0, 0.90f - at.Y) * 0.8f) return Cloth.Top(dyes.Light, at);
            // Positive inside the neckline, where the shirt shows; the 0.007 next to it becomes
            // the border. At height 0.942 the opening reaches 0.042 to each side.
            var open = IsOpen(at);
            if (open > 0) return Cloth.Top(dyes.Light, at);
            if (open > -0.007f && at.Z > 0) return Colours.Matt(dyes.Second);
            if (at.Z > 0 && at.Y < 0.84f)
            {
                if (at.X < 0.0012f) return Cloth.Dyed(dyes.Main, 1);
                var button = (at.Y - 0.742f) / 0.030f;
                // Wraps the height to between -0.5 and 0.5 of a spacing, so one circle test draws
                // a row of buttons, at 0.757, 0.787 and 0.817.
                button -= MathF.Floor(button) + 0.5f;
                if (Length(place.X - 0.010f, button * 0.030f) < 0.0052f) return Colours.Matt(dyes.Trim);
                if (MathF.Abs(at.Y - 0.778f) < 0.003f && at.X is > 0.040f and < 0.068f) return Colours.Matt(dyes.Second);
            }
            return Stripe(place.X / 0.013f, 0.12f) ? Cloth.Top(Vector3.Lerp(dyes.Main, dyes.Light, 0.35f), at) : Cloth.Top(dyes.Main, at);
        }
    }

    /// <summary>
    /// Floor keeps the fraction between 0 and 1 for negative x too, so stripes continue evenly
    /// across the middle.
    /// </summary>
    private static bool Stripe(float x, float part = 0.5f) => x - MathF.Floor(x) < part;
}
