using Microsoft.Data.Sqlite;
using Microsoft.Win32.SafeHandles;
using SQLitePCL;

namespace GameLib.LocalServer;

/// <summary>
/// Counts the changes of a database, in the file itself and in a small one beside it. SQLite keeps the newest changes in a log at first,
/// and silently skips what is damaged there: the two numbers reveal it.
/// </summary>
internal sealed class ChangeCount(string file) : IDisposable
{
    public const string Ending = ".changes";

    private const string Log = "-wal";

    private SafeFileHandle? beside;

    /// <summary>Stores the number of changes in the small file, after a change was written.</summary>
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

    /// <summary>
    /// Whether changes were lost with the log. Deletes a log that is older than the database's own file, as its pages would replace newer
    /// ones.
    /// </summary>
    public static bool HasLost(string file)
    {
        // The noted number is read first: if another game is writing meanwhile, the database can only know of more changes than that.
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

    /// <summary>Reads the number of changes without writing anything; null when it can't be read.</summary>
    /// <param name="isAlone">Whether to ignore the log.</param>
    private static long? Read(string file, bool isAlone)
    {
        var source = isAlone ? $"{new Uri(Path.GetFullPath(file)).AbsoluteUri}?immutable=1" : file;
        using var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = source, Mode = SqliteOpenMode.ReadWrite, Pooling = false }.ToString());
        try
        {
            database.Open();
            // Closing the connection would merge the log into the file.
            raw.sqlite3_db_config(database.Handle, raw.SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, out _);
            using var question = database.CreateCommand();
            question.CommandText = "SELECT count FROM changes";
            return question.ExecuteScalar() as long? ?? 0;
        }
        catch (SqliteException e)
        {
            // A new file, or one from before changes were counted, has no such table.
            return e.SqliteErrorCode == raw.SQLITE_ERROR ? 0 : null;
        }
    }
}
