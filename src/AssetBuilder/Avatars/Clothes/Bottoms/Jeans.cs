/*
 * Builds straight trousers with a separate roll at the ankle, and paints seams, back pockets and
 * wear on them. Shape joins the leg, the room for boots and the roll before Trousers.Seat adds the
 * hips. Paint tests from the edges inwards and the first match wins, so its bands must fit the
 * heights in Shape.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Straight, turned up at the ankles, worn pale at the knees.</summary>
internal static class Jeans
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment().Add(Trousers.Sew(Shape, Paint), Drape.Trousers);

        float Shape(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            var knee = new Vector3(0.058f, 0.355f, 0.004f);
            var leg = Join(Limb(at, new(0.056f, 0.620f, 0), knee, 0.055f, 0.046f), Limb(at, knee, new(0.058f, 0.10f, -0.004f), 0.047f, 0.053f), 0.03f);
            // Room for the shaft of a boot.
            leg = Join(leg, Limb(at, new(0.059f, 0.080f, -0.018f), new(0.059f, 0.170f, -0.017f), 0.0535f, 0.0530f), 0.02f);
            leg = Trousers.OverBoots(leg, at);
            // The roll is the leg grown by 4 mm and kept between 0.092 and 0.132. The leg is cut
            // at 0.092 too, so both end together; Paint colours up to 0.133 to cover the roll's
            // upper edge.
            var turnUp = Common(leg - 0.004f, MathF.Abs(at.Y - 0.112f) - 0.020f, 0.008f);
            return Trousers.Seat(physique, place, at, Join(Common(leg, 0.092f - at.Y, 0.006f), turnUp, 0.002f));
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            if (at.Y < 0.133f) return Cloth.Dyed(dyes.Light, at.Y < 0.098f ? 0.4f : 0);
            if (at.Y > 0.722f) return at.Z > 0 && MathF.Abs(place.X) < 0.012f ? Colours.Matt(dyes.Trim) : Colours.Matt(dyes.Second);
            if (Trousers.IsPocketSeam(at) || at.X > 0.06f && MathF.Abs(at.Z) < 0.0022f) return Colours.Matt(dyes.Trim);
            // The box is centred on the place's own depth, so only width and height count, and the
            // pocket's outline is drawn however the cloth curves.
            if (at.Z < -0.02f && MathF.Abs(Box(at, new(0.050f, 0.640f, at.Z), new(0.026f, 0.026f, 1), 0.004f)) < 0.0016f) return Colours.Matt(dyes.Trim);
            // The wear is an ellipse round the knee: none from distance 1 outwards, full within
            // 0.2. At x 0.060 it has faded out at height 0.455.
            var worn = at.Z > 0 ? Ramp(1.0f, 0.2f, Length((at.X - 0.060f) / 0.030f, (at.Y - 0.380f) / 0.075f)) : 0;
            return Cloth.Trousers(Vector3.Lerp(dyes.Main, dyes.Light, worn * 0.55f), at);
        }
    }
}
