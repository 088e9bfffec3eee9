using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Today's hanbok: a short jacket with wide, curved sleeves and a ribbon; a bell of a skirt, or loose trousers tied at the ankle.</summary>
internal static class Hanbok
{
    public static List<Piece> Sew(Physique physique, Dyes dyes)
    {
        var hem = physique.IsGirl ? 0.838f : 0.700f;
        var front = physique.Chest.Z + 0.014f;
        List<Piece> pieces =
        [
            Tailor.Body(Jacket, Paint, 2600).Hang(Drape.Top),
            Tailor.Neck("collar", place => Cloth.Collar(Half(place) + new Vector3(0, 0.021f, 0), 0.053f, 0.0085f, 1.3f), (_, _) => Colours.Matt(Vector3.One), 620).Hang(Drape.Top),
            Tailor.Small("ribbon", Ribbon, (place, _) => Cloth.Dyed(dyes.Trim, MathF.Abs(place.X - 0.013f) < 0.0016f ? 0.9f : 0), new(0.010f, 0.835f, front + 0.004f), new(0.075f, 0.125f, 0.050f), 900, 0.0036f).Hang(Drape.Top),
        ];
        if (!physique.IsGirl) return [.. pieces, .. Joggers.Sew(physique, dyes with { Main = dyes.Second, Second = dyes.Trim }).Pieces];
        return Lining.Close([.. pieces, .. Cone.Skirt(64, new Cone.Tier(6, Bell, PaintSkirt))], physique, dyes.Second);

        float Jacket(Vector3 place)
        {
            var at = Half(place);
            var curve = hem + 0.10f * at.X * at.X / 0.01f * 0.06f;
            var body = Common(physique.Torso(at, physique.IsGirl ? 0.014f : 0.019f), curve - at.Y, 0.006f);
            // The sleeves hang in an arc below the arm.
            var along = Cloth.AlongSleeve(at);
            var drop = 0.030f * MathF.Sin(Math.Clamp(along / 0.30f, 0, 1) * MathF.PI);
            var sleeve = Physique.Sleeve(at + new Vector3(0.643f, 0.766f, 0) * drop * 0.5f, new(0.044f, 0.056f, 0.046f), 0.86f);
            return Common(Join(body, sleeve, 0.03f), at.Y - 0.985f, 0.006f);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Half(place);
            if (Cloth.IsSleeve(at))
            {
                var along = Cloth.AlongSleeve(at);
                // Bands of many colours, then a white cuff.
                return along > 0.262f ? Colours.Matt(Vector3.One) : along > 0.236f ? Colours.Matt(dyes.Trim) : along > 0.214f ? Colours.Matt(dyes.Second) : Cloth.Top(dyes.Main, at);
            }
            if (at.Y < hem + 0.012f) return Colours.Matt(dyes.Trim);
            if (place.Z > 0 && Crossing(place) is { } band) return band ? Colours.Matt(Vector3.One) : Cloth.Dyed(dyes.Trim, 0);
            if (place.Z > 0.02f && Emblems.Flower((place.X + 0.062f) / 0.013f, (place.Y - 0.912f) / 0.013f) is { } petal) return petal ? Colours.Matt(dyes.Light) : Colours.Matt(dyes.Trim);
            return Cloth.Top(dyes.Main, at);
        }

        float Ribbon(Vector3 place)
        {
            var at = place - new Vector3(0.006f, 0.868f, front + 0.007f);
            var loop = Join(Limb(at, default, new(-0.044f, 0.006f, 0.002f), 0.007f, 0.0125f), Limb(at, default, new(-0.040f, -0.006f, 0.002f), 0.007f, 0.011f), 0.006f);
            var tails = MathF.Min(Limb(at, default, new(0.012f, -0.105f, 0.006f), 0.006f, 0.0105f), Limb(at, default, new(-0.012f, -0.078f, 0.004f), 0.006f, 0.0100f));
            return Common(Join(Join(loop, tails, 0.002f), at.Length() - 0.0105f, 0.002f), MathF.Abs(at.Z - 0.002f) - 0.0060f, 0.003f);
        }

        static Vector3 Bell(float turn, float down)
        {
            var (sin, cos) = MathF.SinCos(turn);
            var wide = (0.094f + 0.105f * MathF.Sin(MathF.Pow(down, 1.15f) * MathF.PI / 2)) * (1 + 0.040f * Ramp(0, 0.9f, down) * MathF.Cos(turn * 16));
            return new(sin * wide, Mix(0.866f, 0.470f, down), cos * wide * 0.88f);
        }

        Vector4 PaintSkirt(Vector3 place, Vector3 normal)
        {
            if (place.Y > 0.842f) return Colours.Matt(Vector3.One);
            var turn = MathF.Atan2(place.X, place.Z / 0.88f);
            if (place.Y < 0.492f) return dyes.Trimming;
            // Blossoms are strewn over the lower half.
            var x = turn / MathF.Tau * 12;
            var row = MathF.Floor(x) % 2 == 0 ? 0.560f : 0.620f;
            if (Emblems.Flower((x - MathF.Floor(x) - 0.5f) * 0.098f / 0.017f, (place.Y - row) / 0.017f) is { } petal) return petal ? Colours.Matt(dyes.Light) : Colours.Matt(dyes.Trim);
            return Cloth.Dyed(Vector3.Lerp(dyes.Second, dyes.Main, Ramp(0.78f, 0.46f, place.Y) * 0.6f), (0.5f - 0.5f * MathF.Cos(turn * 16)) * Ramp(0.84f, 0.6f, place.Y) * 0.55f);
        }
    }

    /// <summary>The collar's bands cross before the chest, left over right: true on their white edge, false on their cloth, null beside.</summary>
    private static bool? Crossing(Vector3 place)
    {
        // From the neck on the left to the ribbon, and the other way beneath.
        float over = (place.X - 0.004f - (place.Y - 0.868f) * 0.42f) * 0.92f, under = -(place.X - 0.002f + (place.Y - 0.868f) * 0.42f) * 0.92f;
        if (place.Y > 0.862f && over is > -0.005f and < 0.014f) return over < 0.0015f;
        return place.Y > 0.868f && over < 0 && under is > -0.005f and < 0.014f ? under < 0.0015f : null;
    }
}
