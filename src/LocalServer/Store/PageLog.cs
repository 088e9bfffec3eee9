using System.Buffers.Binary;
using System.Runtime.InteropServices;

namespace GameLib.LocalServer;

/// <summary>
/// The newest pages of a database, which lie in a log beside the file until they are moved into it. SQLite passes over whatever is damaged there without
/// a word. How much the log should hold stands in its index, which a killed program leaves behind, too.
/// </summary>
internal static class PageLog
{
    private const string log = "-wal", index = "-shm";

    /// <summary>In bytes. The sums of the log leave out the rest of each head.</summary>
    private const int head = 32, summedHead = 24, pageHead = 24, summedPageHead = 8;

    private static ReadOnlySpan<byte> Magic => [0x37, 0x7F, 0x06, 0x82];

    /// <summary>Whether changes were lost with the log. One that is damaged but no longer needed is removed, as its older pages would cover newer ones.</summary>
    public static bool HasLost(string file)
    {
        var known = ReadIndex(file);
        var pages = Read(file + log, int.MaxValue);
        if (known is not { Pages: > 0 } expected) return pages.Length >= Magic.Length && !pages.AsSpan().StartsWith(Magic);
        // Another game may have begun the log anew meanwhile; so may this one, before the machine lost its power and with it the newest index.
        if (IsWhole(pages, expected) || ReadIndex(file) != known || IsOther(pages, expected)) return false;
        if (expected.Moved < expected.Pages) return true;
        File.Delete(file + log);
        return false;
    }

    /// <summary>Each page comes with the sum of all before it, and the index knows the last one.</summary>
    private static bool IsWhole(ReadOnlySpan<byte> pages, LogIndex expected)
    {
        var length = pageHead + expected.PageSize;
        if (pages.Length < head + expected.Pages * (long)length || !pages.StartsWith(Magic)) return false;
        var sum = Add(default, pages[..summedHead]);
        for (var i = 0; i < expected.Pages; i++)
        {
            var page = pages.Slice(head + i * length, length);
            sum = Add(Add(sum, page[..summedPageHead]), page[pageHead..]);
        }
        return sum == expected.Sum;
    }

    /// <summary>Whether the log has a head of its own that is whole: each log has its own mark.</summary>
    private static bool IsOther(ReadOnlySpan<byte> pages, LogIndex expected)
    {
        const int mark = 16;
        if (pages.Length < head || !pages.StartsWith(Magic) || BinaryPrimitives.ReadUInt64LittleEndian(pages[mark..]) == expected.Mark) return false;
        var sum = (BinaryPrimitives.ReadUInt32BigEndian(pages[summedHead..]), BinaryPrimitives.ReadUInt32BigEndian(pages[(summedHead + sizeof(uint))..]));
        return Add(default, pages[..summedHead]) == sum;
    }

    private static (uint First, uint Second) Add((uint First, uint Second) sum, ReadOnlySpan<byte> bytes)
    {
        var words = MemoryMarshal.Cast<byte, uint>(bytes);
        for (var i = 0; i < words.Length; i += 2)
        {
            sum.First += words[i] + sum.Second;
            sum.Second += words[i + 1] + sum.First;
        }
        return sum;
    }

    /// <summary>Null when there is none, or when another program is just writing it.</summary>
    private static LogIndex? ReadIndex(string file)
    {
        const int copy = 48, pageSize = 14, count = 16, sum = 24, mark = 32, moved = 96, length = 100;
        var bytes = Read(file + index, length);
        if (bytes.Length < length || !bytes.AsSpan(0, copy).SequenceEqual(bytes.AsSpan(copy, copy))) return null;
        return new LogIndex(
            BitConverter.ToUInt16(bytes, pageSize), BitConverter.ToInt32(bytes, count), BitConverter.ToInt32(bytes, moved), BitConverter.ToUInt64(bytes, mark),
            (BitConverter.ToUInt32(bytes, sum), BitConverter.ToUInt32(bytes, sum + sizeof(uint))));
    }

    private static byte[] Read(string path, int most)
    {
        if (!File.Exists(path)) return [];
        // Without a buffer nothing is read beyond the index's head, where another game may have locked it.
        using var stream = new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete, bufferSize: 0);
        var bytes = new byte[Math.Min(stream.Length, most)];
        return bytes[..stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false)];
    }

    /// <param name="PageSize">In bytes.</param>
    /// <param name="Pages">How many belong to finished actions.</param>
    /// <param name="Moved">How many of them the database's own file has by now.</param>
    /// <param name="Mark">The log's.</param>
    /// <param name="Sum">The last page's.</param>
    private readonly record struct LogIndex(int PageSize, int Pages, int Moved, ulong Mark, (uint First, uint Second) Sum);
}
