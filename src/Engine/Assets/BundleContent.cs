using System.IO.Compression;

namespace GameLib.Engine;

/// <summary>The packed contents of a bundle in memory, by path. Safe to read from several threads.</summary>
internal sealed class BundleContent
{
    private const int maxEntries = 20_000;
    private const long maxEntryLength = 256 << 20;
    private const long maxLength = 1L << 30;

    private readonly ZipArchive zip;
    private readonly Dictionary<string, ZipArchiveEntry> entries = [];

    public BundleContent(byte[] file)
    {
        try
        {
            zip = new ZipArchive(new MemoryStream(file, writable: false));
            long length = 0;
            foreach (ZipArchiveEntry entry in zip.Entries)
            {
                length += entry.Length;
                if (entry.Length is < 0 or > maxEntryLength || length > maxLength || entries.Count == maxEntries)
                    throw new BundleException("too large");
                if (!entries.TryAdd(entry.FullName, entry)) throw new BundleException($"{entry.FullName} is there twice");
                Crc = Checksum.Join(Crc, entry.Crc32, entry.Length);
            }
        }
        catch (InvalidDataException e)
        {
            throw new BundleException("not a bundle, or cut short", e);
        }
    }

    /// <summary>The checksum of all contents in order. The parts' own checksums are tested when each is read.</summary>
    public uint Crc { get; }

    public long Length(string path) => Find(path).Length;

    public byte[] Read(string path)
    {
        ZipArchiveEntry entry = Find(path);
        byte[] content = new byte[entry.Length];
        try
        {
            lock (zip)
            {
                using Stream stream = entry.Open();
                stream.ReadExactly(content);
            }
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            throw new BundleException($"{path} is damaged", e);
        }
        return Checksum.Of(content) == entry.Crc32 ? content : throw new BundleException($"{path} is damaged");
    }

    public void Verify()
    {
        foreach (string path in entries.Keys) Read(path);
    }

    private ZipArchiveEntry Find(string path) =>
        entries.GetValueOrDefault(path) ?? throw new BundleException($"{path} is missing");
}
