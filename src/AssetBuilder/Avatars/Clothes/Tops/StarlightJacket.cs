/*
 * Builds a satin jacket on OpenJacket's shape and shirt, with a knitted collar of its own. Paint
 * settles cuffs, waistband, front edge and the big star on the back first. Whatever is left gets
 * the colour gradient, which StarrySky.At receives as its ground.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A night sky: satin that runs from one colour into the other, strewn with stars that shine by themselves.</summary>
internal static class StarlightJacket
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment()
            .Add(Tailor.Body(Body, Paint), Drape.Top)
            .Add(Tailor.Neck("collar", place => Common(Cloth.Collar(OnLeft(place), 0.061f, 0.0125f, 1.5f), -MathF.Max(OnLeft(place).X - 0.026f, -place.Z), 0.004f),
                (place, _) => Cloth.Knit(dyes.Second, MathF.Atan2(place.X, place.Z) * 9)), Drape.Top)
            .Add(OpenJacket.Shirt(physique, place => Cloth.Top(dyes.Light, OnLeft(place))), Drape.Top);

        float Body(Vector3 place) => OpenJacket.Shape(physique, OnLeft(place), sleeve: 0.050f);

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            // A sleeve is judged only by the way along the arm and the rest only by height, so a
            // low sleeve isn't taken for the waistband.
            if (Cloth.IsSleeve(at) ? Cloth.AlongSleeve(at) > 0.270f : at.Y < OpenJacket.Hem(physique) + 0.008f)
                return Cloth.Knit(dyes.Second, Cloth.IsSleeve(at) ? MathF.Atan2(at.Z, Cloth.AboveSleeve(at)) * 4 : MathF.Atan2(at.X, at.Z) * 9);
            if (OpenJacket.IsEdge(at, 0.007f)) return dyes.Trimming;
            // The same star is tested at two sizes, and the ring between 0.040 and 0.050 becomes
            // its trimmed rim.
            if (place.Z < -0.02f && !Cloth.IsSleeve(at) && Emblems.Star(place.X / 0.050f, (place.Y - 0.860f) / 0.050f))
                return Emblems.Star(place.X / 0.040f, (place.Y - 0.860f) / 0.040f) ? Cloth.Dyed(dyes.Light, 0) : dyes.Trimming;
            return StarrySky.At(place, normal, Cloth.Top(Vector3.Lerp(dyes.Main, dyes.Second, Cloth.DownTop(at) * 0.8f), at), dyes);
        }
    }
}
