namespace GameLib.Engine;

/// <summary>A file that was written beside the one that it replaces.</summary>
public static class NewFile
{
    /// <summary>How many times replacing a file is tried for a caller that can wait.</summary>
    private const int ManyTries = 10;

    /// <summary>The pause between two tries.</summary>
    private const int RestMilliseconds = 50;

    /// <summary>Puts a new file in the place of another one.</summary>
    public static void Replace(string file, string by, bool canWait = true)
    {
        for (var left = canWait ? ManyTries : 1; ; left--)
        {
            try
            {
                File.Move(by, file, overwrite: true);
                return;
            }
            catch (Exception e) when (left > 1 && e is IOException or UnauthorizedAccessException)
            {
                // On Windows, programs that look for viruses or make copies hold a new file for a moment.
                Thread.Sleep(RestMilliseconds);
            }
        }
    }
}
