using System.Numerics;
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;
using static GameLib.AssetBuilder.Places.Furniture;

namespace GameLib.AssetBuilder.Places;

/// <summary>The ground, the houses and the light of the town's streets. What stands on the pavement stands at a height of 0.</summary>
internal static class StreetParts
{
    /// <summary>Where the fronts of the houses stand.</summary>
    public const float Front = -1.5f;

    /// <summary>Where the wall behind the houses stands, which closes the street.</summary>
    public const float Back = -3;

    /// <summary>Where the pavement ends.</summary>
    private const float Kerb = -0.62f;

    /// <summary>The height of the road before the pavement.</summary>
    private const float Road = -0.045f;

    /// <summary>Where the upper windows begin: above the awnings.</summary>
    private const float Upstairs = 1.58f;

    /// <summary>The road, wet from the rain, and the pavement.</summary>
    /// <param name="back">How far the pavement goes.</param>
    public static void Pave(this Place place, uint colour, float tile = 0.6f, float gloss = 0.3f, float back = Back)
    {
        place.Add(new Block(new(-6, -0.4f, Kerb - 0.1f), new(26, Road, 6), new Matter(colour)
        {
            Gloss = gloss,
            Rough = 0.08f,
            Pattern = at =>
            {
                var row = MathF.Floor(at.Z / tile);
                var x = at.X + row % 2 * tile / 2;
                var isGap = MathF.Abs(at.Z / tile - row - 0.5f) > 0.475f || MathF.Abs(x / tile - MathF.Floor(x / tile) - 0.5f) > 0.475f;
                return new Vector3(isGap ? 0.45f : 0.82f + 0.36f * Noise(MathF.Floor(x / tile) + 31 * row));
            },
        }));
        var stone = Lamp.Colour(colour) * 1.5f + new Vector3(0.05f);
        place.Add(new Block(new(-6, -0.4f, back), new(26, 0, Kerb), new Matter(stone)
        {
            Gloss = 0.12f,
            Rough = 0.1f,
            Pattern = static at => new Vector3(at.Z > Kerb - 0.09f ? 1.3f : MathF.Abs(at.X / 0.8f - MathF.Floor(at.X / 0.8f) - 0.5f) > 0.485f ? 0.6f : 0.9f + 0.14f * Noise(MathF.Floor(at.X / 0.8f))),
        }));
    }

    /// <summary>A red carpet from a door over the kerb to where people walk.</summary>
    public static void Carpet(this Place place, float x, float width)
    {
        const float end = 0.9f, thick = 0.012f;
        var (red, gold) = (Lamp.Colour(0xE0203A), Lamp.Colour(0xFFB83A));
        var cloth = new Matter(Vector3.One) { Pattern = at => MathF.Abs(at.X - x) > width / 2 - 0.05f || at.Z > end - 0.05f ? gold : red };
        var (left, right) = (x - width / 2, x + width / 2);
        place.Add(new Block(new(left, 0, Front), new(right, thick, Kerb + thick), cloth),
            new Block(new(left, Road, Kerb), new(right, thick, Kerb + thick), cloth), new Block(new(left, Road, Kerb), new(right, Road + thick, end), cloth));
    }

    /// <summary>A low wall with posts, over which the town looks.</summary>
    public static void Parapet(this Place place, uint colour)
    {
        var coping = new Matter(Lamp.Colour(colour) * 1.5f);
        place.Add(
            new Block(new(-6, 0, Back), new(26, 0.36f, Back + 0.1f), new Matter(colour) { Pattern = Bricks }),
            new Block(new(-6, 0.36f, Back), new(26, 0.42f, Back + 0.14f), coping));
        for (var x = -2.8f; x < 23; x += 1.3f) place.Add(new Block(new(x - 0.08f, 0, Back), new(x + 0.08f, 0.5f, Back + 0.17f), coping));
    }

