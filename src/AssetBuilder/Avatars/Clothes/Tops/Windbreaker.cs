/*
 * Joins bodice, hem band, sleeves, cuffs and raised straps into one distance field, with the
 * collar as a second piece. Most tests use the point folded to the left, which mirrors them; the
 * zip, the buckle on the chest and the panel beside the zip use the unfolded X and so appear once.
 * Zip gives the zip's X at a height, and collar and body share it so that the line runs on across
 * the seam.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>For nights in the city: a collar up to the chin, a slanted zip that shines, straps and buckles.</summary>
internal static class Windbreaker
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        var hem = physique.IsGirl ? 0.765f : 0.725f;
        return new Garment()
            .Add(Tailor.Body(Body, Paint, 2700), Drape.Top)
            .Add(Tailor.Neck("collar", Collar, PaintCollar, 760), Drape.Top);

        float Body(Vector3 place)
        {
            var at = OnLeft(place);
            var d = Join(Cloth.Bodice(physique, at, 0.022f, hem), Cloth.Band(at, hem, 0.014f, physique.Waist.X + 0.030f, physique.Waist.Z + 0.026f), 0.006f);
            var sleeve = Join(Physique.Sleeve(at, new(0.051f, 0.052f, 0.048f), 0.84f), Cloth.Cuff(at, 0.036f, 0.86f), 0.004f);
            d = Join(d, sleeve, 0.03f);
            // Straps round the upper arms and across the chest.
            d = Join(d, Common(Physique.Sleeve(at, new(0.0555f)), MathF.Abs(Cloth.AlongSleeve(at) - 0.105f) - 0.009f, 0.003f), 0.002f);
            // The strap's torso is wider than the bodice's, 0.0285 against 0.022, so it stands out
            // from the cloth.
            return Join(d, Common(physique.Torso(at, 0.0285f), MathF.Max(MathF.Abs(at.Y - 0.888f) - 0.0085f, at.X - 0.085f), 0.003f), 0.002f);
        }

        static float Collar(Vector3 place)
        {
            // Lowering the point raises the whole shape by 0.010, so the band below spans real
            // heights 0.960 to 1.050.
            var at = OnLeft(place) - new Vector3(0, 0.010f, 0);
            return Common(Cloth.Collar(at, 0.067f, 0.0145f, 3.0f), MathF.Abs(at.Y - 0.995f) - 0.045f, 0.006f);
        }

        Vector4 PaintCollar(Vector3 place, Vector3 normal) =>
            place.Z > 0 && MathF.Abs(place.X - Zip(place.Y)) < 0.0032f ? dyes.Trimming : place.Y > 1.026f - 0.2f * place.Z
                ? dyes.Trimming : Cloth.Dyed(dyes.Second, 0, Ramp(1.03f, 0.96f, place.Y) * 0.5f);

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsSleeve(at))
            {
                var along = Cloth.AlongSleeve(at);
                // The painted band is slightly wider than the strap in Body, 0.0105 against 0.009,
                // so its edges take the strap's colour too.
                if (MathF.Abs(along - 0.105f) < 0.0105f) return MathF.Abs(at.Z) < 0.010f && Cloth.AboveSleeve(at) > 0 ? dyes.Trimming : Colours.Matt(dyes.Second * 0.8f);
                return along > 0.262f ? Colours.Matt(dyes.Second) : along is > 0.176f and < 0.184f ? dyes.Trimming : Cloth.Top(along > 0.184f ? dyes.Second : dyes.Main, at);
            }
            if (at.Y < hem + 0.010f) return Colours.Matt(dyes.Second);
            if (MathF.Abs(at.Y - 0.888f) < 0.0100f && at.X < 0.087f)
            {
                // The box is 1 deep either way, so only X and height decide where the buckle
                // shows.
                return place.Z > 0
                    && Box(new(place.X + 0.030f, place.Y - 0.888f, 0), default, new(0.012f, 0.0075f, 1), 0.002f) < 0 ? dyes.Trimming : Colours.Matt(dyes.Second * 0.8f);
            }
            if (place.Z > 0 && MathF.Abs(place.X - Zip(place.Y)) < 0.0032f) return dyes.Trimming;
            // On the back, folding turns this slanted line into an upturned V, from X 0.011 at
            // height 0.862 out to 0.080 at 0.800.
            if (place.Z < 0 && MathF.Abs(at.X * 0.9f - (0.862f - at.Y) - 0.010f) < 0.0045f && at.Y is < 0.862f and > 0.800f) return dyes.Trimming;
            return Cloth.Top(place.X > Zip(place.Y) && place.Z > 0 && at.Y > 0.84f ? dyes.Second : dyes.Main, at);
        }

        // X falls with height: 0.044 at 1.0, -0.004 at 0.80, so the zip crosses the middle near
        // 0.817.
        static float Zip(float height) => 0.044f - (1.0f - height) * 0.24f;
    }
}
