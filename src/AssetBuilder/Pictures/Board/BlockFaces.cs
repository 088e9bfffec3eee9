using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// The six block colours, each with a silhouette of its own: heart, play sign, star, record, gem and drum pad.
/// </summary>
internal static class BlockFaces
{
    public const int Count = 6;

    private static readonly SKPath[] outlines =
    [
        Shapes.Heart(100, 102, 87),
        Shapes.Polygon(46, new(30, 4), new(206, 100), new(30, 196)),
        Shapes.Star(100, 107, 103, 60, rounding: 24),
        Shapes.Circle(100, 100, 84),
        Shapes.Polygon(26, new(100, -2), new(198, 100), new(100, 202), new(2, 100)),
        Shapes.Box(19, 19, 181, 181, 27),
    ];

    /// <summary>Where the raised face of each shape has its middle: the centre of weight, not of the bounds.</summary>
    private static readonly SKPoint[] middles = [new(100, 92), new(86, 100), new(100, 107), new(100, 100), new(100, 100), new(100, 100)];

    /// <summary>The outline of a colour, counted from 1.</summary>
    public static SKPath Outline(int color) => outlines[color - 1];

    /// <summary>Where the middle of a sign on a block's face belongs.</summary>
    public static SKPoint Middle(int color) => middles[color - 1];

    public static Tint Tint(int color) => Palette.Blocks[color - 1];

    /// <summary>A small outline of a colour's shape around a point, to mark a thing as one of that colour.</summary>
    public static SKPath Small(int color, float x, float y, float scale)
    {
        var middle = middles[color - 1];
        return Outline(color).Placed(SKMatrix.CreateScaleTranslation(scale, scale, x - scale * middle.X, y - scale * middle.Y));
    }

    /// <summary>A plain block: a glossy solid with a light burning inside.</summary>
    public static void Draw(SKCanvas canvas, int color)
    {
        DrawBlank(canvas, color);
        var middle = middles[color - 1];
        using var core = Outline(color).Scaled(0.48f, middle.X, middle.Y);
        canvas.Mark(color, core, Tint(color));
    }

    /// <summary>The block without its mark, as a ground for the sign of a bomb.</summary>
    public static void DrawBlank(SKCanvas canvas, int color)
    {
        var (shape, tint, middle) = (Outline(color), Tint(color), middles[color - 1]);
        canvas.SoftShadow(shape, 8);
        canvas.Stroke(shape, tint.Line, 8);
        canvas.Body(shape, tint);
        using var core = shape.Scaled(0.5f, middle.X, middle.Y);
        canvas.Glow(core, tint.Light.WithAlpha(110), 20);
        canvas.Gloss(shape);
    }

    /// <summary>Presses a mark into the face, which gives each colour its character up close.</summary>
    private static void Mark(this SKCanvas canvas, int color, SKPath core, Tint tint)
    {
        switch (color)
        {
            case 4:
                foreach (var groove in (ReadOnlySpan<float>)[64, 53])
                {
                    using var line = Shapes.Circle(100, 100, groove);
                    canvas.Stroke(line, tint.Dark.WithAlpha(90), 3.5f);
                }
                using (var label = Shapes.Ring(100, 100, 37, 12)) Pressed(label);
                break;
            case 6:
                for (var pad = 0; pad < 4; pad++)
                {
                    var (x, y) = (64 + pad % 2 * 39, 64 + pad / 2 * 39);
                    using var key = Shapes.Box(x, y, x + 33, y + 33, 9);
                    Pressed(key);
                }
                break;
            default:
                Pressed(core);
                break;
        }

        void Pressed(SKPath mark)
        {
            using var edge = mark.Moved(1.5f, 4);
            canvas.Fill(edge, tint.Dark.WithAlpha(150));
            canvas.Fade(mark, tint.Light.Mix(SKColors.White, 0.25f), tint.Light.Mix(tint.Base, 0.4f));
        }
    }
}
