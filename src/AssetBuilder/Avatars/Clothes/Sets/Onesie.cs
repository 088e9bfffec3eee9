/*
 * Builds animal pyjamas from a hood, a top, legs, a tail, paws and gloves. The caller chooses the
 * animal through the ears function, which goes on to the hood, and the pattern through the print
 * function. Top and legs both send their plain cloth colour through Printed, which lays the
 * pattern over it on one common grid.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Wide pyjamas that are a soft animal from head to paws, with a small print.</summary>
internal static class Onesie
{
    private const float Cell = 0.058f;

    public static List<Piece> Sew(Physique physique, Dyes dyes, HairColours hair, Hoods.Ears ears, Func<float, float, bool> print)
    {
        var top = Tailor.Body(Top, PaintTop, 2600).Hang(Drape.Top);
        var legs = Trousers.Sew(Legs, PaintLegs, 2200).Hang(Drape.Trousers);
        // The ball's centre stands both in its field and in its meshing box; the box reaches 0.05
        // each way round a radius of 0.034, so move both together.
        var tail = Tailor.Small("tail", place => (place - new Vector3(0, 0.700f, -0.113f)).Length() - 0.034f, (_, _) => Colours.Matt(dyes.Second),
            new(0, 0.700f, -0.113f), new(0.05f), 260, 0.005f).Hang(Drape.Body);
        return
        [
            .. Hoods.Make(dyes, hair, ears, hasFace: true), top, legs, tail,
            .. Shoe.Both(Shoe.Part("paw", Paw, 620, PaintPaw)),
            .. HandAccessories.Gloves(dyes with { Second = dyes.Main, Trim = dyes.Second }),
        ];

        float Top(Vector3 place)
        {
            var at = OnLeft(place);
            // Its seat hangs low, as in all pyjamas.
            var d = Join(Cloth.Bodice(physique, at, 0.030f, 0.640f), Physique.Sleeve(at, new(0.052f, 0.060f, 0.055f), 0.80f), 0.04f);
            d = Join(d, Cloth.Cuff(at, 0.038f, 0.86f), 0.005f);
            return Join(d, Cloth.Collar(at, 0.060f, 0.024f, 0.9f), 0.02f);
        }

        Vector4 PaintTop(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            // The belly patch is an ellipse from 0.708 to 0.892 high. It is tested before the
            // front seam, so the seam shows only above it.
            if (place.Z > 0 && !Cloth.IsSleeve(at) && Length(at.X / 0.058f, (at.Y - 0.800f) / 0.092f) < 1) return Cloth.Dyed(dyes.Second, 0, Ramp(0.88f, 0.72f, at.Y) * 0.5f);
            if (place.Z > 0.04f && at.X < 0.0022f && at.Y > 0.885f) return Cloth.Dyed(dyes.Main, 1);
            if (Cloth.IsSleeve(at) && Cloth.AlongSleeve(at) > 0.276f) return Cloth.Knit(dyes.Second, MathF.Atan2(at.Z, Cloth.AboveSleeve(at)) * 4);
            return Printed(place, normal, Cloth.Top(dyes.Main, at));
        }

        Vector4 Printed(Vector3 place, Vector3 normal, Vector4 cloth)
        {
            // Where the cloth faces sideways, the print is laid out along z, as x hardly changes
            // there and would smear it. Elsewhere half a cell is added, so x = 0 falls in the
            // middle of a cell in even rows.
            float x = (MathF.Abs(normal.X) > 0.75f ? place.Z + 2.02f : place.X + 0.5f * Cell) / Cell, y = place.Y / Cell;
            x += MathF.Floor(y) % 2 * 0.5f;
            // The print gets coordinates from -2.5 to 2.5 within each cell, with 0 in the middle,
            // and answers whether the point is coloured.
            return print((x - MathF.Floor(x) - 0.5f) * 5, (y - MathF.Floor(y) - 0.5f) * 5) ? Colours.Matt(dyes.Second) : cloth;
        }

        float Legs(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            Vector3 knee = new(0.060f, 0.380f, 0.004f), low = new(0.060f, 0.150f, -0.004f);
            var leg = Join(Limb(at, new(0.060f, 0.620f, 0), knee, 0.066f, 0.064f), Limb(at, knee, low, 0.064f, 0.060f), 0.03f);
            // The cuff is a separate short limb with a tight blend, so it stays visible as a roll;
            // PaintLegs knits below 0.122 round this same axis.
            return Trousers.Seat(physique, place, at, Join(leg, Limb(at, new(0.057f, 0.096f, -0.006f), new(0.057f, 0.12f, -0.006f), 0.043f, 0.043f), 0.006f));
        }

        Vector4 PaintLegs(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            return at.Y < 0.122f ? Cloth.Knit(dyes.Second, MathF.Atan2(at.X - 0.057f, at.Z + 0.006f) * 5) : Printed(place, normal, Cloth.Trousers(dyes.Main, at));
        }

        static float Paw(Vector3 at)
        {
            var d = Join(Ellipsoid(at, new(0.001f, 0.034f, 0.044f), new(0.045f, 0.036f, 0.064f)), Limb(at, new(0, 0.046f, -0.018f), new(0, 0.080f, -0.010f), 0.036f, 0.035f), 0.03f);
            // The outer toes sit further back than the middle one: at x = 0.026, z is 0.096 -
            // 0.004 = 0.092.
            foreach (var x in (ReadOnlySpan<float>)[-0.026f, 0, 0.026f]) d = Join(d, Ellipsoid(at, new(x, 0.026f, 0.096f - 6 * x * x), new(0.016f, 0.021f, 0.018f)), 0.005f);
            // Cuts the paw flat at the ground, which gives the sole that PaintPaw finds by its
            // downward normal.
            return Common(d, -at.Y, 0.006f);
        }

        Vector4 PaintPaw(Vector3 at, Vector3 normal) => normal.Y < -0.4f ? Colours.Matt(dyes.Trim) : Cloth.Dyed(dyes.Main, 0, Ramp(0.08f, 0.02f, at.Y));
    }
}
