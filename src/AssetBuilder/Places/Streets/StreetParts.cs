using System.Numerics;
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;
using static GameLib.AssetBuilder.Places.Furniture;

namespace GameLib.AssetBuilder.Places;

/// <summary>The building blocks of the town's streets. People here are small, and so are their houses.</summary>
internal static class StreetParts
{
    /// <summary>Where the fronts of the houses stand.</summary>
    public const float Front = -1.6f;

    /// <summary>The height of the pavement, and where it ends.</summary>
    private const float Kerb = 0.045f, KerbEdge = -0.72f;

    /// <summary>How a house's side runs away from its front: the street is seen from straight ahead everywhere, which would hide it.</summary>
    private static readonly Vector3 side = new(0.46f, 0, -1.5f);

    /// <summary>The pavement, wet from the rain.</summary>
    public static void Pave(this Place place, uint colour, float tile = 0.6f, float gloss = 0.3f)
    {
        place.Add(new Block(new(-6, -0.4f, -9), new(26, 0, 6), new Matter(colour)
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
        // One kerb runs before all houses.
        var stone = Lamp.Colour(colour) * 1.5f + new Vector3(0.05f);
        place.Add(new Block(new(-6, -0.1f, -9), new(26, Kerb, KerbEdge), new Matter(stone)
        {
            Gloss = 0.12f,
            Rough = 0.1f,
            Pattern = static at => new Vector3(at.Z > KerbEdge - 0.09f ? 1.3f : MathF.Abs(at.X / 0.8f - MathF.Floor(at.X / 0.8f) - 0.5f) > 0.485f ? 0.6f : 0.9f + 0.14f * Noise(MathF.Floor(at.X / 0.8f))),
        }));
    }

    /// <summary>A house of bricks with rows of windows, some of them lit.</summary>
    public static void House(this Place place, float x, float width, float height, uint wall, uint lit, int seed)
    {
        var (trim, depth) = (new Matter(Lamp.Colour(wall) * 1.7f), Front - 0.1f);
        place.Add(new Block(new(x, 0, depth - 2), new(x + width, height, depth), new Matter(wall) { Pattern = Bricks }));
        AddSide(place, new(x + width, 0, depth), height, wall);
        // The cornice: two ledges with teeth between them.
        place.Add(
            new Block(new(x - 0.04f, height - 0.14f, depth - 2), new(x + width + 0.04f, height - 0.08f, depth + 0.06f), trim),
            new Block(new(x - 0.09f, height + 0.02f, depth - 2), new(x + width + 0.09f, height + 0.12f, depth + 0.15f), trim),
            new Block(new(x, 0, depth), new(x + width, 0.16f, depth + 0.05f), trim));
        for (var at = x + 0.04f; at < x + width - 0.04f; at += 0.16f) place.Add(new Block(new(at, height - 0.08f, depth), new(at + 0.08f, height + 0.02f, depth + 0.11f), trim));
        var columns = (int)(width / 0.62f);
        for (var row = 1; row < height / 0.85f; row++)
            for (var column = 0; column < columns; column++)
            {
                var (left, foot) = (x + (column + 0.5f) * width / columns - 0.17f, row * 0.85f + 0.12f);
                if (foot + 0.5f > height) continue;
                var isLit = Noise(seed + column * 7 + row * 13) > 0.42f;
                place.Add(new Block(new(left - 0.04f, foot - 0.05f, depth), new(left + 0.38f, foot + 0.48f, depth + 0.025f), trim));
                place.Add(new Block(new(left, foot, depth), new(left + 0.34f, foot + 0.43f, depth + 0.03f), new Matter(isLit ? lit : 0x241C58) { Glow = isLit ? Lamp.Colour(lit) * 0.32f : default, Gloss = 0.1f }));
            }
    }

    /// <summary>The wall that turns away from the street, with the end of the cornice and a few dark windows.</summary>
    private static void AddSide(Place place, Vector3 corner, float height, uint wall)
    {
        const int points = 90;
        var (across, up) = ((int)(side.Length() * points), (int)(height * points));
        var colour = new SKColor(0xFF000000 | wall);
        place.Add(new Card(corner, side, new(0, height + 0.12f, 0), (across, up), canvas =>
        {
            canvas.Clear(colour.Mix(new(0xFF0C0630), 0.35f));
            for (var row = 0; row * 6 < up; row++)
            {
                using var joint = Shapes.Box(0, row * 6, across, row * 6 + 1);
                canvas.Fill(joint, colour.Mix(new(0xFF0C0630), 0.6f));
            }
            for (var row = 1; row < height / 0.85f; row++)
            {
                var foot = up - (row * 0.85f + 0.12f) * points;
                if (foot < 0.6f * points) continue;
                using var window = Shapes.Box(across * 0.36f, foot - 0.43f * points, across * 0.64f, foot, 3);
                canvas.Fill(window, new(0xFF140C3C));
                canvas.Stroke(window, colour.Mix(SKColors.White, 0.2f), 4);
            }
            using var ledge = Shapes.Box(0, 0, across, 0.11f * points);
            canvas.Fill(ledge, colour.Mix(SKColors.White, 0.12f));
            using var plinth = Shapes.Box(0, up - 0.16f * points, across, up);
            canvas.Fill(plinth, colour.Mix(SKColors.White, 0.05f));
        }));
    }

    /// <summary>A shop at the foot of a house: a lit window with something in it, a door, and an awning.</summary>
    public static void Shop(this Place place, float x, float width, uint colour, uint sign, Func<float, float, float, SKPath> goods)
    {
        const float height = 0.98f, window = Front - 0.04f;
        var frame = new Matter(colour);
        place.Add(new Block(new(x, 0, Front - 0.3f), new(x + width, height + 0.12f, Front - 0.05f), frame));
        var glass = width - 0.62f;
        place.Add(new Card(new(x + 0.08f, 0.2f, window), new(glass, 0, 0), new(0, 0.68f, 0), ((int)(glass * 200), 136), canvas =>
        {
            using var pane = Shapes.Box(0, 0, glass * 200, 136);
            canvas.Drop(pane, new SKColor(0xFF000000 | sign).Mix(SKColors.White, 0.65f), new SKColor(0xFF000000 | sign).Mix(new(0xFF3A1C70), 0.35f));
            for (var at = 44f; at < glass * 200 - 20; at += 74)
            {
                using var thing = goods(at, 78, 26);
                canvas.Fill(thing, new SKColor(0xFF000000 | colour).Mix(new(0xFF1A0C44), 0.35f));
            }
        }, glow: 0.75f));
        place.Add(new Block(new(x + width - 0.46f, 0, Front - 0.06f), new(x + width - 0.1f, 0.86f, Front), new Matter(0x2A1C58) { Glow = Lamp.Colour(sign) * 0.14f, Gloss = 0.12f }));
        place.Add(new Ball(new(x + width - 0.4f, 0.42f, Front + 0.01f), 0.02f, Matter.Neon(Amber, 1)));
        for (var i = 0; i < width / 0.15f - 0.5f; i++)
        {
            var at = x + 0.075f + i * 0.15f;
            var cloth = new Matter(i % 2 == 0 ? colour : 0xFFF4E4u);
            place.Add(new Pipe(new(at, height + 0.1f, Front - 0.02f), new(at, height - 0.1f, Front + 0.42f), 0.076f, cloth));
        }
        place.Lamps.Add(new Lamp(x + width / 2, 0.7f, Front + 0.7f, sign, 0.55f) { Size = 0 });
    }

    public static void Lantern(this Place place, float x, float z = -0.95f, uint colour = 0xFFE0A0, float height = 1.75f)
    {
        place.Add(new Drum(new(x, 0, z), 0.09f, 0.07f, Iron), new Pipe(new(x, 0, z), new(x, height, z), 0.03f, Iron), new Ball(new(x, height + 0.12f, z), 0.12f, Matter.Neon(colour, 2.4f)));
        place.Lamps.Add(new Lamp(x, height + 0.1f, z + 0.25f, colour, 1.5f) { Size = 0 });
    }

    public static void Tree(this Place place, float x, float z, float size, uint leaves)
    {
        place.Add(new Pipe(new(x, 0, z), new(x, 1.2f * size, z), 0.07f * size, new Matter(0x6A4A70)));
        for (var i = 0; i < 10; i++)
            place.Add(new Ball(new Vector3(x, 1.55f * size, z) + new Vector3(MathF.Cos(i * 2.4f) * 0.36f, MathF.Sin(i * 1.7f) * 0.28f, MathF.Sin(i * 2.4f) * 0.3f) * size, (0.26f + 0.1f * Noise(i + x)) * size, new Matter(leaves)));
    }

    /// <summary>A long box with flowers.</summary>
    public static void Flowers(this Place place, float x, float width, uint colour, float z = -1.25f)
    {
        place.Add(new Block(new(x, 0, z - 0.12f), new(x + width, 0.2f, z + 0.12f), new Matter(0x8A5A8A)));
        for (var i = 0; i < width * 16; i++)
        {
            var at = new Vector3(x + 0.05f + (width - 0.1f) * Noise(i * 3 + x), 0.23f + 0.08f * Noise(i * 5), z - 0.08f + 0.16f * Noise(i * 7));
            place.Add(new Ball(at, 0.045f, i % 3 == 0 ? new Matter(colour) { Glow = Lamp.Colour(colour) * 0.25f } : new Matter(0x2A9A70)));
        }
    }

    /// <summary>Where the light of a whole street comes from.</summary>
    public static void Illuminate(this Place place, uint warm, uint cool)
    {
        for (var x = 0f; x < 24; x += 5) place.Lamps.Add(new Lamp(x, 4.5f, 4, (int)(x / 5) % 2 == 0 ? warm : cool, 5.5f));
    }

    private static Vector3 Bricks(Vector3 at)
    {
        var row = MathF.Floor(at.Y / 0.07f);
        var x = at.X / 0.16f + row % 2 * 0.5f;
        var isGap = MathF.Abs(at.Y / 0.07f - row - 0.5f) > 0.43f || MathF.Abs(x - MathF.Floor(x) - 0.5f) > 0.46f;
        return new Vector3(isGap ? 0.72f : 0.88f + 0.28f * Noise(MathF.Floor(x) + 57 * row));
    }
}
