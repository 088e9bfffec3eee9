/*
 * Builds a blouse, a broad collar lying on it and a bow in front. The collar is cut from a layer
 * that follows torso and shoulders further out than the blouse does. PaintCollar measures inwards
 * from the same cut lines as Collar, so its stripes run along the edge and the numbers in both
 * must agree. The bow is shaped round its own middle, which Sew also uses for the mesh box.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A white blouse with a striped square collar and a bow.</summary>
internal static class SailorBlouse
{
    private const float Hem = 0.742f;

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        var front = physique.Chest.Z + 0.012f;
        return new Garment()
            .Add(Tailor.Body(Body, Paint, 2200), Drape.Top)
            .Add(Tailor.Body(Collar, PaintCollar, 1100, 0, "collar"), Drape.Top)
            .Add(Tailor.Small("bow", Bow, PaintBow, new(0, 0.900f, front), new(0.075f, 0.062f, 0.045f), 620), Drape.Top);

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            var sleeve = Join(Physique.Sleeve(at, new(0.043f, 0.047f, 0.049f), 0.82f), Cloth.Cuff(at, 0.033f, 0.88f), 0.005f);
            var d = Join(Cloth.Bodice(physique, at, 0.013f, Hem), sleeve, 0.03f);
            // The neckline sinks towards the front: at Z 0.05 the cut lies at 0.955 instead of
            // 0.985.
            return Common(d, at.Y - 0.985f + MathF.Max(0, at.Z) * 0.6f, 0.006f);
        }

        // Over the shoulders, square behind, running to a point in front.
        float Collar(Vector3 place)
        {
            var at = OnLeft(place);
            var layer = Join(physique.Torso(at, 0.0205f), Physique.Sleeve(at, new(0.050f)), 0.03f);
            // Leaves a hole of radius 0.040 for the neck, which widens above 0.99.
            var inner = 0.040f - Length(at.X, at.Z + 0.006f) + MathF.Max(0, at.Y - 0.99f);
            // Behind, the cut is a square up to X 0.082 and down to 0.872. In front the outer edge
            // slants inwards, from X 0.066 at height 0.945 to 0.020 at 0.895.
            var cut = at.Z < 0 ? MathF.Max(at.X - 0.082f, 0.872f - at.Y) : MathF.Max(at.X - 0.020f - (at.Y - 0.895f) * 0.92f, 0.893f - at.Y);
            return Common(Common(layer, cut, 0.004f), MathF.Max(inner, at.Y - 0.995f), 0.004f);
        }

        Vector4 PaintCollar(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            // The distance inwards from the edge. Behind, the nearer of side and bottom counts, so
            // the stripes turn the corner.
            var rim = at.Z < 0 ? MathF.Min(0.082f - at.X, at.Y - 0.872f) : 0.020f + (at.Y - 0.895f) * 0.92f - at.X;
            // Two light stripes, each 0.0035 wide. Behind, at X 0.074 and height 0.95, rim is
            // 0.008, which is on the outer one.
            return rim is > 0.006f and < 0.0095f or > 0.0125f and < 0.016f ? Colours.Matt(dyes.Light) : Colours.Matt(dyes.Second);
        }

        float Bow(Vector3 place)
        {
            var at = OnLeft(place) - new Vector3(0, 0.900f, front + 0.006f);
            var wing = Join(Limb(at, new(0.008f, 0, 0), new(0.042f, 0.010f, 0), 0.007f, 0.017f), Limb(at, new(0.008f, 0, 0), new(0.042f, -0.008f, 0), 0.007f, 0.014f), 0.01f);
            // Flattens the round limbs to a ribbon 0.016 thick; the tails get 0.010.
            wing = Common(wing, MathF.Abs(at.Z) - 0.008f, 0.006f);
            var tail = Common(Limb(at, new(0.004f, -0.006f, 0), new(0.022f, -0.048f, -0.002f), 0.006f, 0.011f), MathF.Abs(at.Z) - 0.005f, 0.004f);
            return Join(Join(wing, tail, 0.003f), Ellipsoid(at, default, new(0.011f, 0.012f, 0.011f)), 0.002f);
        }

        Vector4 PaintBow(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place) - new Vector3(0, 0.900f, 0);
            var fold = Cloth.Fold(at.X - 0.022f, at.Y - 0.002f, 0.014f, 0.003f);
            // The knot in the middle gets one even tone, and only the wings and tails show folds.
            return at.X < 0.010f && MathF.Abs(at.Y) < 0.012f ? Cloth.Dyed(dyes.Trim, 0.5f) : Cloth.Dyed(dyes.Trim, fold);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            // The pattern tests the place along the sleeve and names it at once, so along is set
            // only inside this block.
            if (Cloth.IsSleeve(at) && Cloth.AlongSleeve(at) is > 0.262f and var along)
            {
                return along is > 0.274f and < 0.279f or > 0.285f and < 0.290f
                    ? Colours.Matt(dyes.Light) : Colours.Matt(dyes.Second);
            }
            return at.Y < Hem + 0.014f ? Colours.Matt(dyes.Second) : Cloth.Top(dyes.Main, at);
        }
    }
}
