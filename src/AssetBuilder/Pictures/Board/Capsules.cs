using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// Toy capsules: a block sits in a cup of its colour, under a clear dome as long as that holds. The cup hides half of it, so its sign is on the front.
/// </summary>
internal static class Capsules
{
    private static readonly SKPath cup = Shapes.Svg("M-0.88,0.12 L0.88,0.12 C0.86,0.62 0.46,0.9 0,0.9 C-0.46,0.9 -0.86,0.62 -0.88,0.12 Z", 100, 100, 96);
    private static readonly SKPath dome = Shapes.Svg("M-0.88,0.12 C-0.9,-0.52 -0.46,-0.9 0,-0.9 C0.46,-0.9 0.9,-0.52 0.88,0.12 Z", 100, 100, 96);

    public static void Draw(SKCanvas canvas, int color, bool whole)
    {
        var tint = BlockFaces.Tint(color);
        if (whole) canvas.Fill(dome, tint.Dark.WithAlpha(110));
        canvas.Save();
        canvas.Translate(0, -8);
        canvas.Scale(0.68f, 0.68f, 100, 100);
        BlockFaces.Draw(canvas, color);
        canvas.Restore();

        canvas.Candy(cup, tint, 7, 0.5f);
        using var band = Shapes.Box(12, 106, 188, 128, 9);
        canvas.Solid(band, Palette.White, 6);
        if (whole)
        {
            canvas.Fade(dome, SKColors.White.WithAlpha(105), SKColors.White.WithAlpha(25), tint.Light.WithAlpha(70));
            canvas.Stroke(dome, Palette.White.Light.WithAlpha(230), 5);
            canvas.Gloss(dome);
            canvas.Solid(band, Palette.White, 6);
        }
        using var sign = BlockFaces.Small(color, 100, 132, 0.47f);
        canvas.Sign(sign, tint);
        // The sign gets a core in the capsule's colour. Without it, the sign of the colour whose blocks look like records would be a blank disc.
        using var core = BlockFaces.Small(color, 100, 132, 0.18f);
        canvas.Fill(core, tint.Base);
    }
}
