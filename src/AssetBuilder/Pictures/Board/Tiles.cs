/*
 * Lists the floor pictures and paints them. Pictures ties each name to a drawing method through
 * BoardPictures.Cell; the two grounds share one method and so do the two warps, differing only in
 * the arguments. The ground and lit tiles clear the whole canvas and so are opaque, while the
 * others leave their surroundings untouched and can lie over a floor.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The dance floor under the blocks and what is painted on it.</summary>
internal static class Tiles
{
    /// <summary>
    /// SampleBoard builds the names of the two grounds from a cell's position, so a change of those
    /// names must be made there too.
    /// </summary>
    public static IEnumerable<PictureSource> Pictures() =>
    [
        BoardPictures.Cell("Tile_Ground1", canvas => DrawGround(canvas, new(0xFF43379B), new(0xFF372B84))),
        BoardPictures.Cell("Tile_Ground2", canvas => DrawGround(canvas, new(0xFF372C86), new(0xFF2D2372))),
        BoardPictures.Cell("Tile_Lit", DrawLit),
        BoardPictures.Cell("Tile_Dish", DrawDish),
        BoardPictures.Cell("Tile_WarpIn", canvas => DrawWarp(canvas, Palette.NeonPink, 176)),
        BoardPictures.Cell("Tile_WarpOut", canvas => DrawWarp(canvas, Palette.NeonCyan, 24)),
        BoardPictures.Cell("Tile_CollectionExit", DrawExit),
    ];

    private static void DrawGround(SKCanvas canvas, SKColor lit, SKColor shaded)
    {
        // The panel leaves 3 units free on each side and at its round corners. This darker colour
        // shows there and forms a joint of 6 units between neighbours.
        canvas.Clear(shaded.Mix(Palette.Night, 0.35f));
        using var panel = Shapes.Box(3, 3, 197, 197, 18);
        canvas.Fade(panel, lit, shaded);
        canvas.Bevel(panel, 2, 38);
    }

    private static void DrawLit(SKCanvas canvas)
    {
        canvas.Clear(new SKColor(0xFF5A2E7E));
        using var panel = Shapes.Box(3, 3, 197, 197, 18);
        // The lower corners lie farther from the centre than the radius of 130, and Clamp keeps
        // the last colour there.
        using var shader = SKShader.CreateRadialGradient(new(100, 84), 130,
            [new SKColor(0xFFD98FB0), new SKColor(0xFF9A56B4), new SKColor(0xFF6F3FA6)], [0, 0.5f, 1], SKShaderTileMode.Clamp);
        using var paint = new SKPaint { IsAntialias = true, Shader = shader };
        canvas.DrawPath(panel, paint);
        canvas.Bevel(panel, 3, 110);
    }

    private static void DrawDish(SKCanvas canvas)
    {
        using var plate = Shapes.Box(6, 6, 194, 194, 44);
        canvas.Solid(plate, Palette.Gold, 7, shadow: true);
        using var face = Shapes.Box(19, 19, 181, 181, 34);
        canvas.Stroke(face, Palette.Gold.Line, 4);
        canvas.Fade(face, new SKColor(0xFF5B4AB8), new SKColor(0xFF35297F));
        foreach (var radius in (ReadOnlySpan<float>)[66, 54, 42])
        {
            using var groove = Shapes.Circle(100, 100, radius);
            canvas.Stroke(groove, Palette.Lilac.WithAlpha(46), 3);
        }
    }

    /// <summary>
    /// The height y is the middle of the opening, which reaches 18 units up and down: 176 gives 158
    /// to 194 at the lower edge, 24 gives 6 to 42 at the upper one.
    /// </summary>
    private static void DrawWarp(SKCanvas canvas, SKColor color, float y)
    {
        using var mouth = Shapes.Ellipse(100, y, 84, 18);
        canvas.Glow(mouth, color.WithAlpha(190), 18);
        canvas.Fill(mouth, Palette.Night);
        using var swirl = Shapes.Ellipse(100, y, 56, 10);
        canvas.Stroke(swirl, color.WithAlpha(170), 4);
        // The outline comes after the swirl and the dark filling, and the thin white line on top
        // makes it look like a lit tube.
        canvas.Stroke(mouth, color, 7);
        canvas.Stroke(mouth, SKColors.White.WithAlpha(220), 2.5f);
    }

    /// <summary>A coaster at the lower edge that waits for the coffee.</summary>
    private static void DrawExit(SKCanvas canvas)
    {
        using var tray = Shapes.Box(22, 166, 178, 196, 13);
        canvas.Glow(tray, Palette.NeonAmber.WithAlpha(150), 18);
        canvas.Candy(tray, Palette.Gold, 6, 0.7f);
        using var arrows = Outline.Svg("M70,122 L100,144 L130,122 M70,94 L100,116 L130,94");
        canvas.Stroke(arrows, Palette.Gold.Line.WithAlpha(160), 20);
        // The strokes of 20 and 11 leave a border of 4.5 units around the arrows.
        canvas.Stroke(arrows, Palette.NeonAmber, 11);
    }
}
