/*
 * Writes small bundles, reads them back and checks that assets and checksums survive, and that
 * damage ends in a BundleException. Sample is the intact bundle that several tests share. Seal
 * gives a zip built by hand a correct checksum, so that the reader gets as far as its index. Two
 * checksums occur: one over the bytes of the file, kept at its end, and one over the unpacked
 * contents, which a caller can demand when reading.
 */
using System.Drawing;
using System.IO.Compression;
using System.Numerics;

namespace GameLib.Tests;

public class BundleTests
{
    private sealed class Settings
    {
        public int lives = 0;
        public List<string> names = [];
    }

    private static byte[] Sample()
    {
        var writer = new BundleWriter();
        // A page of 4 by 2 pixels takes 32 bytes at four per pixel, and each byte holds its own
        // index, so the last one is 31.
        var page = writer.AddPage(4, 2, [.. Enumerable.Range(0, 32).Select(i => (byte)i)]);
        writer.AddPicture("star", page, new Rectangle(1, 0, 3, 2), 2, new Vector2(0.5f, 0), new Border(1, 0, 1, 0));
        writer.AddSound("tap", 2, 44100, new byte[400]);
        writer.AddText("settings", """{"lives":3,"names":["가","나"]}""");
        writer.AddData("raw", [1, 2, 3]);
        return writer.ToArray();
    }

    /// <summary>
    /// Pixels and samples are stored as differences from what is expected. The widths aren't multiples of a vector's, and the loudest
    /// samples leave the range of a difference.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void PixelsAndSamplesComeBackAsTheyWere(int channels)
    {
        const int width = 37, height = 11;
        var (pixels, samples) = (new byte[4 * width * height], new byte[4000]);
        new Random(1).NextBytes(pixels);
        new Random(2).NextBytes(samples);
        var writer = new BundleWriter();
        writer.AddPicture("page", writer.AddPage(width, height, pixels), new Rectangle(0, 0, width, height), 2, default, default);
        writer.AddSound("noise", channels, 48000, samples);
        var bundle = Bundle.Read(writer.ToArray());
        Assert.Equal(pixels, bundle.Load<Picture>("page")!.Page.Pixels.ToArray());
        Assert.Equal(samples, bundle.Load<SoundClip>("noise")!.Samples);
    }

    /// <summary>Ends a zip file with its checksum, as every bundle does.</summary>
    private static byte[] Seal(byte[] zip)
    {
        // A zip without a comment ends with the two-byte length of that comment, low byte first.
        // Setting it to 4 turns the checksum that follows into the comment, so the file stays a
        // valid zip. This has to happen before the hash is taken, which covers these bytes too.
        zip[^2] = sizeof(uint);
        return [.. zip, .. BitConverter.GetBytes(System.IO.Hashing.Crc32.HashToUInt32(zip))];
    }

    [Fact]
    public void AssetsComeBackByNameAndType()
    {
        var bundle = Bundle.Read(Sample());

        var star = bundle.Load<Picture>("star")!;
        Assert.Equal(new Rectangle(1, 0, 3, 2), star.Region);
        // The region of 3 by 2 pixels is divided by the 2 pixels per unit given in Sample.
        Assert.Equal(new Vector2(1.5f, 1), star.Size);
        Assert.Equal((new(0.5f, 0), new Border(1, 0, 1, 0)), (star.Pivot, star.Border));
        star.Page.Prepare();
        Assert.Equal(31, star.Page.Pixels[31]);
        Assert.Same(star, Assert.Single(bundle.LoadAll<Picture>()));

        var tap = bundle.Load<SoundClip>("tap")!;
        // 400 bytes are 200 samples of two bytes, or 100 for each of the two channels.
        Assert.Equal((2, 100 / 44100.0, 400), (tap.Channels, tap.Seconds, tap.Samples.Length));
        Assert.Equal(["가", "나"], bundle.Load<Settings>("settings")!.names);
        Assert.Equal([1, 2, 3], bundle.Load<byte[]>("raw")!);
        Assert.Null(bundle.Load<Picture>("settings"));
    }

    [Fact]
    public void ChecksumIsThatOfTheContentsUnpacked()
    {
        var file = Sample();
        using var zip = new ZipArchive(new MemoryStream(file));
        var contents = new MemoryStream();
        // The contents are joined in the order of the zip's entries, because a CRC depends on the
        // order of its bytes.
        foreach (var entry in zip.Entries)
        {
            using var stream = entry.Open();
            stream.CopyTo(contents);
        }
        var crc = System.IO.Hashing.Crc32.HashToUInt32(contents.ToArray());

        Assert.Equal(crc, Bundle.Read(file, crc).Crc);
        Assert.Throws<BundleException>(() => Bundle.Read(file, crc + 1));
    }

    [Fact]
    public void EveryDamageIsNoticed()
    {
        var file = Sample();
        Assert.Throws<BundleException>(() => Bundle.Open(Path.Combine(Path.GetTempPath(), "no such bundle")));
        for (var length = 0; length < file.Length; length += 7)
            Assert.Throws<BundleException>(() => Bundle.Read(file[..length]));

        for (var i = 0; i < file.Length; i++)
        {
            byte[] damaged = [.. file];
            // One flipped bit has to be noticed wherever it lies, even in the stored checksum.
            damaged[i] ^= 0x10;
            Assert.Throws<BundleException>(() => Bundle.Read(damaged));
        }
    }

    [Theory]
    [InlineData("null")]
    [InlineData("[]")]
    [InlineData("""{"texts":["a"]}""")]
    [InlineData("""{"texts":[null]}""")]
    [InlineData("""{"texts":null}""")]
    [InlineData("""{"sounds":[{"channels":1,"sampleRate":8000}]}""")]
    public void IndexWithoutSenseIsABundleFault(string index)
    {
        var file = new MemoryStream();
        // The format number is put in front of an object's own fields, so that {"texts":null}
        // fails for what it holds and not for lacking a format. Both usings end before ToArray,
        // since the zip's directory is only written on disposal.
        using (var zip = new ZipArchive(file, ZipArchiveMode.Create))
        using (var entry = zip.CreateEntry("index.json").Open())
            entry.Write(System.Text.Encoding.UTF8.GetBytes(index.StartsWith('{') ? $"{{\"format\":{Bundle.Format},{index[1..]}" : index));

        // The fault may come while reading or only while loading, so both calls are inside the
        // lambda.
        Assert.Throws<BundleException>(() => Bundle.Read(Seal(file.ToArray())).Load<string>("a"));
    }

    [Theory]
    [InlineData("game_data", true)]
    [InlineData("img_parts_1.2-a", true)]
    [InlineData("", false)]
    [InlineData("..", false)]
    [InlineData("../x", false)]
    [InlineData("a/b", false)]
    [InlineData("a\\b", false)]
    [InlineData("c:x", false)]
    [InlineData("nul.txt", false)]
    [InlineData("COM1", false)]
    [InlineData("가", false)]
    public void OnlyPlainNamesBecomeFiles(string name, bool valid) => Assert.Equal(valid, BundleName.IsValid(name));
}
