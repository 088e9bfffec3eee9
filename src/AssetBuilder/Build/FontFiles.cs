namespace GameLib.AssetBuilder.Build;

/// <summary>Puts the system's own fonts next to the game, in the order in which it asks them for a letter.</summary>
internal static class FontFiles
{
    /// <summary>Each script with the files that can write it, the best first, and where to get one.</summary>
    private static readonly (string Target, string[] Files, string Package)[] wanted =
    [
        ("1-korean", ["NanumSquareRoundEB.ttf", "NanumSquareRoundB.ttf", "NanumSquareEB.ttf", "NanumSquareB.ttf", "NanumGothicExtraBold.ttf", "NotoSansCJKkr-Bold.otf", "NotoSansCJK-Bold.ttc", "malgunbd.ttf", "AppleSDGothicNeo.ttc"], "fonts-nanum"),
        ("2-chinese-japanese", ["NotoSansCJKsc-Bold.otf", "NotoSansCJK-Bold.ttc", "NotoSansCJK-Regular.ttc", "DroidSansFallbackFull.ttf", "wqy-zenhei.ttc", "msyhbd.ttc", "PingFang.ttc", "Hiragino Sans GB.ttc", "STHeiti Medium.ttc"], "fonts-droid-fallback"),
    ];

    /// <summary>
    /// What the game also does without: the syllables that the first font lacks, which then come from the Chinese one, and the pictures in players'
    /// messages, of which the player's system may have some.
    /// </summary>
    private static readonly (string Target, string File)[] better = [("1-rare-korean.ttf", "NanumGothicCodingBold.ttf"), ("emoji.ttf", "NotoColorEmoji.ttf")];

    private static readonly string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

    private static readonly string[] folders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts", "/System/Library/Fonts", "/Library/Fonts",
        Path.Combine(home, ".fonts"), Path.Combine(home, ".local", "share", "fonts"), Path.Combine(home, "Library", "Fonts"),
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
    ];

    private static readonly Lazy<ILookup<string, string>> installed = new(static () => folders.Where(Directory.Exists)
        .SelectMany(static folder => Directory.EnumerateFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
        .ToLookup(static file => Path.GetFileName(file), StringComparer.OrdinalIgnoreCase));

    /// <summary>The file of the game's own font.</summary>
    public static string Korean => Find(wanted[0]);

    public static void CopyTo(string target)
    {
        Directory.CreateDirectory(target);
        foreach (var font in better)
            if (installed.Value[font.File].FirstOrDefault() is { } found) File.Copy(found, Path.Combine(target, font.Target), overwrite: true);
        if (wanted.All(font => Directory.EnumerateFiles(target, font.Target + ".*").Any())) return;

        foreach (var font in wanted)
        {
            var found = Find(font);
            File.Copy(found, Path.Combine(target, font.Target + Path.GetExtension(found)), overwrite: true);
        }
    }

    private static string Find((string Target, string[] Files, string Package) font) => font.Files.SelectMany(static file => installed.Value[file]).FirstOrDefault()
        ?? throw new InvalidOperationException($"No font for {font.Target[2..]} letters is installed. On Debian and Ubuntu: apt install {font.Package}");
}
