namespace GameLib.AssetBuilder.Build;

/// <summary>
/// Copies fonts next to the game, in the order in which the game searches them for a letter. Only fonts that anybody may distribute are
/// copied. If the system lacks such a font for a script, none are, and the game uses the system's other fonts at run time.
/// </summary>
internal static class FontFiles
{
    /// <summary>
    /// For each script the font files that contain it, the best first, and the package to get one from. The fonts in the last list may be
    /// used, but not distributed.
    /// </summary>
    private static readonly (string Target, string[] Free, string Package, string[] Bound)[] wanted =
    [
        ("1-korean", ["NanumSquareRoundEB.ttf", "NanumSquareRoundB.ttf", "NanumSquareEB.ttf", "NanumSquareB.ttf", "NanumGothicExtraBold.ttf",
            "NotoSansCJKkr-Bold.otf", "NotoSansCJK-Bold.ttc"], "fonts-nanum", ["malgunbd.ttf", "AppleSDGothicNeo.ttc"]),
        ("2-chinese-japanese", ["NotoSansCJKsc-Bold.otf", "NotoSansCJK-Bold.ttc", "NotoSansCJK-Regular.ttc", "DroidSansFallbackFull.ttf"],
            "fonts-noto-cjk", ["msyhbd.ttc", "PingFang.ttc", "Hiragino Sans GB.ttc", "STHeiti Medium.ttc"]),
    ];

    /// <summary>
    /// Fonts that the game can do without: one for rare Korean syllables, which would otherwise come from the Chinese font, and one for the
    /// emojis in players' messages, of which the player's system may have some.
    /// </summary>
    private static readonly (string Target, string[] Free)[] better = [("1-rare-korean", ["NanumGothicCodingBold.ttf"]), ("emoji", ["NotoColorEmoji.ttf"])];

    private static readonly string home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);

    private static readonly string[] folders =
    [
        "/usr/share/fonts", "/usr/local/share/fonts", "/System/Library/Fonts", "/Library/Fonts",
        Path.Combine(home, ".fonts"), Path.Combine(home, ".local", "share", "fonts"), Path.Combine(home, "Library", "Fonts"),
        Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
        // Where Windows installs them for one user.
        Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Microsoft", "Windows", "Fonts"),
    ];

    private static readonly Lazy<ILookup<string, string>> installed = new(static () => folders.Where(Directory.Exists)
        .SelectMany(static folder => Directory.EnumerateFiles(folder, "*", new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true }))
        .ToLookup(static file => Path.GetFileName(file), StringComparer.OrdinalIgnoreCase));

    /// <summary>The file of the game's own font.</summary>
    public static string Korean => Find(wanted[0], installed.Value);

    public static void CopyTo(string target) => CopyTo(target, installed.Value);

    /// <param name="target">The folder, which holds nothing else afterwards.</param>
    /// <param name="system">The system's fonts by the names of their files.</param>
    internal static void CopyTo(string target, ILookup<string, string> system)
    {
        Directory.CreateDirectory(target);
        foreach (var font in wanted) _ = Find(font, system);
        var isWhole = wanted.All(font => First(font.Free, system) != null);
        var chosen = isWhole ? [.. wanted.Select(static font => (font.Target, font.Free)), .. better] : Array.Empty<(string Target, string[] Free)>();
        var fonts = chosen.Select(font => (font.Target, File: First(font.Free, system))).Where(static font => font.File != null)
            .ToDictionary(font => Path.Combine(target, font.Target + Path.GetExtension(font.File)), static font => new FileInfo(font.File!));
        foreach (var other in Directory.GetFiles(target).Except(fonts.Keys)) File.Delete(other);
        foreach (var (copy, font) in fonts)
            if (new FileInfo(copy) is not { Exists: true } there || there.Length != font.Length) AtomicFile.Write(copy, File.ReadAllBytes(font.FullName));
    }

    private static string Find((string Target, string[] Free, string Package, string[] Bound) font, ILookup<string, string> system) => First([.. font.Free, .. font.Bound], system)
        ?? throw new InvalidOperationException($"No font for {font.Target[2..]} letters is installed. Please install NotoSansCJK-Bold.ttc, or on Debian and Ubuntu: apt install {font.Package}");

    private static string? First(string[] files, ILookup<string, string> system) => files.SelectMany(file => system[file]).FirstOrDefault();
}
