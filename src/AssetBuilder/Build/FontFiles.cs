namespace GameLib.AssetBuilder.Build;

/// <summary>Puts the system's own fonts next to the game, in the order in which it asks them for a letter.</summary>
internal static class FontFiles
{
    /// <summary>Each script with the files that can write it, the best first, and where to get one.</summary>
    private static readonly (string Target, string[] Files, string Package)[] wanted =
    [
        ("1-korean", ["NanumSquareRoundEB.ttf", "NanumSquareRoundB.ttf", "NanumSquareEB.ttf", "NanumSquareB.ttf", "NanumGothicExtraBold.ttf", "NotoSansCJKkr-Bold.otf", "NotoSansCJK-Bold.ttc", "malgunbd.ttf", "AppleSDGothicNeo.ttc"], "fonts-nanum"),
        ("2-chinese-japanese", ["DroidSansFallbackFull.ttf", "NotoSansCJKsc-Bold.otf", "NotoSansCJK-Bold.ttc", "NotoSansCJK-Regular.ttc", "wqy-zenhei.ttc", "msyhbd.ttc", "PingFang.ttc", "Hiragino Sans GB.ttc", "STHeiti Medium.ttc"], "fonts-droid-fallback"),
    ];

    private static readonly string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

    private static readonly string[] folders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts", "/System/Library/Fonts", "/Library/Fonts",
        Path.Combine(home, ".fonts"), Path.Combine(home, ".local", "share", "fonts"), Path.Combine(home, "Library", "Fonts"),
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
    ];

    public static void CopyTo(string target)
    {
        if (wanted.All(font => Directory.Exists(target) && Directory.EnumerateFiles(target, font.Target + ".*").Any())) return;

        Directory.CreateDirectory(target);
        var installed = folders.Where(folder => Directory.Exists(folder))
            .SelectMany(folder => Directory.EnumerateFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
            .ToLookup(file => Path.GetFileName(file), StringComparer.OrdinalIgnoreCase);
        foreach (var (name, files, package) in wanted)
        {
            var found = files.SelectMany(file => installed[file]).FirstOrDefault();
            if (found == null) throw new InvalidOperationException($"No font for {name[2..]} letters is installed. On Debian and Ubuntu: apt install {package}");
            File.Copy(found, Path.Combine(target, name + Path.GetExtension(found)), overwrite: true);
        }
    }
}
