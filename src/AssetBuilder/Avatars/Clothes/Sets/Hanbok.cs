using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Today's hanbok: a short jacket with wide, curved sleeves and a ribbon; a bell of a skirt, or wide trousers tied at the ankle.</summary>
internal static class Hanbok
{
    public static List<Piece> Sew(Physique physique, Dyes dyes)
    {
        var hem = physique.IsGirl ? 0.838f : 0.700f;
        var front = physique.Chest.Z + 0.014f;
        List<Piece> pieces =
        [
            Tailor.Body(Jacket, Paint, 2800).Hang(Drape.Top),
            Tailor.Small("ribbon", Ribbon, (place, _) => Cloth.Dyed(dyes.Trim, MathF.Abs(place.X - 0.013f) < 0.0016f ? 0.9f : 0),
                new(0.010f, 0.815f, front + 0.015f), new(0.075f, 0.150f, 0.070f), 900, 0.0036f)
                .Hang(place => physique.IsGirl && place.Y < 0.840f ? Drape.Skirt(place) : Drape.Top(place)),
        ];
        if (!physique.IsGirl) return [.. pieces, Trousers.Sew(Legs, PaintLegs).Hang(Drape.Trousers)];
        return Lining.Close([.. pieces, .. Cone.Skirt(64, new Cone.Tier(6, Bell, PaintSkirt))], physique, dyes.Second);

        float Jacket(Vector3 place)
        {
            var at = OnLeft(place);
            var curve = hem + 0.10f * at.X * at.X / 0.01f * 0.06f;
            var body = Common(physique.Torso(at, physique.IsGirl ? 0.014f : 0.019f), curve - at.Y, 0.006f);
            // The sleeves hang in an arc below the arm.
            var along = Cloth.AlongSleeve(at);
            var drop = 0.030f * MathF.Sin(Math.Clamp(along / 0.30f, 0, 1) * MathF.PI);
            var sleeve = Physique.Sleeve(at + new Vector3(0.643f, 0.766f, 0) * drop * 0.5f, new(0.044f, 0.056f, 0.046f), 0.86f);
            return Cloth.NeckBand(Common(Join(body, sleeve, 0.03f), at.Y - 0.985f, 0.006f), at);
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = OnLeft(place);
            if (Cloth.IsSleeve(at))
            {
                var along = Cloth.AlongSleeve(at);
                // Bands of many colours, then a white cuff.
                return along > 0.262f ? Colours.Matt(Vector3.One) : along > 0.236f ? Colours.Matt(dyes.Trim) : along > 0.214f ? Colours.Matt(dyes.Second) : Cloth.Top(dyes.Main, at);
            }
            // Only a boy's jacket has a coloured hem. A girl's lies under the skirt, and as high as the lower side of her sleeves.
            if (!physique.IsGirl && at.Y < hem + 0.012f) return Colours.Matt(dyes.Trim);
            if (place.Z > 0 && Crossing(place) is { } band) return band ? Colours.Matt(Vector3.One) : Cloth.Dyed(dyes.Trim, 0);
            if (Cloth.IsNeckBand(at)) return Cloth.FromNeck(at) < 0.056f ? Colours.Matt(Vector3.One) : Cloth.Dyed(dyes.Trim, 0);
            if (place.Z > 0.02f && Emblems.Flower((place.X + 0.062f) / 0.013f, (place.Y - 0.912f) / 0.013f) is { } petal) return petal ? Colours.Matt(dyes.Light) : Colours.Matt(dyes.Trim);
            return Cloth.Top(dyes.Main, at);
        }

        float Ribbon(Vector3 place)
        {
            // The ribbon falls over the clothes below it.
            var at = place - new Vector3(0.006f, 0.868f, MathF.Max(front, physique.IsGirl ? Bell(0, Math.Clamp((0.866f - place.Y) / 0.396f, 0, 1)).Z : 0) + 0.007f);
            var loop = Join(Limb(at, default, new(-0.044f, 0.006f, 0.002f), 0.007f, 0.0125f), Limb(at, default, new(-0.040f, -0.006f, 0.002f), 0.007f, 0.011f), 0.006f);
            var tails = MathF.Min(Limb(at, default, new(0.014f, -0.128f, 0.006f), 0.006f, 0.0115f), Limb(at, default, new(-0.014f, -0.096f, 0.004f), 0.006f, 0.0110f));
            return Common(Join(Join(loop, tails, 0.002f), at.Length() - 0.0105f, 0.002f), MathF.Abs(at.Z - 0.002f) - 0.0060f, 0.003f);
        }

        static float Legs(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            Vector3 knee = new(0.063f, 0.365f, 0.002f), low = new(0.063f, 0.216f, -0.004f);
            var leg = Join(Limb(at, new(0.060f, 0.620f, 0), knee, 0.066f, 0.069f), Limb(at, knee, low, 0.069f, 0.062f), 0.03f);
            leg = Join(leg, Limb(at, Trousers.Ankle with { Y = 0.138f }, Trousers.Ankle with { Y = 0.160f }, 0.040f, 0.040f), 0.006f);
            return Trousers.Seat(Physique.Boy, place, at, Trousers.Cuffed(leg, at, 0.006f));
        }

        Vector4 PaintLegs(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            if (at.Y > 0.722f) return Colours.Matt(dyes.Light);
            if (at.Y < 0.158f) return at.Y > 0.132f ? Colours.Matt(dyes.Trim) : Colours.Matt(dyes.Light);
            // The trousers are gathered above the ties.
            return Cloth.Dyed(dyes.Second, MathF.Max(Cloth.TrouserFolds(at), Ramp(0.230f, 0.165f, at.Y) * MathF.Max(0, MathF.Cos(MathF.Atan2(at.X - 0.060f, at.Z) * 9))), Ramp(0.70f, 0.15f, at.Y));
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

    /// <summary>The collar's bands cross before the chest, left over right: true on their white edges and on the shirt between them, false on their cloth, null beside.</summary>
    private static bool? Crossing(Vector3 place)
    {
        // The upper band runs from the neck on the left to the ribbon, the lower one from the right.
        float over = (place.X - 0.004f - (place.Y - 0.868f) * 0.42f) * 0.92f, under = -(place.X - 0.002f + (place.Y - 0.868f) * 0.42f) * 0.92f;
        if (place.Y > 0.862f && over is > -0.005f and < 0.014f) return over < 0.0015f;
        return place.Y > 0.868f && over < 0 && under < 0.014f ? under < 0.0015f : null;
    }
}
