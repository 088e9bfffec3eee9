using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Socks are a drawing that runs once round each leg, from the hip down to the sole.</summary>
internal static class Socks
{
    private const int Width = 192, Height = 512;

    private const float LegLength = 0.66f;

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

    /// <summary>Lozenges under thin crossed lines.</summary>
    public static Texture Argyle(SKColor colour, SKColor lozenge, SKColor line) => Make(0.330f, colour, canvas =>
    {
        const float across = 32, along = 36;
        for (var i = 0; i < 32; i++)
        {
            float x = i % 4 * 2 * across, y = Row(0.300f) + i / 4 * 2 * along;
            using var shape = Lozenge(x + across, y);
            canvas.Fill(shape, lozenge);
            using var crossing = Lozenge(x, y);
            canvas.Stroke(crossing, line, 2.5f);
        }
        Ring(canvas, 0.330f, 0.314f, lozenge);

        static SKPath Lozenge(float x, float y) => Shapes.Polygon(0, new(x, y - along), new(x + across, y), new(x, y + along), new(x - across, y));
    });

    /// <summary>A cat looks out above each knee.</summary>
    public static Texture Cats(SKColor colour, SKColor blush) => Make(0.440f, colour, canvas =>
    {
        // The front of the leg lies on both edges of the drawing.
        Cat(canvas, 0, Row(0.400f), blush);
        Cat(canvas, Width, Row(0.400f), blush);
        Ring(canvas, 0.060f, 0.048f, blush);
    });

    private static void Cat(SKCanvas canvas, float x, float y, SKColor blush)
    {
        foreach (var side in (ReadOnlySpan<int>)[-1, 1])
        {
            using var ear = Shapes.Polygon(2, new(x + side * 30, y - 34), new(x + side * 6, y - 12), new(x + side * 32, y - 4));
            canvas.Fill(ear, blush);
            using var eye = Shapes.Ellipse(x + side * 13, y + 4, 4.5f, 6);
            canvas.Fill(eye, SKColors.White);
            using var cheek = Shapes.Ellipse(x + side * 24, y + 14, 6, 4);
            canvas.Fill(cheek, blush);
        }
        using var nose = Shapes.Ellipse(x, y + 12, 4, 3);
        canvas.Fill(nose, blush);
    }

    private static Texture Make(float top, SKColor colour, Action<SKCanvas> draw) => Card.Draw(Width, Height, canvas =>
    {
        // Above the sock there is skin.
        canvas.ClipRect(new(0, Row(top), Width, Height));
        Ring(canvas, top, -0.01f, colour);
        draw(canvas);
        Ring(canvas, top, top - 0.0035f, colour.Mix(new(0xFF2A1840), 0.35f));
        // Both edges of the drawing lie in soft shade.
        using var shade = Shapes.Box(0, Row(top), Width, Height);
        canvas.Run(shade, new(0, 0), new(Width, 0), new(0x262A1850), new(0x002A1850), new(0x002A1850), new(0x262A1850));
    });

    private static void Ring(SKCanvas canvas, float from, float to, SKColor colour)
    {
        using var ring = Shapes.Box(0, Row(from), Width, Row(to));
        canvas.Fill(ring, colour);
    }

    private static float Row(float high) => (1 - high / LegLength) * Height;
}
