/*
 * Shapes loose legs that are gathered into a knitted band, and adds a raised pocket to the thigh.
 * Shape widens the leg before Trousers.Cuffed adds the band and cuts the end. Paint repeats the
 * heights of band and pocket, so a change to one of them has to be made in both.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Baggy over a tight ankle, with pockets on the thighs.</summary>
internal static class Joggers
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment().Add(Trousers.Sew(Shape, Paint), Drape.Trousers);

        float Shape(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            Vector3 knee = new(0.058f, 0.355f, 0.006f), low = new(0.060f, 0.196f, -0.006f);
            var leg = Join(Limb(at, new(0.057f, 0.620f, 0), knee, 0.057f, 0.048f), Limb(at, knee, low, 0.048f, 0.052f), 0.03f);
            leg = Trousers.OverBoots(leg, at);
            // The cloth bulges over the band: this ellipsoid's lower end, 0.186 - 0.040 = 0.146,
            // is the height at which Paint begins the knit.
            leg = Join(leg, Ellipsoid(at, new(0.060f, 0.186f, -0.006f), new(0.053f, 0.040f, 0.053f)), 0.02f);
            // The pocket is joined last and with only 4 mm of blending, so its edges stay crisp.
            return Join(Trousers.Seat(physique, place, at, Trousers.Cuffed(leg, at, 0.005f)), Box(at, new(0.110f, 0.490f, 0.002f), new(0.013f, 0.044f, 0.032f), 0.010f), 0.004f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            // Knit draws one rib for each whole number, and an angle times 5 gives about 31 of
            // them round the ankle.
            if (at.Y < 0.146f) return Cloth.Knit(dyes.Second, MathF.Atan2(at.X - 0.057f, at.Z + 0.008f) * 5);
            if (at.Y > 0.722f) return Colours.Matt(dyes.Second);
            if (at.X > 0.098f && at.Y is > 0.446f and < 0.536f && MathF.Abs(at.Z - 0.002f) < 0.036f)
                return at.Y is > 0.506f and < 0.513f ? dyes.Trimming : Colours.Matt(dyes.Second);
            return Trousers.IsPocketSeam(at) ? Colours.Matt(dyes.Second) : Cloth.Trousers(dyes.Main, at);
        }
    }
}
