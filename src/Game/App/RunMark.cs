namespace GameLib.App;

/// <summary>A file that exists for as long as the game runs. If it is still there at the next start, the game ended without a word.</summary>
public sealed class RunMark : IDisposable
{
    private readonly string path;
    private readonly FileStream? file;

    public RunMark(string folder)
    {
        path = Path.Combine(folder, "running");
        var isLeft = File.Exists(path);
        try
        {
            Directory.CreateDirectory(folder);
            // A second game can't open it while the first one runs.
            file = new FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None);
            if (isLeft) Log.Warning("The game ended without a word last time: it crashed, or was killed.");
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            IsSecond = isLeft && e is IOException;
        }
    }

    /// <summary>Whether another game is open, and the player hasn't been told yet.</summary>
    public bool IsSecond { get; set; }

    public void Dispose()
    {
        if (file == null) return;
        file.Dispose();
        try
        {
            File.Delete(path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The folder was locked meanwhile.
        }
    }
}
