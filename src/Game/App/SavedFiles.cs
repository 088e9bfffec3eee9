namespace GameLib;

/// <summary>Clears away what keeps the game from its own files: a folder in a file's place, or a file that may only be read, as restored ones often are.</summary>
public static class SavedFiles
{
    private const string aside = ".folder";

    private static readonly string[] names = ["settings.json", "account.json", "server.db", "running", "error.log"];

    public static void MakeUsable(string folder)
    {
        if (!Directory.Exists(folder)) return;
        foreach (var entry in new DirectoryInfo(folder).GetFileSystemInfos())
        {
            // Somebody may have chosen a folder that holds other things.
            if (!names.Any(name => entry.Name.StartsWith(name, StringComparison.Ordinal)) || entry.Name.Contains(aside)) continue;
            try
            {
                if (entry is DirectoryInfo inTheWay) inTheWay.MoveTo(FreeName(entry.FullName + aside));
                else if (entry is FileInfo { IsReadOnly: true } file) file.IsReadOnly = false;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Error($"{entry.FullName} can't be used: {e.Message}");
            }
        }
    }

    private static string FreeName(string path)
    {
        var free = path;
        for (var number = 2; Path.Exists(free); number++) free = path + number;
        return free;
    }
}
