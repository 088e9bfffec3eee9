using System.Buffers.Binary;
using System.IO.Compression;
using System.Runtime.InteropServices;
using System.Text;
using Microsoft.Win32.SafeHandles;

namespace GameLib.Engine;

/// <summary>
/// The packed contents of a bundle, by path. Any number of threads may unpack at once, which the system's own
/// zip reader does not allow; only the plain form that <see cref="BundleWriter"/> makes is read. The file ends with its
/// own checksum, which zip readers take for a comment, so that one quick look finds any damage.
/// </summary>
internal sealed class BundleContent
{
    private const int MaxEntries = 20_000;
    private const long MaxEntryLength = 256 << 20;
    private const long MaxLength = 1L << 30;

    private const uint EndMark = 0x06054B50, DirectoryMark = 0x02014B50;
    private const int SealSize = sizeof(uint), EndSize = 22, DirectoryEntrySize = 46, HeaderSize = 30;
    private const int Stored = 0, Deflated = 8;

    /// <summary>Opens a part of the file, given its start and its length in bytes.</summary>
    private readonly Func<int, int, Stream> open;

    private readonly Dictionary<string, Entry> entries = [];

    private readonly record struct Entry(int Start, int PackedLength, int Length, uint Crc, bool Packed);

    public BundleContent(byte[] file) : this(file, (start, length) => new MemoryStream(file, start, length))
    {
    }

    private BundleContent(ReadOnlySpan<byte> file, Func<int, int, Stream> open)
    {
        this.open = open;
        try
        {
            if (Checksum.Of(file[..^SealSize]) != (uint)Int32(file, file.Length - SealSize)) throw new BundleException("damaged, or not a bundle");
            ReadDirectory(file);
        }
        catch (ArgumentOutOfRangeException e)
        {
            throw new BundleException("not a bundle, or cut short", e);
        }
    }

    /// <summary>The checksum of all contents in order, unpacked.</summary>
    public uint Crc { get; private set; }

    /// <summary>Leaves the contents on the disk until they are needed. The file must stay as it is, but may be deleted or replaced.</summary>
    public static BundleContent Of(string path)
    {
        var file = File.OpenHandle(path, share: FileShare.Read | FileShare.Delete, options: FileOptions.RandomAccess);
        try
        {
            return Of(file);
        }
        catch
        {
            file.Dispose();
            throw;
        }
    }

    private static unsafe BundleContent Of(SafeFileHandle file)
    {
        var length = RandomAccess.GetLength(file);
        if (length > int.MaxValue) throw new BundleException("too large");
        // Native memory, since the file is only looked through once: an array of this size would stay in memory for long.
        var memory = NativeMemory.Alloc((nuint)length);
        try
        {
            var whole = new Span<byte>(memory, (int)length);
            new FilePart(file, 0, whole.Length).ReadExactly(whole);
            return new BundleContent(whole, (start, count) => new FilePart(file, start, count));
        }
        finally
        {
            NativeMemory.Free(memory);
        }
    }

    /// <summary>Ends a zip file with its own checksum.</summary>
    public static byte[] Seal(byte[] zip)
    {
        BinaryPrimitives.WriteUInt16LittleEndian(zip.AsSpan(^sizeof(ushort)..), SealSize);
        byte[] file = [.. zip, .. new byte[SealSize]];
        BinaryPrimitives.WriteUInt32LittleEndian(file.AsSpan(zip.Length), Checksum.Of(zip));
        return file;
    }

    public int Length(string path) => Find(path).Length;

    public byte[] Read(string path)
    {
        var content = new byte[Length(path)];
        Read(path, content);
        return content;
    }

    /// <summary>Unpacks one of the files in the bundle.</summary>
    /// <param name="path">The file's path.</param>
    /// <param name="content">Receives the contents, and must have their length.</param>
    public void Read(string path, Span<byte> content)
    {
        var entry = Find(path);
        try
        {
            using var packed = open(entry.Start, entry.PackedLength);
            using var stream = entry.Packed ? new DeflateStream(packed, CompressionMode.Decompress) : packed;
            stream.ReadExactly(content);
        }
        catch (Exception e) when (e is InvalidDataException or IOException)
        {
            throw new BundleException($"{path} is damaged", e);
        }
        if (Checksum.Of(content) != entry.Crc) throw new BundleException($"{path} is damaged");
    }

    public void Verify()
    {
        foreach (var path in entries.Keys) Read(path);
    }

    private void ReadDirectory(ReadOnlySpan<byte> file)
    {
        var end = file.Length - SealSize - EndSize;
        var count = Int16(file, end + 10);
        var at = Int32(file, end + 16);
        if ((uint)Int32(file, end) != EndMark || count > MaxEntries) throw new BundleException("not a bundle, or cut short");

        long total = 0;
        for (; count > 0; count--)
        {
            int method = Int16(file, at + 10), packedLength = Int32(file, at + 20), length = Int32(file, at + 24), nameLength = Int16(file, at + 28);
            var header = Int32(file, at + 42);
            var path = Encoding.UTF8.GetString(Span(file, at + DirectoryEntrySize, nameLength));
            var start = header + HeaderSize + Int16(file, header + 26) + Int16(file, header + 28);
            if ((uint)Int32(file, at) != DirectoryMark || method is not (Stored or Deflated)) throw new BundleException("unknown form of packing");

            _ = Span(file, start, packedLength);
            total += length;
            if (length is < 0 or > (int)MaxEntryLength || total > MaxLength) throw new BundleException("too large");
            if (!entries.TryAdd(path, new Entry(start, packedLength, length, (uint)Int32(file, at + 16), method == Deflated)))
                throw new BundleException($"{path} is there twice");
            Crc = Checksum.Join(Crc, (uint)Int32(file, at + 16), length);
            at += DirectoryEntrySize + nameLength + Int16(file, at + 30) + Int16(file, at + 32);
        }
    }

    private static int Int16(ReadOnlySpan<byte> file, int at) => BinaryPrimitives.ReadUInt16LittleEndian(Span(file, at, sizeof(ushort)));

    private static int Int32(ReadOnlySpan<byte> file, int at) => BinaryPrimitives.ReadInt32LittleEndian(Span(file, at, sizeof(int)));

    /// <summary>Throws <see cref="ArgumentOutOfRangeException"/> when the part, or a damaged length, lies outside the file.</summary>
    private static ReadOnlySpan<byte> Span(ReadOnlySpan<byte> file, int start, int length) => file.Slice(start, length);

    private Entry Find(string path) =>
        entries.TryGetValue(path, out var entry) ? entry : throw new BundleException($"{path} is missing");
}
