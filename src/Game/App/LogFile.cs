namespace GameLib.App;

/// <summary>
/// Writes the log to a file, for players who have no console. Each start begins a new file and keeps the last one, since players who look
/// for the reason of a crash have mostly started the game again. A second game that runs at the same time has no log file.
/// </summary>
public sealed class LogFile : IDisposable
{
    /// <summary>The largest size of the file in bytes, so that an error that repeats for hours doesn't fill the disk.</summary>
    private const int Most = 4 << 20;

    private readonly Lock gate = new();
    private readonly StreamWriter? lines;

    public LogFile(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            // Locking the file completely would keep the player from reading it on Windows, but not elsewhere.
            var others = OperatingSystem.IsWindows() ? FileShare.Read : FileShare.None;
            var file = new FileStream(Path.Combine(folder, "error.log"), FileMode.OpenOrCreate, FileAccess.ReadWrite, others);
            lines = new StreamWriter(file) { AutoFlush = true };
            using (var last = File.Create(Path.Combine(folder, "error.log.last"))) file.CopyTo(last);
            file.SetLength(0);
            Log.Written += Add;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"There is no log file: {e.Message}");
        }
    }

    public void Dispose()
    {
        Log.Written -= Add;
        lock (gate) lines?.Dispose();
    }

    private void Add(LogEntry entry)
    {
        lock (gate)
        {
            try
            {
                if (lines!.BaseStream.Position < Most) lines.WriteLine($"{DateTime.Now:HH:mm:ss} [{entry.Level}] {entry.Text} {entry.Exception}".TrimEnd());
            }
            catch (Exception e) when (e is IOException or ObjectDisposedException)
            {
                // The disk is full, or the game has just ended.
            }
        }
    }
}
