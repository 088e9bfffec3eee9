namespace GameLib.App;

/// <summary>
/// A file that exists for as long as the game runs. If it is still there at the next start, the game crashed or was killed, or another one
/// is open.
/// </summary>
public sealed class RunMark : IDisposable
{
    private readonly string path;
    private readonly FileStream? file;
    private bool hasOther;

    public RunMark(string folder)
    {
        path = Path.Combine(folder, "running");
        var isLeft = File.Exists(path);
        try
        {
            Directory.CreateDirectory(folder);
            hasOther = isLeft && !IsFree();
            if (isLeft && !hasOther) Log.Warning("The game ended without a word last time: it crashed, or was killed.");
            file = new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.Read);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
        }
    }

    /// <summary>Whether another game was open when this one began. Only the first call tells, since the other game may have ended later.</summary>
    public bool TellsOfOther()
    {
        var tells = hasOther;
        hasOther = false;
        return tells;
    }

    public void Dispose()
    {
        file?.Dispose();
        IsFree();
    }

    /// <summary>Removes the file, unless a game holds it.</summary>
    private bool IsFree()
    {
        try
        {
            new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.None, 1, FileOptions.DeleteOnClose).Dispose();
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return false;
        }
    }
}
