using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace GameLib.LocalServer;

/// <summary>A second file beside the server's own, as it was when it was last found whole. A damaged one is put aside, and the copy takes its place.</summary>
internal static class SafeCopy
{
    private const string Good = ".good", Unfinished = ".copying", Turn = ".copying.lock", Damaged = ".damaged";

    private static readonly string[] parts = ["", "-wal", "-shm", ChangeCount.Ending];

    /// <summary>Whether players are kept there. A lost file comes back from its copy.</summary>
    public static bool Exists(string file) => File.Exists(file) || File.Exists(file + Good);

    /// <summary>Whether a newer game has written what would be opened. Changes nothing.</summary>
    public static bool IsNewer(string file) => SavedState.IsNewer(IsLost(file) ? file + Good : file);

    /// <param name="loss">What had to be given up; null when the file is whole.</param>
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
            // A copy that is cut off must not pass for the file at the next start.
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

    /// <summary>Renews the copy, unless the file was damaged meanwhile. A stop in the middle leaves the old one.</summary>
    public static void Renew(Database database, string file)
    {
        // Somebody may have removed the folder, too.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        // Of two games that share a file, the one that finds the other at it keeps its copy for later.
        using var claim = new FileStream(file + Turn, FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
        try
        {
            database.CopyTo(file + Unfinished);
            new Database(file + Unfinished).Dispose();
            // An older game can't read what a newer one writes. Whoever goes back to it finds the last copy that it has kept.
            if (SavedState.Of(file + Good) is { } former && former != Schema.State) File.Move(file + Good, $"{file}{Good}.{former}", overwrite: true);
            File.Move(file + Unfinished, file + Good, overwrite: true);
        }
        catch
        {
            // On a full disk it would take the place that players need.
            foreach (var part in parts) File.Delete(file + Unfinished + part);
            throw;
        }
    }

    /// <summary>An empty file would be a valid database without anybody in it.</summary>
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
