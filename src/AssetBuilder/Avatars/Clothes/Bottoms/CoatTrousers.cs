/*
 * Describes slim trousers by a distance field and a colour function, which Trousers.Sew turns into
 * one mesh. Shape and Paint both map a place onto the straight left leg before they measure it, so
 * their heights and widths agree.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Slim and plain, so that a long coat falls over them in every squat.</summary>
internal static class CoatTrousers
{
    public static Garment Sew(Physique physique, Dyes dyes)
    {
        return new Garment().Add(Trousers.Sew(Shape, Paint), Drape.Trousers);

        float Shape(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            var knee = new Vector3(0.055f, 0.355f, 0.004f);
            var leg = Join(Limb(at, new(0.053f, 0.620f, 0), knee, 0.051f, 0.038f), Limb(at, knee, Trousers.Ankle, 0.038f, Trousers.AnkleRadius), 0.03f);
            return Trousers.Seat(physique, place, at, Trousers.Ended(leg, at));
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            if (at.Y > 0.722f) return Colours.Matt(dyes.Second);
            if (at.Y < 0.100f) return dyes.Trimming;
            return at.Z > 0 && MathF.Abs(at.X - 0.056f) < 0.0016f ? Cloth.Dyed(dyes.Main, 0.8f) : Cloth.Trousers(dyes.Main, at);
        }
    }
}
