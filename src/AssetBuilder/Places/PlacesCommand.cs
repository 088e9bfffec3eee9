/*
 * Renders places, then sections, then streets, and writes each as a PNG named after it into one
 * folder. Run picks the scenes by name and its local Save does the encoding, overwriting earlier
 * pictures.
 */
using System.Diagnostics;
using SkiaSharp;

namespace GameLib.AssetBuilder.Places;

/// <summary>Photographs the places, to be judged by eye.</summary>
public static class PlacesCommand
{
    /// <summary>The command <c>places --out DIR [--filter TEXT]</c>.</summary>
    public static int Run(string[] args)
    {
        var folder = args.Option("--out") ?? throw new ArgumentException("places: --out DIR is missing");
        Directory.CreateDirectory(folder);
        // The filter is a case-sensitive part of the name, and without one the empty text matches
        // everything. A place is built only after its name has passed, so skipped ones cost no
        // time.
        foreach (var (name, make) in Places.All.Where(place => place.Key.Contains(args.Option("--filter") ?? "", StringComparison.Ordinal)))
        {
            var clock = Stopwatch.StartNew();
            var pixels = new Photo(make()).ToPixels();
            Console.WriteLine($"{name}: {clock.Elapsed.TotalSeconds:0.0} s");
            Save(name, Photo.Width, Photo.Height, pixels);
        }
        foreach (var (name, section) in Sections.All.Where(section => section.Key.Contains(args.Option("--filter") ?? "", StringComparison.Ordinal)))
            Save(name, SectionPhoto.Width, SectionPhoto.Height, SectionPhoto.ToPixels(section));
        // Streets have no names of their own, so their index makes one, and changing the list's
        // order renames the pictures.
        for (var i = 0; i < Streets.All.Count; i++)
        {
            if (!$"street_{i}".Contains(args.Option("--filter") ?? "", StringComparison.Ordinal)) continue;
            Save($"street_{i}", StreetPhoto.Width, StreetPhoto.Height, new StreetPhoto(Streets.All[i]()).ToPixels(0, StreetPhoto.Width));
        }
        return 0;

        // Expects four bytes per pixel, in the order red, green, blue, alpha.
        void Save(string name, int width, int height, byte[] pixels)
        {
            using var image = SKImage.FromPixelCopy(new SKImageInfo(width, height, SKColorType.Rgba8888), pixels);
            using var file = image.Encode(SKEncodedImageFormat.Png, 90);
            File.WriteAllBytes(Path.Combine(folder, name + ".png"), file.ToArray());
        }
    }
}
