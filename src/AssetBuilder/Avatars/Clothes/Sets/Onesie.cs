using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>A soft animal from head to paws.</summary>
internal static class Onesie
{
    public static List<Piece> Sew(Physique physique, Dyes dyes, HairColours hair, Hoods.Ears ears)
    {
        var top = Tailor.Body(Top, PaintTop, 2600).Hang(Drape.Top);
        var legs = Trousers.Sew(Legs, PaintLegs, 2200).Hang(Drape.Trousers);
        var tail = Tailor.Small("tail", place => (place - new Vector3(0, 0.690f, -0.098f)).Length() - 0.034f, (_, _) => Colours.Matt(dyes.Second), new(0, 0.690f, -0.098f), new(0.05f), 260, 0.005f).Hang(Drape.Body);
        return
        [
            .. Hoods.Make(dyes, hair, ears, hasFace: true), top, legs, tail,
            .. Shoe.Both(Shoe.Part("paw", Paw, 620, PaintPaw)),
            .. HandAccessories.Gloves(dyes with { Main = dyes.Main, Second = dyes.Main, Trim = dyes.Second }),
        ];

        float Top(Vector3 place)
        {
            var at = Half(place);
            var d = Join(Cloth.Bodice(physique, at, 0.027f, 0.700f), Physique.Sleeve(at, new(0.050f, 0.054f, 0.050f), 0.92f), 0.04f);
            return Join(d, Cloth.Collar(at, 0.060f, 0.024f, 0.9f), 0.02f);
        }

        Vector4 PaintTop(Vector3 place, Vector3 normal)
        {
            var at = Half(place);
            if (place.Z > 0 && !Cloth.IsSleeve(at) && Length(at.X / 0.058f, (at.Y - 0.800f) / 0.092f) < 1) return Cloth.Dyed(dyes.Second, 0, Ramp(0.88f, 0.72f, at.Y) * 0.5f);
            if (place.Z > 0.04f && at.X < 0.0022f && at.Y > 0.885f) return Cloth.Dyed(dyes.Main, 1);
            return Cloth.Top(dyes.Main, at);
        }

        float Legs(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            Vector3 knee = new(0.060f, 0.380f, 0.004f), low = new(0.060f, 0.150f, -0.004f);
            var leg = Join(Limb(at, new(0.060f, 0.620f, 0), knee, 0.064f, 0.058f), Limb(at, knee, low, 0.058f, 0.052f), 0.03f);
            leg = Join(leg, Limb(at, new(0.057f, 0.096f, -0.006f), new(0.057f, 0.12f, -0.006f), 0.040f, 0.040f), 0.012f);
            return Trousers.Seat(physique, place, at, leg);
        }

        Vector4 PaintLegs(Vector3 place, Vector3 normal) => Cloth.Trousers(dyes.Main, Physique.OnLeg(place));

        static float Paw(Vector3 at)
        {
            var d = Join(Ellipsoid(at, new(0.001f, 0.034f, 0.044f), new(0.045f, 0.036f, 0.064f)), Limb(at, new(0, 0.046f, -0.018f), new(0, 0.080f, -0.010f), 0.036f, 0.035f), 0.03f);
            foreach (var x in (ReadOnlySpan<float>)[-0.026f, 0, 0.026f]) d = Join(d, Ellipsoid(at, new(x, 0.026f, 0.096f - 6 * x * x), new(0.016f, 0.021f, 0.018f)), 0.005f);
            return Common(d, -at.Y, 0.006f);
        }

        Vector4 PaintPaw(Vector3 at, Vector3 normal) => normal.Y < -0.4f ? Colours.Matt(dyes.Trim) : Cloth.Dyed(dyes.Main, 0, Ramp(0.08f, 0.02f, at.Y));
    }
}
