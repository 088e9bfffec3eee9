using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace GameLib.LocalServer;

/// <summary>
/// A second file beside the server's own, copied when that was last found whole. If the file is damaged, it is put aside, and the copy
/// takes its place.
/// </summary>
internal static class SafeCopy
{
    private const string Good = ".good", Unfinished = ".copying", Turn = ".copying.lock", Damaged = ".damaged";

    private static readonly string[] parts = ["", "-wal", "-shm", ChangeCount.Ending];

    /// <summary>Whether there is a file with players, or a copy from which it can be restored.</summary>
    public static bool Exists(string file) => File.Exists(file) || File.Exists(file + Good);

    /// <summary>Whether a newer game has written the file that would be opened. Changes nothing.</summary>
    public static bool IsNewer(string file) => SavedState.IsNewer(IsLost(file) ? file + Good : file);

    /// <param name="loss">What was lost; null when the file is whole.</param>
    public static Database Open(string file, Action<string> log, out Loss? loss)
    {
        loss = null;
        DateTime? lastWhole = ChangeCount.HasLost(file) ? File.GetLastWriteTime(file) : null;
        if (IsLost(file))
        {
            log($"{file} is missing or empty.");
        }
        else if (TryOpen(file, log) is { } database)
        {
            if (lastWhole == null) return database;
            loss = new Loss(lastWhole);
            log($"{file} has lost what was written after {lastWhole:yyyy-MM-dd HH:mm:ss}.");
            return database;
        }
        if (SavedState.IsNewer(file + Good)) throw new NewerSaveException(file + Good);
        PutAside(file);
        if (File.Exists(file + Good))
        {
            // A copy that was cut off must not pass for the file at the next start.
            File.Copy(file + Good, file + Unfinished, overwrite: true);
            File.Move(file + Unfinished, file);
            if (TryOpen(file, log) is { } older)
            {
                loss = new Loss(File.GetLastWriteTime(file + Good));
                log($"The server goes on with the last good copy of {file}. The damaged one is kept beside it.");
                return older;
            }
            foreach (var part in parts) File.Delete(file + part);
        }
        loss = new Loss(null);
        log($"{file} starts afresh. The damaged one is kept beside it.");
        return new Database(file);
    }

    /// <summary>Renews the copy, unless the file was damaged meanwhile. If the program ends in the middle, the old copy stays.</summary>
    public static void Renew(Database database, string file)
    {
        // The folder may be gone, too.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        // Only one of several games on the same file can renew the copy at a time. For the others this throws, and they try again later.
        using var claim = new FileStream(file + Turn, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        try
        {
            database.CopyTo(file + Unfinished);
            new Database(file + Unfinished).Dispose();
            // An older game can't read what this one writes. A player who goes back to it finds the last copy that it can read.
            if (SavedState.Of(file + Good) is { } former && former != Schema.State)
            {
                // By default, Windows refuses this to users who can't change the permissions of the file.
                File.Replace(file + Unfinished, file + Good, $"{file}{Good}.{former}", ignoreMetadataErrors: true);
            }
            else
            {
                File.Move(file + Unfinished, file + Good, overwrite: true);
            }
        }
        catch
        {
            // On a full disk the copy would take the space that players need.
            foreach (var part in parts) File.Delete(file + Unfinished + part);
            throw;
        }
    }

    /// <summary>Whether the file is missing or empty. SQLite would open an empty file as a valid database without players.</summary>
    private static bool IsLost(string file) => File.Exists(file + Good) && new FileInfo(file) is not { Exists: true, Length: > 0 };

    private static Database? TryOpen(string file, Action<string> log)
    {
        try
        {
            return new Database(file);
        }
        catch (SqliteException e) when (e.SqliteErrorCode is raw.SQLITE_CORRUPT or raw.SQLITE_NOTADB)
        {
            log($"{file} is damaged: {e.Message}");
            return null;
        }
    }

    private static void PutAside(string file)
    {
        foreach (var part in parts)
        {
            if (File.Exists(file + part))
                File.Move(file + part, file + part + Damaged, overwrite: true);
        }
    }
}
