using System.Numerics;

namespace GameLib.Gallery.Scenes;

/// <summary>
/// Every panel of the game as large as it was painted, then smaller: both must look alike. So must a gauge that is as short as its two ends, and one
/// with little in it.
/// </summary>
public sealed class PanelsScene : UiScene
{
    /// <summary>How much larger the first panels are than the smaller copies.</summary>
    public const float Larger = 1.5f;

    /// <summary>The grid on which the panels stand, in units. In a window 1080 pixels high, its lines fall on whole pixels in both sizes.</summary>
    private const float Raster = 9;

    protected override void Compose()
    {
        Canvas.Reference = new(1440, 810);
        Canvas.AddFill(Colour.Parse("#5B3FA8")).Fill();
        var pictures = Directory.EnumerateFiles(Path.Combine(AppContext.BaseDirectory, "bundles"), "img_*")
            .SelectMany(static path => Bundle.Open(path).LoadAll<Picture>())
            .Where(static picture => picture.Border != default)
            .OrderByDescending(static picture => picture.Size.Y)
            .ThenBy(static picture => picture.Name, StringComparer.Ordinal)
            .ToArray();
        var gauges = pictures.Where(static picture => picture.Name.StartsWith("gauge_", StringComparison.Ordinal) || picture.Name.EndsWith("_fill", StringComparison.Ordinal));
        Image[] panels = [.. pictures.Concat(gauges).Select(picture => Canvas.AddImage(picture, picture.Name))];
        Lay(1);
        Step("as large as they were painted", () => Lay(1));
        Step("smaller", () => Lay(1 / Larger));

        void Lay(float scale)
        {
            var (place, row) = (new Vector2(Raster), 0f);
            foreach (var (i, panel) in panels.Index())
            {
                var size = panel.Picture!.Size;
                if (i >= pictures.Length) size.X = (panel.Picture.Border.Left + panel.Picture.Border.Right) / panel.Picture.Scale;
                if (place.X + size.X > Canvas.Reference.X) place = new(Raster, place.Y + row);
                if (place.X == Raster) row = Whole(size.Y);
                panel.At(Anchor.TopLeft, place.X * scale, -place.Y * scale).Size(size.X * scale, size.Y * scale);
                place.X += Whole(size.X);
                if (i < pictures.Length || scale == 1) continue;
                panel.Box.Width *= 2;
                panel.Share = 0.01f;
            }
        }
    }

    /// <summary>Rounds a length up to the grid, with a gap to the next panel.</summary>
    private static float Whole(float length) => (MathF.Floor(length / Raster) + 1) * Raster;
}
