using System.Buffers.Binary;

namespace GameLib.LocalServer;

/// <summary>
/// The number of the state of the game that has written a database, read from the bytes themselves: SQLite would leave traces beside a file that it
/// only looks into. Not for a file that this process has open, as closing it once gives up all locks on it.
/// </summary>
internal static class SavedState
{
    private const int headerLength = 100, numberAt = 60, logHeaderLength = 32, frameHeaderLength = 24;

    private const uint logMark = 0x377F0682, hasLargeEndFirst = 1;

    /// <summary>Whether a newer game has written it, which this one would spoil.</summary>
    public static bool IsNewer(string file) => Of(file) > Schema.State;

    /// <summary>0 for a file that can't be read. Whoever opens it learns why.</summary>
    private static int Of(string file)
    {
        try
        {
            var header = new byte[headerLength];
            using (var stream = Open(file)) stream.ReadAtLeast(header, header.Length, throwOnEndOfStream: false);
            return header.AsSpan().StartsWith("SQLite format 3\0"u8) ? InLog(file + "-wal") ?? NumberIn(header) : 0;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return 0;
        }
    }

    /// <summary>The log has the newest copy of the first page if the game was killed. As for SQLite, only whole actions count, up to the first damage.</summary>
    private static int? InLog(string log)
    {
        if (!File.Exists(log)) return null;
        using var stream = Open(log);
        var header = new byte[logHeaderLength];
        if (stream.ReadAtLeast(header, header.Length, throwOnEndOfStream: false) < header.Length || (Number(header, 0) & ~hasLargeEndFirst) != logMark) return null;
        var sum = new LogSum((Number(header, 0) & hasLargeEndFirst) != 0);
        sum.Add(header.AsSpan(0, 24));
        if (!sum.Is(header.AsSpan(24))) return null;

        int? written = null, kept = null;
        var frame = new byte[frameHeaderLength + Number(header, 8)];
        while (stream.ReadAtLeast(frame, frame.Length, throwOnEndOfStream: false) == frame.Length && frame.AsSpan(8, 8).SequenceEqual(header.AsSpan(16, 8)))
        {
            sum.Add(frame.AsSpan(0, 8));
            sum.Add(frame.AsSpan(frameHeaderLength));
            if (!sum.Is(frame.AsSpan(16))) break;
            var (page, isLastOfAction) = (Number(frame, 0), Number(frame, 4) != 0);
            if (page == 1) written = NumberIn(frame.AsSpan(frameHeaderLength));
            if (isLastOfAction) kept = written;
        }
        return kept;
    }

    private static FileStream Open(string file) => new(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);

    private static int NumberIn(ReadOnlySpan<byte> firstPage) => BinaryPrimitives.ReadInt32BigEndian(firstPage[numberAt..]);

    private static uint Number(byte[] bytes, int at) => BinaryPrimitives.ReadUInt32BigEndian(bytes.AsSpan(at));

    /// <summary>The sum that runs through a log.</summary>
    private struct LogSum(bool isLargeEndFirst)
    {
        private uint first, second;

        public void Add(ReadOnlySpan<byte> bytes)
        {
            for (; bytes.Length >= 8; bytes = bytes[8..])
            {
                first += Word(bytes) + second;
                second += Word(bytes[4..]) + first;
            }
        }

        public readonly bool Is(ReadOnlySpan<byte> noted) => BinaryPrimitives.ReadUInt32BigEndian(noted) == first && BinaryPrimitives.ReadUInt32BigEndian(noted[4..]) == second;

        private readonly uint Word(ReadOnlySpan<byte> bytes) => isLargeEndFirst ? BinaryPrimitives.ReadUInt32BigEndian(bytes) : BinaryPrimitives.ReadUInt32LittleEndian(bytes);
    }
}
