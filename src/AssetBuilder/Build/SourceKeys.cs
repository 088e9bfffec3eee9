using System.Security.Cryptography;
using System.Text;

namespace GameLib.AssetBuilder.Build;

/// <summary>
/// Short keys that change when any file changes that a family of contents is made from. Each family depends on its own
/// folder and on the shared code, never on another's.
/// </summary>
public sealed class SourceKeys
{
    /// <summary>What is photographed doesn't change with its photographs, so the icons are a family within another.</summary>
    private static readonly string[] families = ["Pictures", "Sounds", "Tables", "Levels", "Effects", "Avatars", "Avatars/Icons", "Dances", "Places", "Films"];

    private readonly string root;
    private readonly string code;

    public SourceKeys(string root)
    {
        this.root = root;
        code = Path.Combine(root, "src", "AssetBuilder");
        Shared = Combine(DrawingLibrary(), Key(
        [
            .. Code(Path.Combine(root, "src", "Engine", "Assets")),
            .. Code(Path.Combine(root, "src", "Engine", "Bodies", "Data")),
            .. Code(code).Where(file => !families.Any(family => IsIn(family, file))),
        ]));
        Sounds = Combine(Shared, Key(Code(Path.Combine(code, "Sounds"))));
        Texts = Combine(Shared, Key([.. Code(Path.Combine(code, "Tables")), .. Code(Path.Combine(code, "Levels")), .. Code(Path.Combine(code, "Effects")), .. Files(Path.Combine(root, "assets"), "*")]));
    }

    /// <summary>Changes with the code that packs contents of any kind.</summary>
    public string Shared { get; }

    public string Sounds { get; }
    public string Texts { get; }

    /// <summary>Changes with everything that content is made from, but for the pictures: their keys come from what is drawn.</summary>
    public string All => Combine([Shared, Texts, .. families.Where(static family => family != "Pictures").Select(Folder)]);

    /// <summary>
    /// Changes with the code of one folder of this project, with the text files of the same name, and with the drawing
    /// tools that all share.
    /// </summary>
    public string Folder(string name) => Combine(Shared, Key(
    [
        .. Code(Path.Combine(code, name)).Where(file => !families.Any(inner => inner.StartsWith(name + '/', StringComparison.Ordinal) && IsIn(inner, file))),
        .. Files(Path.Combine(root, "assets", name.ToLowerInvariant()), "*"),
        .. Code(Path.Combine(code, "Pictures", "Style")),
        .. Code(Path.Combine(code, "Pictures", "Ui", "Kit")),
    ]));

    public static string Combine(params IEnumerable<string> parts) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', parts))).AsSpan(0, 16));

    private static IEnumerable<string> Code(string folder) => Files(folder, "*.cs");

    private static IEnumerable<string> Files(string folder, string pattern)
    {
        if (!Directory.Exists(folder)) return [];
        var built = Path.DirectorySeparatorChar + "obj" + Path.DirectorySeparatorChar;
        return Directory.EnumerateFiles(folder, pattern, SearchOption.AllDirectories)
            .Where(file => !file.Contains(built, StringComparison.Ordinal))
            .Order(StringComparer.Ordinal);
    }

    private bool IsIn(string family, string file) =>
        file.StartsWith(Path.Combine([code, .. family.Split('/')]) + Path.DirectorySeparatorChar, StringComparison.Ordinal);

    private string Key(IEnumerable<string> files) =>
        Combine(files.Select(file => Path.GetRelativePath(root, file) + Convert.ToHexString(SHA256.HashData(Content(file)))));

    /// <summary>Comments change nothing that is made.</summary>
    private static byte[] Content(string file) => file.EndsWith(".cs", StringComparison.Ordinal)
        ? Encoding.UTF8.GetBytes(string.Join('\n', File.ReadLines(file).Where(static line => !line.AsSpan().TrimStart().StartsWith("//"))))
        : File.ReadAllBytes(file);

    /// <summary>Of all packages, only this one's version shows in what is made.</summary>
    private string DrawingLibrary() =>
        string.Join('\n', File.ReadLines(Path.Combine(root, "Directory.Packages.props")).Where(static line => line.Contains("SkiaSharp", StringComparison.Ordinal)));
}
