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
        foreach (var (name, make) in Places.All.Where(place => place.Key.Contains(args.Option("--filter") ?? "", StringComparison.Ordinal)))
        {
            var clock = Stopwatch.StartNew();
            var pixels = new Photo(make()).ToPixels();
            Console.WriteLine($"{name}: {clock.Elapsed.TotalSeconds:0.0} s");
            using var image = SKImage.FromPixelCopy(new SKImageInfo(Photo.Width, Photo.Height, SKColorType.Rgba8888), pixels);
            using var file = image.Encode(SKEncodedImageFormat.Png, 90);
            File.WriteAllBytes(Path.Combine(folder, name + ".png"), file.ToArray());
        }
        return 0;
    }
}
