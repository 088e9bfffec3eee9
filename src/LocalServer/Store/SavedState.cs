using System.Buffers.Binary;

namespace GameLib.LocalServer;

/// <summary>
/// Reads the schema number of a database from its bytes, as SQLite would leave traces beside a file that it only reads. Not for a file that
/// this process has open: closing it once releases all locks on it.
/// </summary>
internal static class SavedState
{
    private const int NumberAt = 60, HeadLength = 64;

    /// <summary>Whether a newer game has written the file, which this one would damage.</summary>
    public static bool IsNewer(string file) => Of(file) > Schema.State;

    /// <summary>The schema number in a file. Null if it is no database or can't be read: opening it will tell why.</summary>
    public static int? Of(string file)
    {
        try
        {
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
            Span<byte> head = stackalloc byte[HeadLength];
            // A game that was killed in its first moments has left the number in the log, where only SQLite finds it.
            return stream.ReadAtLeast(head, HeadLength, throwOnEndOfStream: false) == HeadLength && head.StartsWith("SQLite format 3\0"u8)
                ? BinaryPrimitives.ReadInt32BigEndian(head[NumberAt..])
                : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