    /// <summary>A house of bricks. With two storeys it is higher than the picture.</summary>
    /// <param name="bare">Where a sign hangs instead of windows.</param>
    public static void House(this Place place, float x, float width, int storeys, uint wall, uint lit, int seed, (float From, float To) bare = default)
    {
        var (trim, height) = (new Matter(Lamp.Colour(wall) * 1.7f), storeys > 1 ? 2.6f : 1.72f);
        place.Add(
            new Block(new(x, 0, Front - 0.3f), new(x + width, height, Front), new Matter(wall) { Pattern = Bricks }),
            new Block(new(x, 0, Front), new(x + width, 0.16f, Front + 0.05f), trim));
        AddSide(place, x + width, height, wall);
        if (storeys == 1)
        {
            // The cornice: two ledges with teeth between them.
            place.Add(
                new Block(new(x - 0.04f, height - 0.14f, Front - 0.3f), new(x + width + 0.04f, height - 0.08f, Front + 0.06f), trim),
                new Block(new(x - 0.09f, height + 0.02f, Front - 0.3f), new(x + width + 0.09f, height + 0.12f, Front + 0.15f), trim));
            for (var at = x + 0.04f; at < x + width - 0.04f; at += 0.16f) place.Add(new Block(new(at, height - 0.08f, Front), new(at + 0.08f, height + 0.02f, Front + 0.11f), trim));
            return;
        }
        var columns = (int)(width / 0.72f);
        for (var column = 0; column < columns; column++)
        {
            var middle = x + (column + 0.5f) * width / columns;
            if (middle + 0.3f > bare.From && middle - 0.3f < bare.To) continue;
            var isLit = Noise(seed + column * 7) > 0.42f;
            place.Add(
                new Block(new(middle - 0.25f, Upstairs - 0.06f, Front), new(middle + 0.25f, Upstairs, Front + 0.07f), trim),
                new Block(new(middle - 0.22f, Upstairs, Front), new(middle + 0.22f, Upstairs + 0.56f, Front + 0.025f), trim),
                new Block(new(middle - 0.18f, Upstairs, Front), new(middle + 0.18f, Upstairs + 0.52f, Front + 0.03f), new Matter(isLit ? lit : 0x241C58)
                {
                    Glow = isLit ? Lamp.Colour(lit) * 0.32f : default,
                    Gloss = 0.1f,
                    Pattern = at => new Vector3(MathF.Abs(at.X - middle) < 0.012f || MathF.Abs(at.Y - Upstairs - 0.34f) < 0.012f ? 0.3f : 1),
                }));
        }
    }

    /// <summary>A shop at the foot of a house: a lit window with something in it, a door, and an awning.</summary>
    public static void Shop(this Place place, float x, float width, uint colour, uint sign, Func<float, float, float, SKPath> goods)
    {
        const float height = 1.3f, face = Front + 0.06f, door = 0.52f;
        const int points = 200;
        var (frame, dark, light) = (new Matter(colour), new SKColor(0xFF1A0C44), Tint.Opaque(sign));
        place.Add(new Block(new(x, 0, Front), new(x + width, height, face), frame));
        var glass = width - door - 0.26f;
        place.Add(new Card(new(x + 0.08f, 0.2f, face + 0.002f), new(glass, 0, 0), new(0, 0.9f, 0), ((int)(glass * points), 180), canvas =>
        {
            var right = glass * points;
            using var pane = Shapes.Box(0, 0, right, 180);
            canvas.Drop(pane, light.Mix(SKColors.White, 0.65f), light.Mix(new(0xFF3A1C70), 0.35f));
            foreach (var foot in (float[])[102, 174])
            {
                using var shelf = Shapes.Box(0, foot, right, foot + 6);
                canvas.Fill(shelf, Tint.Opaque(colour).Mix(dark, 0.5f));
                var count = (int)(right / 62);
                for (var i = 0; i < count; i++)
                {
                    using var thing = goods(0, 0, 23);
                    using var placed = thing.Moved((i + 0.5f) * right / count - thing.Bounds.MidX, foot - thing.Bounds.Bottom);
                    canvas.Fill(placed, Tint.Opaque(colour).Mix(dark, foot > 150 ? 0.2f : 0.45f));
                }
            }
        }, glow: 0.75f));
        place.Add(new Card(new(x + width - door - 0.1f, 0, face + 0.002f), new(door, 0, 0), new(0, 1.14f, 0), ((int)(door * points), 228), canvas =>
        {
            using var leaf = Shapes.Box(0, 0, door * points, 228);
            canvas.Fill(leaf, Tint.Opaque(colour).Mix(dark, 0.55f));
            using var pane = Shapes.Box(16, 30, door * points - 16, 140, 6);
            canvas.Drop(pane, light.Mix(SKColors.White, 0.5f), light.Mix(new(0xFF3A1C70), 0.3f));
            using var panel = Shapes.Box(16, 158, door * points - 16, 212, 6);
            canvas.Stroke(panel, Tint.Opaque(colour).Mix(dark, 0.25f), 4);
            using var knob = Shapes.Circle(12, 150, 6);
            canvas.Fill(knob, new(0xFFFFD060));
        }, glow: 0.5f));
        // Stripes fill the awning from end to end, and both ends have the shop's colour.
        var stripes = 2 * (int)(width / 0.3f) + 1;
        var stripe = width / stripes;
        for (var i = 0; i < stripes; i++)
        {
            var at = x + (i + 0.5f) * stripe;
            var cloth = new Matter(i % 2 == 0 ? colour : 0xFFF4E4u);
            place.Add(new Pipe(new(at, height + 0.03f, Front + 0.04f), new(at, height - 0.2f, Front + 0.44f), 0.51f * stripe, cloth));
        }
        place.Add(new Block(new(x - 0.03f, height, Front), new(x + width + 0.03f, height + 0.12f, Front + 0.14f), frame));
        place.Lamps.Add(new Lamp(x + width / 2, 0.7f, Front + 0.7f, sign, 0.55f) { Size = 0 });
    }

