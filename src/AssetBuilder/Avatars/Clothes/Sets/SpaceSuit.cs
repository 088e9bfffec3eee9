/*
 * Builds a padded suit from a top, a neck ring, a tank, legs, boots and gloves. Top and Legs get
 * their padding by subtracting a ripple from the distance, which swells the surface outwards. The
 * chest box, tank and trouser ends are shaped in one function and coloured by position in another,
 * so their numbers must agree.
 */
using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>White and padded, with a ring for the helmet, lamps on the chest and a tank on the back.</summary>
internal static class SpaceSuit
{
    public static List<Piece> Sew(Physique physique, Dyes dyes)
    {
        // The ring leans with its plane at y = 0.990 - 0.25 z, so it is lower in front, and its
        // paint uses the same plane. The tank hangs wholly on the chest bone and so stays rigid,
        // while the cloth bends.
        return
        [
            Tailor.Body(Top, PaintTop, 2900).Hang(Drape.Top),
            Tailor.Neck("ring", static place => Length(Length(place.X, place.Z + 0.004f) - 0.088f, (place.Y - 0.990f + 0.25f * place.Z) / 1.25f) - 0.0165f,
                (place, _) => MathF.Abs(place.Y - 0.990f + 0.25f * place.Z) < 0.0055f ? dyes.Trimming : Colours.Matt(dyes.Second), 620).Hang(Drape.Top),
            Tailor.Neck("tank", Tank, PaintTank, 700).Hang(static _ => BoneWeights.Of(Bone.Chest)),
            Trousers.Sew(Legs, PaintLegs, 2400).Hang(Drape.Trousers),
            .. Boots.Make(dyes with { Light = dyes.Second }).Pieces,
            .. HandAccessories.Gloves(dyes),
        ];

        float Top(Vector3 place)
        {
            var at = OnLeft(place);
            var rib = 0.0038f * MathF.Abs(MathF.Sin(Cloth.AlongSleeve(at) * MathF.PI / 0.036f));
            // Ribs repeat every 0.036 along the arm and start only beyond 0.06, which leaves the
            // shoulder smooth where it blends into the body.
            var sleeve = Physique.Sleeve(at, new(0.053f, 0.053f, 0.047f), 0.88f) - (Cloth.AlongSleeve(at) > 0.06f ? rib : 0);
            var d = Join(Cloth.Bodice(physique, at, 0.026f, 0.715f), sleeve, 0.03f);
            return Join(d, Box(at, new(0, 0.868f, physique.Chest.Z + 0.026f), new(0.040f, 0.028f, 0.014f), 0.008f), 0.003f);
        }

        Vector4 PaintTop(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsSleeve(at)) return Cloth.AlongSleeve(at) is > 0.080f and < 0.098f ? dyes.Trimming : Cloth.AlongSleeve(at) > 0.262f ? Colours.Matt(dyes.Second) : Cloth.Top(dyes.Main, at);
            if (MathF.Abs(at.Y - 0.752f) < 0.013f) return at.Z > 0 && at.X < 0.014f ? dyes.Trimming : Colours.Matt(dyes.Second);
            // The painted area is 0.002 larger than the chest box on each side, so the box's
            // rounded edges are coloured too.
            if (place.Z > 0.05f && at.X < 0.042f && MathF.Abs(at.Y - 0.868f) < 0.030f)
            {
                // Three lamps over a row of keys.
                for (var i = -1; i <= 1; i++)
                    if (Length(place.X - i * 0.021f, place.Y - 0.878f) < 0.0070f) return Colours.Glowing(i < 0 ? Colours.Of(0xFF5F8F) : i > 0 ? Colours.Of(0x4FE8F5) : Colours.Of(0xFFD94A), 0.7f);
                // Keys repeat every 0.013 and fill 60 percent of it, about 0.008 each. Floor keeps
                // the spacing even for negative x.
                return MathF.Abs(place.Y - 0.853f) < 0.0045f && (place.X / 0.013f - MathF.Floor(place.X / 0.013f)) < 0.6f && at.X < 0.032f ? Colours.Matt(dyes.Light) : Colours.Matt(dyes.Second);
            }
            return Cloth.Top(dyes.Main, at);
        }

        static float Tank(Vector3 place)
        {
            var at = OnLeft(place);
            // One limb becomes two bottles through the fold to the left. At 0.034 from the middle
            // with radius 0.030 they leave a gap of 0.008, which the block behind them fills.
            var tank = Limb(at, new(0.034f, 0.850f, -0.118f), new(0.034f, 0.932f, -0.118f), 0.0300f, 0.0300f);
            return Join(tank, Box(at, new(0, 0.890f, -0.086f), new(0.048f, 0.050f, 0.032f), 0.008f), 0.003f);
        }

        Vector4 PaintTank(Vector3 place, Vector3 normal) => place.Y is > 0.874f and < 0.886f || place.Y > 0.945f ? dyes.Trimming : MathF.Abs(place.X) < 0.010f
            ? Colours.Matt(dyes.Second) : Colours.Matt(dyes.Main);

        float Legs(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            Vector3 knee = new(0.060f, 0.365f, 0.004f), low = new(0.061f, 0.130f, -0.006f);
            // The ripple fades out between heights 0.52 and 0.58, so the seat above stays smooth.
            var rib = 0.0036f * MathF.Abs(MathF.Sin((at.Y - 0.02f) * MathF.PI / 0.050f)) * Ramp(0.58f, 0.52f, at.Y);
            var leg = Join(Limb(at, new(0.060f, 0.620f, 0), knee, 0.063f, 0.059f), Limb(at, knee, low, 0.059f, 0.055f), 0.03f) - rib;
            // The legs of the suit end over the boots.
            return Trousers.Seat(physique, place, at, Common(leg, 0.146f - at.Y, 0.005f));
        }

        Vector4 PaintLegs(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            return at.Y < 0.164f ? Colours.Matt(dyes.Second) : at.Y is > 0.440f and < 0.460f ? dyes.Trimming : Cloth.Trousers(dyes.Main, at);
        }
    }
}
