namespace GameLib.Engine;

/// <summary>A file that was written beside the one that it replaces.</summary>
public static class NewFile
{
    /// <summary>How often somebody who can wait tries, and the rest in between.</summary>
    private const int ManyTries = 10, RestMilliseconds = 50;

    /// <summary>Puts it in the other one's place.</summary>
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
