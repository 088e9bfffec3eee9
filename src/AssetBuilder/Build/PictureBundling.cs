using System.Drawing;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;
using SkiaSharp;

namespace GameLib.AssetBuilder.Build;

/// <summary>Draws pictures and puts them into a bundle on shared pages.</summary>
public static class PictureBundling
{
    private const int PixelBytes = 4;

    /// <summary>How far a picture's rim is repeated into the space between pictures, in pixels.</summary>
    private const int Bleed = PicturePacker.Padding / 2;

    public static void AddPictures(this BundleWriter bundle, IReadOnlyList<PictureSource> pictures)
    {
        var (places, sizes) = PicturePacker.Pack([.. pictures.Select(picture => new Point(picture.Width, picture.Height))]);
        byte[][] pages = [.. sizes.Select(size => new byte[size.X * size.Y * PixelBytes])];
        Parallel.For(0, pictures.Count, i => Draw(pictures[i], places[i], pages[places[i].Page], sizes[places[i].Page].X));

        for (var i = 0; i < pages.Length; i++) bundle.AddPage(sizes[i].X, sizes[i].Y, pages[i]);
        for (var i = 0; i < pictures.Count; i++)
        {
            var picture = pictures[i];
            var region = new Rectangle(places[i].X, places[i].Y, picture.Width, picture.Height);
            var border = new Border(picture.Border.Left, picture.Border.Top, picture.Border.Right, picture.Border.Bottom);
            bundle.AddPicture(picture.Name, places[i].Page, region, picture.PixelsPerUnit, new Vector2(picture.Pivot.X, picture.Pivot.Y), border);
        }
    }

    /// <summary>Adds a picture that lies on a body.</summary>
    public static void AddTexture(this BundleWriter bundle, string name, int width, int height, byte[] pixels) =>
        bundle.AddPicture(name, bundle.AddPage(width, height, pixels), new Rectangle(0, 0, width, height), 1, new(0.5f), default);

    /// <summary>A key that is made of all drawing steps, so that it changes whenever a picture does.</summary>
    public static string Key(IEnumerable<PictureSource> pictures) =>
        SourceKeys.Combine(pictures.AsParallel().AsOrdered().Select(static picture =>
        {
            using var recorder = new SKPictureRecorder();
            picture.Draw(recorder.BeginRecording(SKRect.Create(picture.Width, picture.Height)));
            using var steps = recorder.EndRecording();
            using var data = steps.Serialize();
            return $"{picture.Name} {picture.Width} {picture.Height} {picture.Border} {picture.Pivot} {picture.PixelsPerUnit}{(picture.IsLight ? " light" : "")} {Convert.ToHexString(SHA256.HashData(data.Span))}";
        }));

    private static void Draw(PictureSource picture, PicturePacker.Place place, byte[] page, int pageWidth)
    {
        using var image = picture.Render();
        var stride = picture.Width * PixelBytes;
        var pixels = new byte[stride * picture.Height];
        unsafe
        {
            fixed (byte* target = pixels)
            {
                image.ReadPixels(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)target, stride);
            }
        }
        // Colours are premultiplied, so without opacity the picture adds its light and hides nothing.
        if (picture.IsLight)
        {
            for (var i = PixelBytes - 1; i < pixels.Length; i += PixelBytes)
                pixels[i] = 0;
        }
        Copy(MemoryMarshal.Cast<byte, int>(pixels.AsSpan()), picture.Width, MemoryMarshal.Cast<byte, int>(page.AsSpan()), pageWidth, place);
    }

    /// <summary>Puts a picture on its page, its rim drawn out a little, so that pictures laid edge to edge show no seam.</summary>
    private static void Copy(ReadOnlySpan<int> picture, int width, Span<int> page, int pageWidth, PicturePacker.Place place)
    {
        int height = picture.Length / width, pageHeight = page.Length / pageWidth;
        int left = Math.Min(Bleed, place.X), right = Math.Min(Bleed, pageWidth - place.X - width);
        for (var y = Math.Max(-Bleed, -place.Y); y < Math.Min(height + Bleed, pageHeight - place.Y); y++)
        {
            var from = picture.Slice(Math.Clamp(y, 0, height - 1) * width, width);
            var to = page.Slice((place.Y + y) * pageWidth + place.X - left, left + width + right);
            to[..left].Fill(from[0]);
            from.CopyTo(to[left..]);
            to[(left + width)..].Fill(from[^1]);
        }
    }
}
