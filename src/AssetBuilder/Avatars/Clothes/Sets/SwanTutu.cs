/*
 * Builds a feathered bodice and four layers of tulle, closed by a lining. Tulle is called with
 * layer 0 to 3, from the top one to the lowest, and the number sets drop, reach, folds and how the
 * layer hangs. Within a layer, At and PaintTulle share Reach, so the trimming follows the edge of
 * the mesh.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A ballet dress: feathers over the breast, and stiff tulle that stands out from the hips.</summary>
internal static class SwanTutu
{
    public static List<Piece> Sew(Physique physique, Dyes dyes)
    {
        return Lining.Close(
        [
            Tailor.Body(Bodice, Paint, 2100).Hang(Drape.Top),
            .. Enumerable.Range(0, 4).Select(Tulle),
        ], physique, dyes.Second, dyes.Light);

        float Bodice(Vector3 place)
        {
            var at = OnLeft(place);
            // Cutting the sleeve 0.040 along the arm leaves just a short cap on the shoulder.
            var shoulder = Common(Physique.Sleeve(at, new(0.043f)), Cloth.AlongSleeve(at) - 0.040f, 0.006f);
            return Cloth.NeckBand(Common(Join(Common(physique.Torso(at, 0.0095f), 0.725f - at.Y, 0.006f), shoulder, 0.02f), at.Y - 0.985f, 0.006f), at);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsNeckBand(at)) return dyes.Trimming;
            if (at.Y < 0.790f) return MathF.Abs(at.Y - 0.784f) < 0.006f ? dyes.Trimming : Cloth.Dyed(dyes.Main, 0, 0.3f);
            // Rows of feathers, each over the next.
            var row = (at.Y - 0.79f) / 0.034f;
            var x = place.X / 0.030f + MathF.Floor(row) % 2 * 0.5f;
            // Distance from the top middle of the cell, with x from -1 to 1 and the row from -1 to
            // 0, so each feather is a half disc hanging down. Its rim is drawn near 0.97; the
            // corners beyond 1 belong to the feathers beneath and are shaded darker.
            var feather = Length((x - MathF.Floor(x) - 0.5f) * 2, row - MathF.Floor(row) - 1);
            return MathF.Abs(feather - 0.97f) < 0.08f ? Colours.Matt(dyes.Second) : Cloth.Dyed(dyes.Light, 0, feather > 1 ? 0.8f : 0.5f * feather);
        }

        Piece Tulle(int layer)
        {
            // Layer / 3 runs from 0 for the top layer to 1 for the lowest, which also has more
            // rings for its longer fall.
            return Painting.Bake(Cone.Make("skirt", 64, layer < 3 ? 2 : 5, At, PaintTulle, outline: layer == 0 ? 1 : 0.5f), Garment.Density * 0.8f).Hang(place => Drape.Tulle(place, layer / 3f));

            Vector3 At(float turn, float down)
            {
                var (sin, cos) = MathF.SinCos(turn);
                // Folds grow from nothing at the waist, and adding the layer shifts them so that
                // they do not lie on each other. Reach gives the top layer 0.165 in front but
                // 0.099 at the sides.
                float wide = 0.078f + Reach(turn) * down, fold = 0.0035f * down * MathF.Cos(turn * 16 + layer);
                // The power keeps the tulle nearly level before it bends down: the top layer falls
                // about 0.016 at half its reach and 0.100 at the edge.
                return new(sin * wide, 0.748f - 0.009f * layer - (0.100f + 0.042f * layer) * MathF.Pow(down, 2.6f) + fold, cos * wide * 0.92f);
            }

            Vector4 PaintTulle(Vector3 place, Vector3 normal)
            {
                // Undoes At's flattening by 0.92, so far is the reach already covered and can be
                // compared with Reach for the same turn.
                float far = Length(place.X, place.Z / 0.92f) - 0.078f, turn = MathF.Atan2(place.X, place.Z / 0.92f);
                if (far > Reach(turn) - 0.005f) return dyes.Trimming;
                return Cloth.Dyed(Vector3.Lerp(dyes.Second, dyes.Light, Ramp(0, 0.15f, far)), (0.5f - 0.5f * MathF.Cos(turn * 16 + layer)) * 0.45f);
            }

            // Narrower at the sides, where hands hang.
            float Reach(float turn) => (0.165f - 0.018f * layer) * (1 - 0.4f * MathF.Sin(turn) * MathF.Sin(turn));
        }
    }
}
