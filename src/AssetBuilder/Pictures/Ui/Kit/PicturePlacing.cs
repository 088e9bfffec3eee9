using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Puts a finished picture into another one.</summary>
internal static class PicturePlacing
{
    /// <param name="x">Where the middle of the picture comes to lie.</param>
    public static void Place(this SKCanvas canvas, PictureSource picture, float x, float y, float scale)
    {
        canvas.Save();
        canvas.Translate(x - picture.Width * scale / 2, y - picture.Height * scale / 2);
        canvas.Scale(scale);
        picture.Draw(canvas);
        canvas.Restore();
    }
}
