/*
 * Makes a pair of animal slippers, with long or round ears, from a sole and an upper. The ears are
 * part of the upper's shape, and the face is only painted on. Paint asks Ear again to find the
 * ears on the finished surface, so both follow hasLongEars.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Soft house shoes that are little animals, with ears, eyes and a nose.</summary>
internal static class Slippers
{
    public static Garment Make(Dyes dyes, bool hasLongEars)
    {
        return new Garment().Add(Shoe.Both(Shoe.Part("sole", static at => Common(Shoe.Print(at, 0.003f), MathF.Abs(at.Y - 0.009f) - 0.009f, 0.006f),
            300, (_, _) => Colours.Matt(dyes.Second)), Shoe.Part("upper", Upper, 1300, Paint)));

        float Upper(Vector3 at)
        {
            var d = Join(Ellipsoid(at, new(0.001f, 0.042f, 0.058f), new(0.048f, 0.042f, 0.056f)), Limb(at, new(0, 0.040f, -0.022f), new(0, 0.044f, 0.020f), 0.039f, 0.040f), 0.03f);
            // Cuts the body off below 0.012, then adds a padded ring round the opening, 12.5 mm in
            // radius.
            d = Join(Common(d, 0.012f - at.Y, 0.004f), Length(Length(at.X, (at.Z + 0.006f) * 0.9f) - 0.031f, at.Y - 0.074f) - 0.0125f, 0.01f);
            return Join(d, Ear(at), 0.004f);
        }

        float Ear(Vector3 at)
        {
            // Folds X about 0.001, the middle of the body, so one ear makes two.
            var side = at with { X = MathF.Abs(at.X - 0.001f) };
            return hasLongEars ? Limb(side, new(0.020f, 0.080f, 0.052f), new(0.040f, 0.128f, 0.028f), 0.0105f, 0.0135f) : Ellipsoid(side, new(0.032f, 0.084f, 0.046f), new(0.0165f, 0.0165f, 0.010f));
        }

        Vector4 Paint(Vector3 at, Vector3 normal)
        {
            var x = at.X - 0.001f;
            // Within 1 mm of the ear and facing forwards is its inner side.
            if (Ear(at) < 0.001f && normal.Z > 0.35f) return Colours.Matt(dyes.Trim);
            if (at.Z > 0.060f)
            {
                if (Length(MathF.Abs(x) - 0.020f, at.Y - 0.056f) < 0.0052f) return Colours.Matt(Colours.Of(0x2E2038));
                // Nose before muzzle: the nose lies within the muzzle's oval and would vanish if
                // tested later. Dividing X by 1.4 makes it wider than high.
                if (Length(x / 1.4f, at.Y - 0.046f) < 0.0050f) return Colours.Matt(Colours.Of(0x4A2A3A));
                if (Length(MathF.Abs(x) - 0.030f, at.Y - 0.043f) < 0.0062f) return Colours.Matt(dyes.Trim);
                if (Length(x / 1.3f, at.Y - 0.040f) < 0.0155f) return Colours.Matt(dyes.Second);
            }
            return at.Y > 0.066f && at.Z < 0.034f ? Colours.Matt(dyes.Second) : Cloth.Dyed(dyes.Main, 0, Ramp(0.06f, 0.02f, at.Y) * 0.6f);
        }
    }
}
