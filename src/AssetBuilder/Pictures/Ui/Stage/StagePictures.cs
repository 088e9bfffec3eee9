/*
 * Lists three separate layers, a light beam, a blurred disc and a crowd, as PictureSource entries
 * with a name, a size and a drawing callback. Reading All builds the entries; the painting itself
 * happens when a callback is run.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Loose layers of light and people that the game moves on its stages.</summary>
internal static class StagePictures
{
    public static IEnumerable<PictureSource> All =>
    [
        new("img_stage", "stage_beam", 512, 1024, canvas =>
        {
            using var blur = new SKPaint { ImageFilter = SKImageFilter.CreateBlur(10, 6) };
            // The layer collects both beams, which add up to a brighter core, and Restore blurs
            // them together.
            canvas.SaveLayer(blur);
            canvas.Beam(256, 10, 0, 990, 190, SKColors.White.WithAlpha(170));
            canvas.Beam(256, 10, 0, 900, 90, SKColors.White.WithAlpha(90));
            canvas.Restore();
        }),
        new("img_stage", "stage_bokeh", 128, 128, canvas =>
        {
            using var disc = Shapes.Circle(64, 64, 54);
            canvas.Fill(disc, SKColors.White.WithAlpha(90));
            canvas.Lining(disc, SKColors.White.WithAlpha(190), 7, 4);
        }),
        new("img_stage", "stage_crowd", Scenery.Width, 360, canvas =>
            canvas.Crowd(5, 110, 1.15f, new(0xFF1C1044), Palette.NeonPink.WithAlpha(190))),
    ];
}
