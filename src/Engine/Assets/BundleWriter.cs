/*
 * Collects pages, sounds, texts and raw data in memory, then packs them into one sealed zip. Each
 * Add method puts the packed bytes in a list of entries and a description in the index; the two
 * are tied together only by number, since an entry's path is made from its position in the index.
 * ToArray writes the index first and then the entries in the order they were added, so the same
 * calls in the same order lead to the same file.
 */
using System.Drawing;
using System.IO.Compression;
using System.Numerics;
using System.Text;
using System.Text.Json;

namespace GameLib.Engine;

/// <summary>Makes a bundle file. The same contents always give the same bytes.</summary>
public sealed class BundleWriter
{
    /// <summary>
    /// Zip entries otherwise get the current time, which would make each run's bytes differ. A zip
    /// can't hold a date before 1980.
    /// </summary>
    private static readonly DateTimeOffset noDate = new(1980, 1, 1, 0, 0, 0, TimeSpan.Zero);

    private readonly BundleIndex index = new() { Format = Bundle.Format };
    private readonly List<(string Path, byte[] Content, CompressionLevel Level)> entries = [];

    /// <summary>Adds a page of premultiplied RGBA pixels and gives its number.</summary>
    public int AddPage(int width, int height, byte[] pixels)
    {
        var page = index.Pages.Count;
        index.Pages.Add(new(width, height));
        // A row is four bytes per pixel, so a page 256 wide is compared with the bytes 1024
        // before.
        entries.Add((BundleIndex.PagePath(page), RowChanges.Of(pixels, width * 4), CompressionLevel.Optimal));
        return page;
    }

    public void AddPicture(string name, int page, Rectangle region, float scale, Vector2 pivot, Border border) =>
        index.Pictures.Add(new(name, page, region.X, region.Y, region.Width, region.Height, scale, pivot.X, pivot.Y, border));

    /// <summary>Adds a sound of interleaved 16-bit samples.</summary>
    public void AddSound(string name, int channels, int sampleRate, byte[] samples)
    {
        // The path takes the count before the sound joins the index: the first gets number 0.
        // Adding to the index first would shift the paths by one.
        entries.Add((BundleIndex.SoundPath(index.Sounds.Count), CurveChanges.Of(samples, channels), CompressionLevel.Optimal));
        index.Sounds.Add(new(name, channels, sampleRate));
    }

    /// <summary>Adds a piece that is unpacked while it plays.</summary>
    /// <param name="samples">Interleaved, between -1 and 1, at <see cref="PackedMusic.SampleRate"/>.</param>
    public void AddMusic(string name, int channels, ReadOnlySpan<float> samples)
    {
        // Opus packets hardly shrink any further, so they are stored as they are. Music shares its
        // numbering with the other sounds.
        entries.Add((BundleIndex.SoundPath(index.Sounds.Count), PackedMusic.Pack(samples, channels), CompressionLevel.NoCompression));
        // The packets don't tell the piece's length, so the index keeps it in frames: 96000 stereo
        // samples are 48000.
        index.Sounds.Add(new(name, channels, PackedMusic.SampleRate, samples.Length / channels));
    }

    public void AddText(string name, string text)
    {
        entries.Add((BundleIndex.TextPath(index.Texts.Count), Encoding.UTF8.GetBytes(text), CompressionLevel.Optimal));
        index.Texts.Add(name);
    }

    public void AddData(string name, byte[] data)
    {
        // The array itself is kept until ToArray, so the caller must not change it before then.
        entries.Add((BundleIndex.DataPath(index.Data.Count), data, CompressionLevel.Optimal));
        index.Data.Add(name);
    }

    public void AddModel(string name, Model model) => AddData(name + BodyData.ModelEnding, model.ToBytes());

    public void AddSurface(string name, Surface surface) => AddData(name + BodyData.SurfaceEnding, surface.ToBytes());

    public void AddSkeleton(string name, RigSkeleton skeleton) => AddData(name + BodyData.SkeletonEnding, skeleton.ToBytes());

    public void AddClip(string name, MotionClip clip) => AddData(name + BodyData.ClipEnding, clip.ToBytes());

    public byte[] ToArray()
    {
        var file = new MemoryStream();
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create))
        {
            Write(zip, BundleIndex.EntryName, JsonSerializer.SerializeToUtf8Bytes(index, BundleIndexJson.Default.BundleIndex), CompressionLevel.Optimal);
            foreach (var (path, content, level) in entries) Write(zip, path, content, level);
        }
        // The zip's directory is written only when the archive is disposed, so the bytes are taken
        // after the block.
        return BundleContent.Seal(file.ToArray());
    }

    private static void Write(ZipArchive zip, string path, byte[] content, CompressionLevel level)
    {
        var entry = zip.CreateEntry(path, level);
        // Must come before the entry is opened; afterwards the date can no longer be set.
        entry.LastWriteTime = noDate;
        using var stream = entry.Open();
        stream.Write(content);
    }
}
