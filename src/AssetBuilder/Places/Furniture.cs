using System.Numerics;
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.AssetBuilder.Places;

internal static class Furniture
{
    public const uint Pink = 0xFF4FB4, Cyan = 0x43E8FF, Amber = 0xFFC24A, Violet = 0x9A5BFF, Mint = 0x3CFFB0;

    public static readonly Matter Iron = new(0x2A2458) { Gloss = 0.06f };

    private static readonly Matter box = new(0x2A1C58) { Gloss = 0.03f };

    /// <summary>A neon tube along points, with the shine that it throws on things nearby.</summary>
    public static void Neon(this Place place, uint colour, float radius, float shine, params Vector3[] line)
    {
        var tube = Matter.Neon(colour);
        for (var i = 0; i + 1 < line.Length; i++) place.Add(new Pipe(line[i], line[i + 1], radius, tube));
        if (shine <= 0) return;
        // A few lamps stand for the whole line.
        var lamps = Math.Min(4, line.Length);
        for (var i = 0; i < lamps; i++)
            place.Lamps.Add(new Lamp(line[(int)((i + 0.5f) * line.Length / lamps)], Lamp.Colour(colour) * shine / lamps) { Size = 0 });
    }

    /// <summary>Points on an upright ring or a part of it.</summary>
    /// <param name="middle">Its middle.</param>
    /// <param name="width">From the middle to its side.</param>
    /// <param name="height">From the middle to its top.</param>
    /// <param name="from">Where it begins, in degrees from the right, counter-clockwise.</param>
    /// <param name="to">Where it ends.</param>
    /// <param name="count">How many straight pieces it has.</param>
    public static Vector3[] Ring(Vector3 middle, float width, float height, float from = 0, float to = 360, int count = 120) =>
        [.. Enumerable.Range(0, count + 1).Select(i => float.DegreesToRadians(float.Lerp(from, to, i / (float)count))).Select(angle =>
            middle + new Vector3(MathF.Cos(angle) * width, MathF.Sin(angle) * height, 0))];

    /// <summary>A tower of loudspeakers that looks at the viewer.</summary>
    public static void Speakers(this Place place, float x, float z, float width, int count, uint ring)
    {
        var height = width * 1.06f * count;
        place.Add(new Block(new(x - width / 2, 0, z - width * 0.8f), new(x + width / 2, height, z), box));
        place.Add(new Card(new(x - width / 2, 0, z + 0.004f), new(width, 0, 0), new(0, height, 0), (200, 212 * count),
            canvas => canvas.Speakers(100, 212 * count, 200, count, Tint.Opaque(ring)), glow: 0.55f));
        place.Lamps.Add(new Lamp(x, height * 0.5f, z + 0.4f, ring, 0.10f) { Size = 0 });
    }

    /// <summary>A sign of neon: lines drawn on a dark board, or on nothing.</summary>
    /// <param name="middle">Where it hangs.</param>
    /// <param name="size">Its width and height in metres; 200 points of the drawing are a metre.</param>
    /// <param name="draw">Draws it, from the upper left.</param>
    /// <param name="shine">The colour that the sign throws on things nearby.</param>
    public static void Sign(this Place place, Vector3 middle, Vector2 size, uint shine, Action<SKCanvas> draw, float strength = 0.5f)
    {
        const int points = 200;
        place.Add(new Card(middle - new Vector3(size / 2, 0), new(size.X, 0, 0), new(0, size.Y, 0), ((int)(size.X * points), (int)(size.Y * points)), draw, glow: 1.5f));
        place.Lamps.Add(new Lamp(middle + new Vector3(0, 0, 0.5f), Lamp.Colour(shine) * strength) { Size = 0 });
    }

    /// <summary>Draws lines of neon without the glow around them, which is added with the light of the whole place.</summary>
    public static void Wire(this SKCanvas canvas, SKPath line, uint colour, float width)
    {
        var tint = Tint.Opaque(colour);
        canvas.Stroke(line, tint, width);
        canvas.Stroke(line, tint.Mix(SKColors.White, 0.7f), width * 0.4f);
    }

    /// <summary>A chain of bulbs.</summary>
    public static void Bulbs(this Place place, Vector3 from, Vector3 to, float sag, int count, uint colour)
    {
        var bulb = Matter.Neon(colour, 2.6f);
        var before = from;
        for (var i = 1; i <= count; i++)
        {
            var share = i / (float)count;
            var at = Vector3.Lerp(from, to, share) - new Vector3(0, sag * 4 * share * (1 - share), 0);
            place.Add(new Pipe(before, at, 0.006f, Iron), new Ball(at - new Vector3(0, 0.05f, 0), 0.04f, bulb));
            before = at;
        }
        place.Lamps.Add(new Lamp(Vector3.Lerp(from, to, 0.5f) - new Vector3(0, sag, 0), Lamp.Colour(colour) * 0.9f) { Size = 0 });
    }

