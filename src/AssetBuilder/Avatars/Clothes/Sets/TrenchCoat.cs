/*
 * Builds the pieces of a belted coat, with a lining for girls and trousers for others. Body grows
 * the coat in layers, each a little further out than the one it covers: torso and sleeves, cuff
 * straps, cape, then belt. Paint knows nothing of those layers and finds them again by position,
 * so its numbers must follow the ones in Body. Belt ties the band, the knot, the paint and the top
 * of the tail to one height.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Two rows of buttons, a tied belt and a cape over the shoulders. Slim trousers or shorts go with it.</summary>
internal static class TrenchCoat
{
    private const float Belt = 0.772f;

    public static List<Piece> Sew(Physique physique, Dyes dyes)
    {
        // The tail starts 8 mm above the middle of the belt, while Body reaches down to 0.750, so
        // the two overlap behind the band.
        var tail = physique.IsGirl ? new CoatTail(Belt + 0.008f, 0.430f, 0, 0.112f) : new CoatTail(Belt + 0.008f, 0.395f, 0, 0.108f);
        // Places both the knot and the box it is meshed in, so they move together with the waist.
        var front = physique.Waist.Z + 0.028f;
        List<Piece> pieces =
        [
            Tailor.Body(Body, Paint, 2700).Hang(Drape.Top),
            Tailor.Neck("collar", static place => OpenJacket.FoldedCollar(OnLeft(place)) - 0.002f, (_, _) => Colours.Matt(dyes.Second), 640).Hang(Drape.Top),
            Tailor.Small("buckle", Knot, (_, _) => Colours.Matt(dyes.Second), new(0.012f, Belt - 0.020f, front + 0.004f), new(0.055f, 0.060f, 0.045f), 420).Hang(Drape.Top),
            tail.Sew(physique, PaintTail),
        ];
        // The trousers have fixed colours and ignore the dyes of the coat.
        return physique.IsGirl ? Lining.Close(pieces, physique, dyes.Main) : [.. pieces, .. CoatTrousers.Sew(physique, Dyes.Of(0x3A3552, 0x2A2640, 0x2A2640, 0xFFFFFF)).Pieces];

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            var d = Common(Join(physique.Torso(at, 0.020f), Ellipsoid(at, new(0, 0.80f, 0), new(physique.Waist.X + 0.030f, 0.07f, physique.Waist.Z + 0.026f)), 0.03f), 0.750f - at.Y, 0.008f);
            d = Join(d, Physique.Sleeve(at, new(0.049f, 0.050f, 0.050f), 0.90f), 0.03f);
            // The strap spans 0.228 to 0.244 along the sleeve. Paint colours 1.5 mm more at each
            // end, so the strap's edges are covered too.
            d = Join(d, Common(Physique.Sleeve(at, new(0.0545f)), MathF.Abs(Cloth.AlongSleeve(at) - 0.236f) - 0.008f, 0.003f), 0.002f);
            // The cape ends below the shoulder blades.
            var cape = Common(Join(physique.Torso(at, 0.0265f), Physique.Sleeve(at, new(0.0550f)), 0.03f), MathF.Max(Cape(at) - at.Y, Cloth.AlongSleeve(at) - 0.050f), 0.003f);
            d = Join(d, cape, 0.002f);
            return Common(Join(d, Cloth.Band(at, Belt, 0.013f, physique.Waist.X + 0.036f, physique.Waist.Z + 0.033f, 0.004f), 0.002f), at.Y - 0.985f, 0.006f);
        }

        // The lower edge of the cape. In front it climbs from 0.905 to 1.105 towards the middle,
        // above the cut at 0.985, so the cape stays open there.
        static float Cape(Vector3 at) => at.Z > 0 ? 0.905f + Ramp(0.05f, 0.02f, at.X) * 0.2f : 0.868f;

        float Knot(Vector3 place)
        {
            // The place is not folded onto the left here, so there is a single knot, 12 mm off the
            // middle.
            var at = place - new Vector3(0.012f, Belt, front + 0.006f);
            var tails = MathF.Min(Limb(at, default, new(0.022f, -0.060f, 0.006f), 0.006f, 0.0095f), Limb(at, default, new(-0.012f, -0.050f, 0.006f), 0.006f, 0.0090f));
            return Join(Common(tails, MathF.Abs(at.Z - 0.003f) - 0.006f, 0.003f), Ellipsoid(at, default, new(0.015f, 0.014f, 0.010f)), 0.002f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsSleeve(at)) return MathF.Abs(Cloth.AlongSleeve(at) - 0.236f) < 0.0095f ? Colours.Matt(dyes.Second) : Cloth.Top(dyes.Main, at);
            // Tested before the front, so the belt hides the button that the pattern would put at
            // 0.775.
            if (MathF.Abs(at.Y - Belt) < 0.0145f) return Colours.Matt(dyes.Second);
            if (place.Z > 0.02f)
            {
                // The check fills a V that widens upwards: at height 0.955 it reaches 0.031 to
                // each side. It reads the unfolded place, so the pattern is not mirrored.
                if (at.Y > 0.905f && at.X < (at.Y - 0.905f) * 0.62f) return Tartan.At(place.X / 0.034f, place.Y / 0.034f, dyes);
                if (MathF.Abs(at.X - 0.030f) < 0.0062f && IsButton(at)) return dyes.Trimming;
                // The unfolded X puts this line on one side only, where the front closes.
                if (MathF.Abs(place.X + 0.014f) < 0.0014f) return Cloth.Dyed(dyes.Main, 1);
            }
            return Cloth.Top(dyes.Main, at);
        }

        static bool IsButton(Vector3 at)
        {
            // Buttons repeat every 0.040, centred at 0.815, 0.855 and so on. Floor keeps the
            // pattern regular below 0.795 too.
            var y = (at.Y - 0.795f) / 0.040f;
            return Length(at.X - 0.030f, (y - MathF.Floor(y) - 0.5f) * 0.040f) < 0.0062f;
        }

        Vector4 PaintTail(Vector3 place, float edge, float above)
        {
            if (above is > 0.008f and < 0.0105f || edge is > 0.05f and < 0.07f) return Cloth.Dyed(dyes.Main, 1);
            // Two bars in front, from 0.056 to 0.108 on either side of the middle.
            if (place.Z > 0 && MathF.Abs(MathF.Abs(place.X) - 0.082f) < 0.026f && MathF.Abs(place.Y - 0.690f) < 0.007f) return Cloth.Dyed(dyes.Main, 0.8f);
            return Cloth.Dyed(dyes.Main, 0, Ramp(0.74f, 0.42f, place.Y) * 0.8f);
        }
    }
}
