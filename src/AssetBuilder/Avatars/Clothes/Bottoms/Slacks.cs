/*
 * Builds wide trousers as one mesh, widened behind for heels and boots before the hem is cut and
 * the hips are added. Paint returns at the first match: belt, side stripe, crease, then plain
 * cloth. Stars go over the plain cloth alone, so they don't break up the lines.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Wide and long, falling over the shoes, with a pressed crease. They may carry stars.</summary>
internal static class Slacks
{
    public static Garment Sew(Physique physique, Dyes dyes, bool hasStars = false)
    {
        return new Garment().Add(Trousers.Sew(Shape, Paint), Drape.Trousers);

        float Shape(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            var knee = new Vector3(0.060f, 0.355f, 0.004f);
            var leg = Join(Limb(at, new(0.057f, 0.620f, 0), knee, 0.057f, 0.053f), Limb(at, knee, new(0.062f, 0.060f, 0.002f), 0.053f, 0.064f), 0.03f);
            // Room for the heels of shoes.
            leg = Join(leg, Limb(at, new(0.062f, 0.050f, -0.024f), new(0.061f, 0.160f, -0.014f), 0.061f, 0.056f), 0.02f);
            leg = Trousers.OverBoots(leg, at);
            // Cuts the legs flat at 0.066, since the round ends of both lower limbs reach further
            // down.
            return Trousers.Seat(physique, place, at, Common(leg, 0.066f - at.Y, 0.006f));
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            if (at.Y > 0.722f) return at.Z > 0 && MathF.Abs(place.X) < 0.014f ? dyes.Trimming : Colours.Matt(dyes.Second);
            if (at.X > 0.05f && MathF.Abs(at.Z) < 0.006f) return dyes.Trimming;
            var down = Ramp(0.66f, 0.10f, at.Y);
            // With stars, the cloth fades from the main colour at 0.66 to the second at 0.10;
            // without them it keeps the main colour.
            var cloth = Cloth.Trousers(hasStars ? Vector3.Lerp(dyes.Main, dyes.Second, down) : dyes.Main, at);
            // The crease must come before the stars. It is 3.2 mm wide and ends at 0.62, below the
            // hips.
            if (at.Z > 0 && MathF.Abs(at.X - 0.060f) < 0.0016f && at.Y < 0.62f) return Cloth.Dyed(dyes.Main, 0.8f);
            return hasStars ? StarrySky.At(place, normal, cloth, dyes) : cloth;
        }
    }
}
