/*
 * Builds the gown's pieces for one physique: bodice, collar and rose are shaped by fields, the
 * skirt is woven as two cone tiers. Each paint function has to find edges and folds again from a
 * place alone, so it shares its numbers, and for the garlands Edge, with the shape it colours.
 * Lining.Close comes last, since it measures the hanging skirt pieces to fit the lining inside
 * them.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A lace neck, a tight bodice, and a skirt that is gathered up in garlands over a paler one.</summary>
internal static class BallGown
{
    private const float Waist = 0.790f, Hem = 0.305f;
    private const int Garlands = 7;

    public static List<Piece> Sew(Physique physique, Dyes dyes)
    {
        // The rose's shape, its paint and the place given to Tailor.Small all use this depth and
        // must move together.
        var front = physique.Chest.Z + 0.012f;
        return Lining.Close(
        [
            Tailor.Body(Bodice, Paint, 2300).Hang(Drape.Top),
            Tailor.Neck("collar", static place => Common(Cloth.Collar(OnLeft(place), 0.050f, 0.0080f, 2.2f), OnLeft(place).Y - 1.025f, 0.003f),
                (place, _) => place.Y > 1.008f ? dyes.Trimming : Colours.Matt(dyes.Light), 420).Hang(Drape.Top),
            Tailor.Small("rose", place => Rose(place - new Vector3(0.030f, 0.872f, front)), (place, _) =>
                PaintRose(place - new Vector3(0.030f, 0.872f, front)), new(0.030f, 0.872f, front), new(0.035f), 420).Hang(Drape.Top),
            .. Cone.Skirt(Garlands * 10, new(4, Over, PaintOver), new(4, Under, PaintUnder)),
        ], physique, dyes.Main, dyes.Light);

        float Bodice(Vector3 place)
        {
            var at = OnLeft(place);
            // The bodice ends at 0.760, 30 mm below the skirt's upper edge, so that the two
            // overlap.
            var body = Common(physique.Torso(at, 0.010f), Waist - 0.030f - at.Y, 0.006f);
            var puff = Ellipsoid(at, new(0.122f, 0.915f, -0.006f), new(0.048f, 0.044f, 0.052f)) + 0.0025f * MathF.Sin(MathF.Atan2(at.Z + 0.006f, at.Y - 0.915f) * 11);
            return Common(Join(Join(body, Common(Physique.Sleeve(at, new(0.042f)), Cloth.AlongSleeve(at) - 0.070f, 0.005f), 0.02f), puff, 0.010f), at.Y - 0.985f, 0.006f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            // Sleeves come first, since the puffs reach higher than the neckline and would be
            // painted as lace.
            if (Cloth.AlongSleeve(at) > 0.010f && at.X > 0.088f) return Cloth.AlongSleeve(at) > 0.060f ? dyes.Trimming : Cloth.Dyed(dyes.Second, 0);
            // A heart-shaped neckline under lace.
            var edge = 0.908f + 0.016f * MathF.Sin(MathF.Min(at.X / 0.056f, 1) * MathF.PI) - 0.010f * Ramp(0.02f, 0, at.X);
            // The edge lies at 0.898 in the middle, rises to 0.924 at 28 mm to the side and is
            // back at 0.908 from 56 mm on.
            if (at.Y > edge)
            {
                var (x, y) = (place.X / 0.014f, place.Y / 0.014f);
                return Length(x - MathF.Floor(x) - 0.5f, y - MathF.Floor(y) - 0.5f) < 0.26f ? Colours.Matt(dyes.Second) : Colours.Matt(dyes.Light);
            }
            if (at.Y > edge - 0.006f || MathF.Abs(at.Y - Waist) < 0.009f) return dyes.Trimming;
            // Two seams on each side lean outwards as they rise: the inner one is 18 mm from the
            // middle at the waist and 48 mm at 0.1 m above it.
            return Cloth.Dyed(dyes.Main, MathF.Abs(at.X - 0.018f - (at.Y - Waist) * 0.30f) < 0.0012f || MathF.Abs(at.X - 0.044f - (at.Y - Waist) * 0.22f) < 0.0012f ? 1 : 0, 0.3f);
        }

        // The skirt is as straight as a tent, or it would stand up like a table round a sitting dancer.
        static Vector3 At(float turn, float height, float more)
        {
            var (sin, cos) = MathF.SinCos(turn);
            // Height alone sets the basic width, so both tiers follow one cone and only "more"
            // keeps them apart. Half-way down, at 0.5475, the width is 0.175.
            var wide = Mix(0.080f, 0.270f, (Waist - height) / (Waist - Hem)) + more;
            return new(sin * wide, height, cos * wide * 0.92f);
        }

        // Begins 18 mm above the garlands' edge and further in, so the upper tier covers the seam.
        static Vector3 Under(float turn, float down) => At(turn, Mix(Edge(turn) + 0.018f, Hem, down), 0.010f * down * MathF.Cos(turn * 14) - 0.004f);

        Vector4 PaintUnder(Vector3 place, Vector3 normal)
        {
            if (place.Y < Hem + 0.010f || place.Y is > Hem + 0.022f and < Hem + 0.029f) return dyes.Trimming;
            // Dividing z by 0.92 undoes the flattening in At and gives back the angle, so the
            // shade falls into the valleys of the folds, where the cosine is -1.
            return Cloth.Dyed(dyes.Light, (0.5f - 0.5f * MathF.Cos(MathF.Atan2(place.X, place.Z / 0.92f) * 14)) * 0.6f);
        }

        // The upper skirt is held up at seven places. It hangs lower behind, so that a sitting dancer folds the skirt under the garlands, not through
        // them.
        static float Edge(float turn) => 0.585f - 0.100f * MathF.Abs(MathF.Sin(turn * Garlands / 2)) - 0.070f * Ramp(0.3f, -0.5f, MathF.Cos(turn));

        static Vector3 Over(float turn, float down) => At(turn, Mix(Waist, Edge(turn), down), 0.012f * down + 0.010f * MathF.Sin(down * MathF.PI));

        Vector4 PaintOver(Vector3 place, Vector3 normal)
        {
            var turn = MathF.Atan2(place.X, place.Z / 0.92f);
            var above = place.Y - Edge(turn);
            if (above < 0.010f) return dyes.Trimming;
            // This is 0 where the skirt is held up and 1 in the middle of a garland.
            var held = MathF.Abs(MathF.Sin(turn * Garlands / 2));
            if (held < 0.16f && above < 0.036f) return Colours.Matt(dyes.Second);
            // Folds run down to the places where the skirt is held up.
            var fold = MathF.Cos(turn * Garlands * 3) * Ramp(0.75f, 0.2f, held) * Ramp(0.20f, 0.04f, above);
            return Cloth.Dyed(Vector3.Lerp(dyes.Second, dyes.Main, Ramp(0, 0.14f, above)), MathF.Max(0, fold) * 0.8f);
        }

        static float Rose(Vector3 at) => Ellipsoid(at, default, new(0.024f, 0.024f, 0.015f)) + 0.0020f * MathF.Sin(MathF.Atan2(at.X, at.Y) * 5 + at.Length() * 300);

        Vector4 PaintRose(Vector3 at)
        {
            // The angle adds exactly 2 in a full circle, so the spiral has no break where Atan2
            // jumps from half a turn to minus half.
            var wind = MathF.Atan2(at.X, at.Y) / MathF.Tau * 2 + Length(at.X, at.Y) / 0.0095f;
            return Cloth.Dyed(dyes.Second, wind - MathF.Floor(wind) < 0.3f ? 1 : 0);
        }
    }
}
