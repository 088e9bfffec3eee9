namespace GameLib.App;

/// <summary>
/// What the log says, for players who have no console. It begins anew with each start, and the last one stays beside it: whoever looks why the
/// game has crashed has mostly started it again. A second game beside the first has none.
/// </summary>
public sealed class LogFile : IDisposable
{
    /// <summary>In bytes. Whatever repeats for hours shall not fill the disk.</summary>
    private const int Most = 4 << 20;

    private readonly Lock gate = new();
    private readonly StreamWriter? lines;

    public LogFile(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            // Only on Windows would it keep the player from reading, too.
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
