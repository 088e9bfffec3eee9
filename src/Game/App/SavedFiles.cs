namespace GameLib.App;

/// <summary>Clears away what keeps the game from its own files: a folder in a file's place or the other way round, or rights that restored files often lack.</summary>
public static class SavedFiles
{
    private const string Aside = ".folder", FileAside = ".file";

    /// <summary>The file of the settings.</summary>
    public const string Settings = "settings.json";

    /// <summary>The folder of downloaded bundles, with a folder for each friend's server.</summary>
    public const string Downloads = "bundles";

    private static readonly string[] names = [Settings, AccountFiles.Name, HomeServer.DataFile, "running", "error.log"];

    /// <summary>Folders that can't be read count as empty, instead of causing an error. The game's own server tells the player about them.</summary>
    private static readonly EnumerationOptions readable = new() { IgnoreInaccessible = true, AttributesToSkip = 0 };

    /// <summary>The settings, and the accounts on each server.</summary>
    public static IEnumerable<string> Stores(string folder) =>
        [Path.Combine(folder, Settings), .. Find(folder, AccountFiles.Name).Where(static file => !LocalStore.IsBeside(file))];

    /// <summary>The files whose names begin with a text.</summary>
    public static string[] Find(string folder, string name) => Directory.Exists(folder) ? Directory.GetFiles(folder, name + "*", readable) : [];

    public static void MakeUsable(string folder)
    {
        if (!Directory.Exists(folder)) return;
        Try(folder, () => Unlock(new DirectoryInfo(folder)));
        var downloads = Path.Combine(folder, Downloads);
        if (File.Exists(downloads)) Try(downloads, () => File.Move(downloads, FreeName(downloads + FileAside)));
        else if (Directory.Exists(downloads)) UnlockAll(new DirectoryInfo(downloads));
        Try(folder, () =>
        {
            foreach (var entry in new DirectoryInfo(folder).GetFileSystemInfos())
            {
                // Somebody may have chosen a folder that holds other things.
                if (!names.Any(name => entry.Name.StartsWith(name, StringComparison.Ordinal)) || entry.Name.Contains(Aside)) continue;
                Try(entry.FullName, () =>
                {
                    if (entry is DirectoryInfo inTheWay) inTheWay.MoveTo(FreeName(entry.FullName + Aside));
                    else Unlock(entry);
                });
            }
        });
    }

    private static void UnlockAll(DirectoryInfo folder) => Try(folder.FullName, () =>
    {
        Unlock(folder);
        foreach (var entry in folder.GetFileSystemInfos())
        {
            if (entry is DirectoryInfo inner) UnlockAll(inner);
            else Try(entry.FullName, () => Unlock(entry));
        }
    });

    private static void Unlock(FileSystemInfo entry)
    {
        if (OperatingSystem.IsWindows())
        {
            entry.Attributes &= ~FileAttributes.ReadOnly;
            return;
        }
        var needed = UnixFileMode.UserRead | UnixFileMode.UserWrite | (entry is DirectoryInfo ? UnixFileMode.UserExecute : 0);
        if ((entry.UnixFileMode & needed) != needed) entry.UnixFileMode |= needed;
    }

    private static void Try(string path, Action mend)
    {
        try
        {
            mend();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{path} can't be used: {e.Message}");
        }
    }

    private static string FreeName(string path)
    {
        var free = path;
        for (var number = 2; Path.Exists(free); number++) free = path + number;
        return free;
    }
}
