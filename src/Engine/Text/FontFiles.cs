/*
 * Yields the paths of font files one by one, in the order in which Fonts tries them for a
 * character that it lacks. Shipped files come first, then installed ones picked by name from a
 * fixed list. The walk is lazy: Fonts pulls the next path from a background task, so the system's
 * folders are searched only once the shipped files are used up.
 */
namespace GameLib.Engine;

/// <summary>Where fonts are.</summary>
internal static class FontFiles
{
    // Korean first: it is the game's own language. Then those that hold Chinese and Japanese whole, so that one text has one look.
    private static readonly string[] systemFonts =
    [
        "NanumSquareRoundB.ttf", "malgunbd.ttf", "AppleSDGothicNeo.ttc", "NotoSansCJK-Bold.ttc", "NotoSansCJK-Regular.ttc",
        "msyhbd.ttc", "meiryob.ttc", "PingFang.ttc", "Hiragino Sans GB.ttc", "NanumGothicBold.ttf", "NanumGothic.ttf", "malgun.ttf", "DejaVuSans.ttf", "arial.ttf",
    ];

    /// <summary>Fonts of the system that have signs which the game's own may lack.</summary>
    private static readonly string[] signFonts = ["DejaVuSans.ttf", "seguisym.ttf", "seguiemj.ttf", "Apple Symbols.ttf", "arial.ttf"];

    public static string Folder => Path.Combine(AppContext.BaseDirectory, "fonts");

    public static string Emoji => Path.Combine(Folder, "emoji.ttf");

    public static IEnumerable<string> Find()
    {
        var isShipped = false;
        if (Directory.Exists(Folder))
        {
            // The order decides which font wins a character that several have. The emoji file is
            // left out because Fonts opens it by itself; the comparison works as both paths begin
            // with Folder.
            foreach (var file in Directory.EnumerateFiles(Folder).Where(static file => IsFont(file) && file != Emoji).Order(StringComparer.Ordinal))
            {
                isShipped = true;
                yield return file;
            }
        }
        var installed = FindInstalled();
        // One shipped font is enough to skip systemFonts. Union drops repeats, so arial.ttf keeps
        // its earlier place and comes once.
        foreach (var name in isShipped ? signFonts : systemFonts.Union(signFonts))
        {
            if (installed.TryGetValue(name, out var path))
                yield return path;
        }
    }

    private static bool IsFont(string path) => Path.GetExtension(path).ToLowerInvariant() is ".ttf" or ".otf" or ".ttc";

    private static Dictionary<string, string> FindInstalled()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        string[] folders =
        [
            Environment.GetFolderPath(Environment.SpecialFolder.Fonts), "/usr/share/fonts", "/usr/local/share/fonts",
            Path.Combine(home, ".fonts"), Path.Combine(home, ".local/share/fonts"), "/System/Library/Fonts", "/Library/Fonts",
        ];
        var options = new EnumerationOptions { RecurseSubdirectories = true, IgnoreInaccessible = true, MaxRecursionDepth = 4 };
        // Names match in any case, and TryAdd keeps the path from the earlier folder when two hold
        // the same name.
        var installed = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        foreach (var folder in folders.Where(f => f != "" && Directory.Exists(f)))
        {
            // The pattern takes .ttf and .ttc, but not .otf.
            foreach (var path in Directory.EnumerateFiles(folder, "*.tt?", options))
                installed.TryAdd(Path.GetFileName(path), path);
        }
        return installed;
    }
}
