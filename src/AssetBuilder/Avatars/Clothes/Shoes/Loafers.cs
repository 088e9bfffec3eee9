/*
 * Makes a pair of strap shoes with socks, each part shaped and painted on the last and mirrored by
 * Shoe.Both. Sock and Strap both grow from Foot, which keeps the strap just outside the sock. Sock
 * and PaintSock share one wave round the ankle, so the frill's shades follow its folds.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Round-toed strap shoes with a small heel, and frilled socks.</summary>
internal static class Loafers
{
    public static Garment Make(Dyes dyes)
    {
        return new Garment()
            .Add(Shoe.Both(
                Shoe.Part("sole", Sole, 360, (_, _) => Colours.Matt(dyes.Second)),
                Shoe.Part("upper", Upper, 620, Paint),
                Shoe.Part("sock", Sock, 460, PaintSock),
                Shoe.Part("strap", Strap, 320, (at, _) => at.X > 0.016f && at.Y is < 0.060f and > 0.046f ? dyes.Trimming : Colours.Matt(dyes.Main))));

        static float Sole(Vector3 at)
        {
            var flat = Common(Shoe.Print(at, -0.0005f), MathF.Abs(at.Y - 0.012f) - 0.006f, 0.005f);
            // The front of the sole starts at 0.006, but behind Z -0.012 this block reaches down
            // to zero and forms the heel.
            return Join(flat, Common(Shoe.Print(at, -0.002f), MathF.Max(MathF.Abs(at.Y - 0.009f) - 0.009f, at.Z + 0.012f), 0.004f), 0.003f);
        }

        static float Upper(Vector3 at)
        {
            var d = Join(Ellipsoid(at, new(0.002f, 0.030f, 0.056f), new(0.0365f, 0.029f, 0.050f)), Limb(at, new(0, 0.036f, -0.025f), new(0, 0.034f, 0.022f), 0.0325f, 0.0315f), 0.03f);
            // Low over the instep, so that the sock shows.
            var edge = 0.056f - 0.022f * Ramp(-0.034f, -0.004f, at.Z) + 0.050f * Ramp(0.034f, 0.060f, at.Z);
            // The edge is at 0.056 by the heel, sinks to 0.034 over the instep and rises to 0.084
            // by Z 0.060, which closes the toe.
            return Common(Common(d, 0.012f - at.Y, 0.003f), at.Y - edge, 0.004f);
        }

        // The strap lies below the frill.
        static float Strap(Vector3 at) => Common(Foot(at) - 0.0055f, MathF.Max(MathF.Abs(at.Z - 0.018f) - 0.0075f, MathF.Abs(at.Y - 0.046f) - 0.024f), 0.003f);

        // A change here moves sock and strap together. The strap lies 5.5 mm further out and ends
        // at height 0.070, while the frill starts at 0.079.
        static float Foot(Vector3 at) => Join(Limb(at, new(0, 0.045f, -0.008f), new(0, 0.092f, -0.010f), 0.0265f, 0.0255f), Ellipsoid(at, new(0, 0.036f, 0.028f), new(0.029f, 0.027f, 0.044f)), 0.02f);

        static float Sock(Vector3 at)
        {
            // The 11 must stay a whole number, or the wave would not meet itself where the angle
            // jumps from pi to -pi.
            var wave = 0.003f * MathF.Sin(MathF.Atan2(at.X, at.Z + 0.010f) * 11);
            var frill = Common(Limb(at, new(0, 0.070f, -0.010f), new(0, 0.100f, -0.010f), 0.0385f + wave, 0.0300f), MathF.Abs(at.Y - 0.090f) - 0.011f, 0.004f);
            return Join(Common(Foot(at), at.Y - 0.100f, 0.004f), frill, 0.003f);
        }

        // Adding pi turns the wave over, so the value given to Dyed peaks in the hollows of the
        // frill.
        Vector4 PaintSock(Vector3 at, Vector3 normal) => at.Y < 0.0835f && at.Y > 0.079f
            ? dyes.Trimming : Cloth.Dyed(dyes.Light, at.Y > 0.08f ? 0.5f + 0.5f * MathF.Sin(MathF.Atan2(at.X, at.Z + 0.010f) * 11 + MathF.PI) : 0);

        Vector4 Paint(Vector3 at, Vector3 normal)
        {
            var shine = Ramp(1, 0.5f, Length((at.X + 0.012f) / 0.015f, (at.Z - 0.080f) / 0.009f));
            return Colours.Matt(Vector3.Lerp(dyes.Main, Vector3.One, shine * 0.6f));
        }
    }
}
