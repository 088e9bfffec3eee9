/*
 * Renders pictures in rows onto one PNG. Run reads the options and either hands over to
 * SampleBoard or passes the filtered pictures to Save. Save works in two passes, because the
 * sheet's height is known only once every picture has its place. Write stores the result and
 * serves SampleBoard too.
 */
using GameLib.AssetBuilder.Build;
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Lays pictures out side by side on the dark of the stage, to be judged by eye.</summary>
public static class ContactSheet
{
    private const int Gap = 12;
    private const int SheetWidth = 1600;

    /// <summary>The command <c>sheet --out FILE [--filter TEXT] [--size PX] [--board]</c>.</summary>
    public static int Run(string[] args)
    {
        var file = args.Option("--out") ?? throw new ArgumentException("sheet: --out FILE is missing");
        var filter = args.Option("--filter") ?? "";
        // Text that is not a whole number makes this throw.
        var size = int.Parse(args.Option("--size") ?? "200");
        // With --board the filter has no effect.
        if (args.Contains("--board"))
        {
            SampleBoard.Save(file, size);
            return 0;
        }

        Save(file, Contents.Pictures().Where(picture => $"{picture.Bundle}/{picture.Name}".Contains(filter, StringComparison.OrdinalIgnoreCase)), size);
        return 0;
    }

    /// <param name="size">The width in pixels of a picture of one cell; larger pictures grow with it.</param>
    public static void Save(string file, IEnumerable<PictureSource> pictures, int size)
    {
        var places = new List<(PictureSource Picture, SKRect Place)>();
        float x = Gap, y = Gap, rowHeight = 0;
        foreach (var picture in pictures)
        {
            var scale = size / (float)BoardPictures.CellSize;
            var (width, height) = (picture.Width * scale, picture.Height * scale);
            // Starts a new row when the picture would cross the right margin. At size 200 the
            // seventh cell ends at 1484 and an eighth would end at 1696, past 1588.
            if (x + width > SheetWidth - Gap)
            {
                (x, y) = (Gap, y + rowHeight + Gap);
                rowHeight = 0;
            }
            places.Add((picture, SKRect.Create(x, y, width, height)));
            x += width + Gap;
            rowHeight = Math.Max(rowHeight, height);
        }

        // The last row is still open, so its height is added here. Without any pictures the sheet
        // is 12 + 12 = 24 pixels high.
        using var sheet = SKSurface.Create(new SKImageInfo(SheetWidth, (int)(y + rowHeight) + Gap));
        sheet.Canvas.Clear(Palette.Indigo);
        foreach (var (picture, place) in places)
        {
            // Rendered only now and released after each round, so that the full-size images do not
            // pile up in memory.
            using var image = picture.Render();
            sheet.Canvas.DrawImage(image, place, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        Write(file, sheet);
    }

    /// <summary>
    /// Replaces an existing file; the folder must already exist.
    /// </summary>
    internal static void Write(string file, SKSurface surface)
    {
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, png.Span);
    }
}
