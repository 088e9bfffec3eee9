using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Special blocks keep colour and shape and carry a white sign of what they do.</summary>
internal static class Bombs
{
    /// <summary>The colour whose blocks are shaped like a play sign, and so have the least room for a rocket.</summary>
    private const int Thin = 2;

    private const int Star = 3;

    private const float RocketSize = 0.8f;

    private static readonly SKPath arrowsShape = Shapes.Polygon(5,
        new(6, 100), new(40, 64), new(40, 90), new(160, 90), new(160, 64),
        new(194, 100), new(160, 136), new(160, 110), new(40, 110), new(40, 136));

    private static readonly SKPath wing = Shapes.Svg(
        "M-0.1,0.42 C-0.55,0.52 -0.62,0.3 -0.6,0.22 C-0.86,0.24 -0.9,0 -0.84,-0.08 C-1.04,-0.14 -1.04,-0.44 -0.96,-0.6 " +
        "C-0.7,-0.4 -0.4,-0.36 -0.1,-0.3 Z", 100, 104, 92);

    private static readonly SKPath rocketShape = Shapes.Svg(
        "M0,-0.5 C0.26,-0.28 0.27,0.02 0.2,0.22 L0.38,0.42 L0.34,0.54 L0.13,0.4 L0,0.62 L-0.13,0.4 L-0.34,0.54 L-0.38,0.42 " +
        "L-0.2,0.22 C-0.27,0.02 -0.26,-0.28 0,-0.5 Z", 100, 97, 76);

    /// <summary>The bomb that clears its row or its column.</summary>
    public static void DrawLine(SKCanvas canvas, int color, bool upright)
    {
        DrawSmaller(canvas, color, 0.95f);
        // Across its middle, the arrows would make the star look like a bottle.
        using var arrows = upright ? arrowsShape.Turned(90) : arrowsShape.Moved(0, color == Star ? 24 : 0);
        canvas.Sign(arrows, BlockFaces.Tint(color));
    }

    /// <summary>The bomb that takes off and strikes somewhere else.</summary>
    public static void DrawSquare(SKCanvas canvas, int color)
    {
        using var otherWing = wing.Placed(SKMatrix.CreateScale(-1, 1, 100, 0));
        canvas.Solid(wing, Palette.White, 7, shadow: true);
        canvas.Solid(otherWing, Palette.White, 7, shadow: true);
        // The rocket is small, so that the block is still told by its shape. The play sign needs all its size to have room for it.
        DrawSmaller(canvas, color, color == Thin ? 0.98f : 0.84f);
        var middle = BlockFaces.Middle(color);
        using var rocket = rocketShape.Placed(SKMatrix.CreateScaleTranslation(RocketSize, RocketSize, middle.X - 100 * RocketSize, middle.Y - 101 * RocketSize));
        canvas.Sign(rocket, BlockFaces.Tint(color));
        using var window = Shapes.Circle(middle.X, middle.Y - 12 * RocketSize, 8 * RocketSize);
        canvas.Fill(window, BlockFaces.Tint(color).Dark);
    }

    /// <summary>The bomb that blows up everything around it.</summary>
    public static void DrawFiveMatch(SKCanvas canvas, int color)
    {
        using var flash = Shapes.Star(100, 100, 97, 80, 12, 5);
        canvas.SoftShadow(flash);
        canvas.Stroke(flash, BlockFaces.Tint(color).Line, 6);
        canvas.Fade(flash, SKColors.White, SKColors.White, BlockFaces.Tint(color).Light);
        DrawSmaller(canvas, color, 0.8f);
        using var burst = Shapes.Star(100, 101, 42, 19, 8, 3);
        canvas.Sign(burst, BlockFaces.Tint(color));
    }

    /// <summary>The bomb that takes all blocks of one colour: a mirror ball, which reflects all of them.</summary>
    public static void DrawRainbow(SKCanvas canvas)
    {
        const float radius = 82;
        using var ball = Shapes.Circle(100, 102, radius);
        canvas.Glow(ball, Palette.Lilac.WithAlpha(120), 10);
        canvas.Stroke(ball, Palette.Ink.Line, 8);
        canvas.Fill(ball, Palette.Ink.Line);
        canvas.Save();
        canvas.ClipPath(ball, antialias: true);
        const int rows = 8;
        for (var row = 0; row < rows; row++)
        {
            var (top, bottom) = (Latitude(row), Latitude(row + 1));
            var width = radius * MathF.Sqrt(1 - MathF.Pow((top + bottom) / 2, 2));
            for (var column = 0; column < 9; column++)
            {
                var (left, right) = (Longitude(column) * width, Longitude(column + 1) * width);
                using var mirror = Shapes.Box(100 + left + 1f, 102 + top * radius + 1f, 100 + right - 1f, 102 + bottom * radius - 1f, 2.5f);
                var tint = Palette.Blocks[(column + row * 2) % BlockFaces.Count];
                canvas.Fill(mirror, tint.Base.Mix(tint.Light, (row * 5 + column * 7) % 4 * 0.25f));
            }
        }
        canvas.InnerEdge(ball, Palette.Night.WithAlpha(190), -9, -13, 9);
        canvas.Restore();
        canvas.Gloss(ball, 0.85f);
        using var glint = Shapes.Star(62, 60, 34, 6, 4, 1);
        using var smallGlint = Shapes.Star(140, 128, 22, 4, 4, 1);
        canvas.Glow(glint, SKColors.White.WithAlpha(150), 8);
        canvas.Fill(glint, SKColors.White);
        canvas.Fill(smallGlint, SKColors.White);

        static float Latitude(int row) => -MathF.Cos(MathF.PI * row / rows);
        static float Longitude(int column) => -MathF.Cos(MathF.PI * column / 9);
    }

    private static void DrawSmaller(SKCanvas canvas, int color, float scale)
    {
        canvas.Save();
        canvas.Scale(scale, scale, 100, 100);
        BlockFaces.DrawBlank(canvas, color);
        canvas.Restore();
    }

    internal static void Sign(this SKCanvas canvas, SKPath sign, Tint tint)
    {
        canvas.Glow(sign, tint.Line.WithAlpha(140), 8);
        canvas.Stroke(sign, tint.Line, 9);
        canvas.Fade(sign, SKColors.White, SKColors.White, tint.Light.Mix(SKColors.White, 0.4f));
    }
}
