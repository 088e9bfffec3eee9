using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;
using SQLitePCL;

namespace GameLib.LocalServer;

/// <summary>
/// How many changes a database has had: the number stands in it, and in a small file beside it. The newest changes lie in a log until they are moved into
/// the database's own file, and SQLite passes over whatever is damaged there without a word.
/// </summary>
internal sealed class ChangeCount(string file) : IDisposable
{
    public const string Ending = ".changes";

    private const string Log = "-wal";

    private SafeFileHandle? beside;

    /// <summary>Takes note of a change that is written.</summary>
    public void Note(long count)
    {
        try
        {
            beside ??= File.OpenHandle(file + Ending, FileMode.OpenOrCreate, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete);
            RandomAccess.Write(beside, BitConverter.GetBytes(count), 0);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The change is written all the same. Only its loss would go unnoticed.
        }
    }

    /// <summary>Once there is no log, nothing can be lost with it.</summary>
    public void Dispose()
    {
        beside?.Dispose();
        if (File.Exists(file + Ending) && !File.Exists(file + Log)) File.Delete(file + Ending);
    }

    /// <summary>Whether changes were lost with the log. A log that is older than the database's own file is removed, as its pages would cover newer ones.</summary>
    public static bool HasLost(string file)
    {
        // Another game may be writing: what it has noted by now, the database knows.
        var expected = Noted(file);
        if (expected == 0 || Read(file, isAlone: false) is not { } known || known >= expected) return false;
        var moved = Read(file, isAlone: true) ?? 0;
        if (moved > known) File.Delete(file + Log);
        if (moved >= expected) return false;
        File.Delete(file + Ending);
        return true;
    }

    private static long Noted(string file)
    {
        if (!File.Exists(file + Ending)) return 0;
        using var beside = File.OpenHandle(file + Ending, share: FileShare.ReadWrite | FileShare.Delete);
        Span<byte> count = stackalloc byte[sizeof(long)];
        return RandomAccess.Read(beside, count, 0) == count.Length ? BitConverter.ToInt64(count) : 0;
    }

    /// <summary>Changes nothing. Null when it can't be read.</summary>
    /// <param name="isAlone">Without its log.</param>
    private static long? Read(string file, bool isAlone)
    {
        var source = isAlone ? $"{new Uri(Path.GetFullPath(file)).AbsoluteUri}?immutable=1" : file;
        using var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = source, Mode = SqliteOpenMode.ReadWrite, Pooling = false }.ToString());
        try
        {
            database.Open();
            // Closing would move the log's pages.
            raw.sqlite3_db_config(database.Handle, raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, out _);
            using var question = database.CreateCommand();
            question.CommandText = "SELECT count FROM changes";
            return question.ExecuteScalar() as long? ?? 0;
        }
        catch (SqliteException e)
        {
            // One that is new, or from before changes were counted, has no such table.
            return e.SqliteErrorCode == raw.SQLITE_ERROR ? 0 : null;
        }
    }
}