    /// <summary>Adds the lamps that light a whole street.</summary>
    public static void Illuminate(this Place place, uint warm, uint cool)
    {
        for (var x = 0f; x < 24; x += 5) place.Lamps.Add(new Lamp(x, 4.5f, 4, (int)(x / 5) % 2 == 0 ? warm : cool, 5.5f));
    }

    /// <summary>
    /// The side wall of a house, which turns away from the street. It is painted on a card, because a real one would be hidden from
    /// straight ahead.
    /// </summary>
    private static void AddSide(Place place, float x, float height, uint wall)
    {
        const int points = 150;
        const float width = 0.38f, rise = 0.22f, fall = 0.08f;
        var (across, down) = ((int)(width * points), (int)(height * points));
        var colour = Tint.Opaque(wall).Mix(new(0xFF0C0630), 0.4f);
        place.Add(new Card(new(x, 0, Front - 0.01f), new(width, 0, 0), new(0, height, 0), (across, down), canvas =>
        {
            // The far end of the wall looks smaller.
            var far = 1 - (rise + fall) / height;
            canvas.Concat(new SKMatrix(1 / far, 0, 0, fall / far / width, 1, 0, (1 / far - 1) / across, 0, 1));
            Paint(0, 0, 1, height, 0);
            for (var y = 0f; y < height; y += 0.1f) Paint(0, y, 1, y + 0.012f, 0.3f);
            if (height > 2) Paint(0.3f, height - Upstairs - 0.5f, 0.7f, height - Upstairs, 0.75f);
            else Paint(0, 0, 1, 0.14f, -0.2f);
            Paint(0, height - 0.16f, 1, height, -0.1f);

            void Paint(float left, float top, float right, float bottom, float darker)
            {
                using var part = Shapes.Box(left * across, top * points, right * across, bottom * points);
                canvas.Fill(part, colour.Mix(darker > 0 ? new(0xFF0C0630) : SKColors.White, MathF.Abs(darker)));
            }
        }));
    }

    private static Vector3 Bricks(Vector3 at)
    {
        var row = MathF.Floor(at.Y / 0.1f);
        var x = at.X / 0.24f + row % 2 * 0.5f;
        var isGap = MathF.Abs(at.Y / 0.1f - row - 0.5f) > 0.45f || MathF.Abs(x - MathF.Floor(x) - 0.5f) > 0.475f;
        return new Vector3(isGap ? 0.72f : 0.88f + 0.28f * Noise(MathF.Floor(x) + 57 * row));
    }
}
