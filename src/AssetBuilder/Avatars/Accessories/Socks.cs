using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Socks are a drawing that runs once round each leg, from the hip down to the sole.</summary>
internal static class Socks
{
    private const int width = 192, height = 512;

    private const float legLength = 0.66f;

    /// <summary>Over the knee, with stripes below the edge.</summary>
    public static Texture Striped(SKColor colour, SKColor stripe) => Make(0.418f, colour, canvas =>
    {
        Ring(canvas, 0.402f, 0.390f, stripe);
        Ring(canvas, 0.380f, 0.368f, stripe);
    });

    /// <summary>To below the knee, strewn with stars.</summary>
    public static Texture Starry(SKColor colour, SKColor star) => Make(0.318f, colour, canvas =>
    {
        Ring(canvas, 0.318f, 0.304f, star);
        for (var i = 0; i < 18; i++)
        {
            using var shape = Shapes.Star(16 + i % 3 * 64 + i / 3 % 2 * 32, Row(0.280f - i / 3 * 0.036f), 12, 5.5f, turn: i * 20);
            canvas.Fill(shape, star);
        }
    });

    /// <summary>Every colour in turn, up to the thigh.</summary>
    public static Texture Rainbow(params SKColor[] colours) => Make(0.455f, colours[0], canvas =>
    {
        for (var i = 0; i < 16; i++) Ring(canvas, 0.455f - i * 0.030f, 0.425f - i * 0.030f, colours[i % colours.Length]);
    });

    private static Texture Make(float top, SKColor colour, Action<SKCanvas> draw) => Card.Draw(width, height, canvas =>
    {
        Ring(canvas, top, -0.01f, colour);
        draw(canvas);
        Ring(canvas, top, top - 0.0035f, colour.Mix(new(0xFF2A1840), 0.35f));
        // The far side of a knitted leg lies in soft shade.
        using var shade = Shapes.Box(0, Row(top), width, height);
        canvas.Run(shade, new(0, 0), new(width, 0), new(0x262A1850), new(0x002A1850), new(0x002A1850), new(0x262A1850));
    });

    private static void Ring(SKCanvas canvas, float from, float to, SKColor colour)
    {
        using var ring = Shapes.Box(0, Row(from), width, Row(to));
        canvas.Fill(ring, colour);
    }

    private static float Row(float high) => (1 - high / legLength) * height;
}
