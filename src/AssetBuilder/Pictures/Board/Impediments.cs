/*
 * Draws an eight-sided iron weight with bolts, glowing eyes and a jagged grin. The trim colour
 * tells its variants apart: Obstacles passes silver for one and gold for the other. The face goes
 * over the block, and the features go on top of the face.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The obstacle that an opponent drops on the board: an iron weight with an angry grin.</summary>
internal static class Impediments
{
    public static void Draw(SKCanvas canvas, Tint trim)
    {
        using var block = Shapes.Polygon(16, new(50, 12), new(150, 12), new(188, 50), new(188, 150), new(150, 188), new(50, 188), new(12, 150), new(12, 50));
        canvas.SoftShadow(block, 8);
        canvas.Solid(block, trim, 8);
        // The smaller copy leaves a rim of the trim colour showing around the steel.
        using var face = block.Scaled(0.8f);
        canvas.Solid(face, Palette.Steel, 5);
        for (var corner = 0; corner < 4; corner++)
        {
            using var bolt = Shapes.Circle(49, 49, 7);
            using var place = bolt.Turned(corner * 90);
            canvas.Solid(place, trim, 3);
        }
        foreach (var side in (ReadOnlySpan<float>)[1, -1])
        {
            using var left = Outline.Svg("M56,78 L90,94 Q86,112 70,110 Q54,104 56,78 Z");
            // One outline serves both eyes. A scale of 1 leaves it in place, and -1 mirrors it
            // about x = 100, so its outer edge moves from 56 to 144.
            using var eye = left.Placed(SKMatrix.CreateScale(side, 1, 100, 0));
            canvas.Glow(eye, Palette.Alert, 16);
            canvas.Fade(eye, Palette.Yellow.Light, Palette.Yellow.Base, Palette.Alert);
        }
        using var grin = Outline.Svg("M62,128 L76,138 L88,128 L100,138 L112,128 L124,138 L138,128");
        canvas.Stroke(grin, Palette.Steel.Line, 13);
        canvas.Stroke(grin, Palette.Alert, 6);
    }
}
