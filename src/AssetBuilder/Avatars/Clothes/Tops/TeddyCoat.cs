/*
 * Builds a wide coat, a thick collar and three buttons, with fur made in two ways. Tufts makes the
 * surfaces of coat and collar uneven, and IsCurl draws small curls on them through Fur. Both read
 * the unfolded place, so the fur isn't mirrored from side to side.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A short coat as shaggy as a teddy bear, with round buttons.</summary>
internal static class TeddyCoat
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        var hem = physique.IsGirl ? 0.725f : 0.685f;
        return new Garment()
            .Add(Tailor.Body(Body, Paint, 3000, 0), Drape.Top)
            .Add(Tailor.Neck("collar", static place => Cloth.Collar(OnLeft(place), 0.070f, 0.0290f, 1.05f) - Tufts(place), (place, normal) => Fur(dyes.Second, place, normal), 900), Drape.Top)
            .Add(Tailor.Small("buttons", Buttons, (_, _) => dyes.Trimming, new(0, 0.840f, physique.Chest.Z + 0.028f), new(0.03f, 0.075f, 0.035f), 260), Drape.Top);

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            var d = Join(Cloth.Bodice(physique, at, 0.030f, hem), Physique.Sleeve(at, new(0.055f, 0.060f, 0.058f), 0.86f), 0.035f);
            // Taking the tufts off the distance moves the surface out or in by at most 0.006,
            // three sines of 0.002 each.
            return d - Tufts(place);
        }

        float Buttons(Vector3 place)
        {
            var near = float.MaxValue;
            // The buttons sit at 0.795, 0.841 and 0.887. The mesh box in Sew spans 0.765 to 0.915,
            // so a further button needs a taller box.
            for (var i = 0; i < 3; i++) near = MathF.Min(near, Ellipsoid(place, new(0.006f, 0.795f + i * 0.046f, physique.Chest.Z + 0.040f - 0.001f * i), new(0.0125f, 0.0125f, 0.0085f)));
            return near;
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsSleeve(at) && Cloth.AlongSleeve(at) > 0.255f) return Fur(dyes.Second, place, normal);
            // The closing line reads place.X, as the folded place would never reach -0.012.
            if (place.Z > 0 && MathF.Abs(place.X + 0.012f) < 0.0018f) return Cloth.Dyed(dyes.Main, 1);
            return Fur(Vector3.Lerp(dyes.Main, dyes.Main * 0.90f, Cloth.DownTop(at)), place, normal);
        }

        Vector4 Fur(Vector3 colour, Vector3 place, Vector3 normal) => Cloth.Dyed(colour, IsCurl(place, normal) ? 0.75f : 0);
    }

    private static float Tufts(Vector3 place) =>
        0.0020f * (MathF.Sin(place.X * 118) + MathF.Sin(place.Y * 126 + 1) + MathF.Sin(place.Z * 122 + 2));

    /// <summary>Whether a small curl is drawn here, each open to another side.</summary>
    private static bool IsCurl(Vector3 place, Vector3 normal)
    {
        const float cell = 0.0185f;
        // Where the cloth faces sideways, Z runs across instead of X, which would stretch the
        // curls.
        float x = (MathF.Abs(normal.X) > 0.75f ? place.Z + 3 : place.X) / cell, y = place.Y / cell;
        x += MathF.Floor(y) % 2 * 0.5f;
        // Depends only on column and row, so a whole cell shares one value. It shifts the curl's
        // middle between 0.35 and 0.65 of the cell and sets the turn.
        float chance = MathF.Abs(MathF.Sin(MathF.Floor(x) * 12.99f + MathF.Floor(y) * 78.2f)), turn = chance * MathF.Tau;
        (x, y) = (x - MathF.Floor(x) - 0.35f - 0.3f * chance, y - MathF.Floor(y) - 0.5f);
        // A ring of radius 0.25 cells, about 0.0046, with the part facing away from turn cut off,
        // which leaves the curl open there.
        return MathF.Abs(Length(x, y) - 0.25f) < 0.062f && x * MathF.Cos(turn) + y * MathF.Sin(turn) > -0.09f;
    }
}