    /// <summary>A cord that holds a curtain: it runs from the outer end to the inmost fold, and round that to the back.</summary>
    public static void Cord(this Place place, Vector3 fold, float reach, Vector3 end, float radius, Matter matter)
    {
        var before = end;
        for (var turn = 90; turn >= -60; turn -= 30)
        {
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turn));
            var at = fold + new Vector3(-MathF.Sign(end.X) * cos, 0, sin) * reach;
            place.Add(new Pipe(before, at, radius, matter));
            before = at;
        }
    }

    /// <summary>A rail on feet, full of clothes.</summary>
    public static void Rail(this Place place, Vector3 foot, float half, float height, int seed)
    {
        const int points = 480;
        uint[] colours = [0xFF6AA8, 0x49D8F0, 0xFFC24A, 0x9A6BFF, 0xFFF4FF, 0x4ADFA8, 0xFF7A5A, 0x5A7AFF];
        var metal = new Matter(0xE8C8FF) { Gloss = 0.2f };
        Vector3 At(float x, float y, float z = 0) => foot + new Vector3(x, y, z);
        place.Add(new Pipe(At(-half, height), At(half, height), 0.016f, metal));
        foreach (var side in (float[])[-half, half])
            place.Add(new Pipe(At(side, 0.02f), At(side, height), 0.016f, metal), new Pipe(At(side, 0.02f, -0.2f), At(side, 0.02f, 0.2f), 0.018f, metal));
        place.Add(new Card(At(-half, 0), new(half * 2, 0, 0), new(0, height + 0.03f, 0), ((int)(half * 2 * points), (int)((height + 0.03f) * points)), canvas =>
        {
            // From the side a garment is a hook, a shoulder and a fall of cloth.
            for (var (i, x) = (seed, 0.10f * points); x < (half * 2 - 0.09f) * points; x += (0.062f + 0.014f * Noise(i)) * points, i++)
            {
                var (colour, top, foot) = (Tint.Opaque(colours[(int)(Noise(i * 7 + 1) * colours.Length)]), 0.075f * points, (0.5f + 0.42f * Noise(i * 3)) * points);
                var (shoulder, hem) = (17, 20 + 16 * Noise(i * 5));
                canvas.Stroke(Outline.Svg($"M{x - 6} 12 Q{x} -2 {x + 6} 10 Q{x + 6} 22 {x} {top}"), new(0xFFC8B8E8), 3);
                using var cloth = Outline.Svg($"M{x} {top - 4} Q{x + shoulder} {top + 2} {x + shoulder} {top + 40} L{x + hem} {foot} Q{x} {foot + 12} {x - hem} {foot} L{x - shoulder} {top + 40} Q{x - shoulder} {top + 2} {x} {top - 4} Z");
                canvas.Run(cloth, new(x - hem, 0), new(x + hem, 0), colour.Mix(SKColors.White, 0.25f), colour, colour.Mix(new(0xFF2A1060), 0.5f));
                using var folds = Outline.Svg($"M{x - 3} {top + 60} L{x - hem * 0.4f} {foot} M{x + 6} {top + 90} L{x + hem * 0.45f} {foot}");
                canvas.Stroke(folds, colour.Mix(new(0xFF2A1060), 0.4f), 2.5f);
                if (Noise(i * 11) <= 0.6f) continue;
                using var trim = Outline.Pen($"M{x - hem} {foot - 16} Q{x} {foot - 4} {x + hem} {foot - 16}", 8);
                canvas.Fill(trim.Within(cloth), colour.Mix(SKColors.White, 0.6f));
            }
        }));
    }

    /// <summary>Whether a place lies on one of many lines at equal distances.</summary>
    public static bool IsLine(float at, float apart, float width) => MathF.Abs(MathF.IEEERemainder(at, apart)) < width / 2;

    /// <summary>A floor of tiles with lines of another colour between them.</summary>
    public static Func<Vector3, Vector3> Tiles(float size, Vector3 line) => at => IsLine(at.X, size, 0.02f) || IsLine(at.Z, size, 0.02f) ? line : Vector3.One;

    /// <summary>Boards of a wooden floor.</summary>
    public static Vector3 Boards(Vector3 at)
    {
        var board = MathF.Floor(at.X * 5);
        var gap = IsLine(at.X * 5, 1, 0.06f) || IsLine(at.Z * 0.6f + Noise(board) * 3, 1, 0.01f) ? 0.45f : 1;
        return new Vector3(gap * (0.82f + 0.25f * Noise(board * 3 + MathF.Floor(at.Z * 0.6f + Noise(board) * 3))));
    }

    /// <summary>A number from 0 to 1 that looks random, but is always the same for the same seed.</summary>
    public static float Noise(float seed)
    {
        var value = MathF.Sin(seed * 127.1f + 11.7f) * 43758.547f;
        return value - MathF.Floor(value);
    }

    /// <summary>A sky that changes from the horizon up.</summary>
    public static Func<Vector3, Vector3> Sky(params uint[] colours) => way =>
    {
        var at = Math.Clamp(MathF.Max(way.Y, 0) * 2.6f, 0, 0.9999f) * (colours.Length - 1);
        var (x, y) = (way.X * 240, way.Y * 240);
        var isStar = way.Y > 0.14f && Noise(Noise(MathF.Floor(x)) * 900 + MathF.Floor(y)) > 0.9965f && new Vector2(x - MathF.Floor(x) - 0.5f, y - MathF.Floor(y) - 0.5f).Length() < 0.4f;
        return Vector3.Lerp(Lamp.Colour(colours[(int)at]), Lamp.Colour(colours[(int)at + 1]), at % 1) + new Vector3(isStar ? 0.7f : 0);
    };

    /// <summary>Houses with lit windows far away. They begin so far down that the floor always hides their lower ends.</summary>
    public static void Skyline(this Place place, float z, float width, float height, int seed, uint wall, params uint[] windows)
    {
        const float deep = 1.5f, pixels = 1400;
        var points = Scenery.Width / width;
        place.Add(new Card(new(-width / 2, -deep, z), new(width, 0, 0), new(0, deep + height, 0), ((int)pixels, (int)(pixels * (deep + height) / width)), canvas =>
        {
            canvas.Scale(pixels / Scenery.Width);
            canvas.Skyline(seed, (deep + height) * points, (deep + height * 0.28f) * points, (deep + height * 0.94f) * points, Tint.Opaque(wall),
                [.. windows.Select(static window => Tint.Opaque(window))]);
        }, glow: 0.9f));
    }
}
