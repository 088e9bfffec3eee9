/*
 * Builds a Windows icon file from the picture named icon_window. Run renders it once, Shrink makes
 * a PNG of it for each size, and Pack puts these behind a header and a table. Pack takes each
 * image's side from the same index in sizes, so the images must come in that order.
 */
using GameLib.AssetBuilder.Build;
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The icon that Windows shows for the program's file, in the sizes of its lists and desktops.</summary>
public static class IconFile
{
    private const int HeaderSize = 6, EntrySize = 16;

    private static readonly int[] sizes = [16, 24, 32, 48, 64, 256];

    /// <summary>The command <c>icon --out FILE</c>.</summary>
    public static int Run(string[] args)
    {
        var file = args.Option("--out") ?? throw new ArgumentException("icon: --out FILE is missing");
        using var picture = LogoPictures.All.Single(static picture => picture.Name == "icon_window").Render();
        // The full path gives even a bare file name a folder; without it the folder would be empty
        // text, which CreateDirectory rejects.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        AtomicFile.Write(file, Pack([.. sizes.Select(size => Shrink(picture, size))]));
        return 0;
    }

    private static byte[] Shrink(SKImage picture, int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size));
        surface.Canvas.DrawImage(picture, SKRect.Create(size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    private static byte[] Pack(byte[][] images)
    {
        var packed = new MemoryStream();
        var writer = new BinaryWriter(packed);
        foreach (var number in (ReadOnlySpan<int>)[0, 1, images.Length]) writer.Write((ushort)number);
        // Where the first image starts: 6 + 16 * 6 = 102 bytes for six sizes.
        var at = HeaderSize + EntrySize * images.Length;
        for (var i = 0; i < images.Length; i++)
        {
            // Each side's length; 0 stands for 256.
            writer.Write((byte)sizes[i]);
            writer.Write((byte)sizes[i]);
            // No palette and a reserved byte, then one colour plane and 32 bits a pixel.
            writer.Write((ushort)0);
            writer.Write((ushort)1);
            writer.Write((ushort)32);
            writer.Write(images[i].Length);
            writer.Write(at);
            at += images[i].Length;
        }
        // Must follow the order of the table, or the offsets would point to the wrong images.
        foreach (var image in images) writer.Write(image);
        return packed.ToArray();
    }
}
