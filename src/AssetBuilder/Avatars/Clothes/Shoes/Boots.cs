/*
 * Makes a pair of laced boots, on a platform if one is asked for. Shapes and paints work in the
 * units of the last, where the natural ground is at zero and a platform reaches below it.
 * Shoe.Part enlarges the result by Shoe.Size, and Shoe.Both mirrors it for the right foot.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Laced boots with a strap. On a platform they lift their wearer.</summary>
internal static class Boots
{
    private const float Shaft = 0.134f;

    /// <param name="platform">The height of the platform in metres, the same as in the table of parts.</param>
    public static Garment Make(Dyes dyes, float platform = 0)
    {
        const float sole = 0.036f;
        // Shoe.Part multiplies by Size, so the metres are divided first: 0.060 becomes about 0.050
        // on the last.
        var under = platform / Shoe.Size;
        // The sole's mesh box starts 0.02 below the platform, as the default box would cut the
        // platform off.
        return new Garment()
            .Add(Shoe.Both(Shoe.Part("sole", Sole, 520, PaintSole, -platform - 0.02f), Shoe.Part("upper", Upper, 760, Paint), Shoe.Laces(Colours.Matt(dyes.Light), Shaft, 0.084f, 3)));

        float Sole(Vector3 at)
        {
            var height = sole + under;
            // The slab runs from -under up to 0.036. Setting X to zero below makes the arch a
            // tunnel through the whole width.
            var d = Common(Shoe.Print(at, 0.002f), MathF.Abs(at.Y + under - height / 2) - height / 2, 0.008f);
            // The arch between heel and ball.
            return platform > 0 ? Common(d, -Limb(at with { X = 0 }, new(0, -under - 0.004f, -0.008f), new(0, -under - 0.004f, 0.016f), 0.013f, 0.013f), 0.005f) : d;
        }

        static float Upper(Vector3 at)
        {
            var d = Join(Shoe.Upper(at, Shaft), Limb(at, new(0, 0.070f, -0.008f), new(0, Shaft - 0.010f, -0.008f), 0.0375f, 0.0385f), 0.01f);
            // The cuff begins at Shaft - 0.018, just inside the zone that Paint trims.
            d = Join(d, Common(Limb(at, new(0, Shaft - 0.020f, -0.008f), new(0, Shaft + 0.010f, -0.008f), 0.0405f, 0.0415f), MathF.Abs(at.Y - Shaft + 0.008f) - 0.010f, 0.004f), 0.002f);
            return Common(d, at.Y - Shaft - 0.002f, 0.004f);
        }

        Vector4 PaintSole(Vector3 at, Vector3 normal) => at.Y < -under + 0.012f ? Colours.Matt(dyes.Second * 0.72f) : MathF.Abs(at.Y - 0.026f) < 0.0022f ? dyes.Trimming : Colours.Matt(dyes.Second);

        Vector4 Paint(Vector3 at, Vector3 normal)
        {
            if (at.Y > Shaft - 0.019f) return dyes.Trimming;
            // The strap, with a buckle on one side only.
            if (MathF.Abs(at.Y - 0.078f) < 0.0065f) return at.X > 0.026f && MathF.Abs(at.Z) < 0.009f ? Colours.Matt(dyes.Light) : dyes.Trimming;
            // The shine is full in the inner half of an ellipse on the toe and fades to nothing at
            // its rim.
            var shine = Ramp(1, 0.5f, Length((at.X + 0.010f) / 0.014f, (at.Z - 0.076f) / 0.010f)) * (at.Y > 0.04f ? 1 : 0);
            return Cloth.Dyed(Vector3.Lerp(dyes.Main, Vector3.One, shine * 0.5f), 0, Ramp(0.09f, 0.03f, at.Y) * 0.6f);
        }
    }
}
