using System.Security.Cryptography;
using System.Text;

namespace GameLib.AssetBuilder.Build;

/// <summary>
/// Makes short keys that change whenever a file changes that content is made from. Files and folders are named by their paths from the root
/// of the source tree. The files are read only once, when this object is created.
/// </summary>
public sealed class SourceKeys
{
    /// <summary>The code that packs content of any kind.</summary>
    private static readonly string[] packing = ["src/AssetBuilder/Build", "src/AssetBuilder/Pictures/PictureSource.cs", "src/Engine/Assets", "src/Engine/Bodies/Data"];

    private readonly (string Path, string Digest)[] files;
    private readonly string packages;

    public SourceKeys(string root)
    {
        var all =
            from folder in (string[])["src/AssetBuilder", "src/Engine", "assets"]
            where Directory.Exists(Path.Combine(root, folder))
            from file in Directory.EnumerateFiles(Path.Combine(root, folder), folder == "assets" ? "*" : "*.cs", SearchOption.AllDirectories)
            let path = Path.GetRelativePath(root, file).Replace(Path.DirectorySeparatorChar, '/')
            where !path.Contains("/obj/", StringComparison.Ordinal) && !path.Contains("/.", StringComparison.Ordinal)
            select (path, Convert.ToHexString(SHA256.HashData(Content(file))));
        files = [.. all.OrderBy(static file => file.path, StringComparer.Ordinal)];
        packages = string.Join('\n', File.ReadLines(Path.Combine(root, "Directory.Packages.props")).Where(IsSeen));
    }

    /// <summary>The key of the named files and folders. It also changes with the code that packs content of any kind.</summary>
    public string Of(params IEnumerable<string> sources) =>
        Combine([packages, .. files.Where(file => IsAmong(sources, file.Path)).Select(static file => file.Path + file.Digest)]);

    /// <summary>Whether a change of a file changes the key of these files and folders.</summary>
    public static bool IsAmong(IEnumerable<string> sources, string file) =>
        packing.Concat(sources).Any(source => file == source || file.StartsWith(source + '/', StringComparison.Ordinal));

    public static string Combine(params IEnumerable<string> parts) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', parts))).AsSpan(0, 16));

    /// <summary>A file's content without lines of comment, which change nothing that is made.</summary>
    private static byte[] Content(string file) => file.EndsWith(".cs", StringComparison.Ordinal)
        ? Encoding.UTF8.GetBytes(string.Join('\n', File.ReadLines(file).Where(static line => !line.AsSpan().TrimStart().StartsWith("//"))))
        : File.ReadAllBytes(file);

    /// <summary>Whether a package affects the content. Only those that draw and that pack music do.</summary>
    private static bool IsSeen(string package) =>
        package.Contains("SkiaSharp", StringComparison.Ordinal) || package.Contains("Concentus", StringComparison.Ordinal);
}
