using System.Security.Cryptography;
using System.Text;

namespace GameLib.AssetBuilder.Build;

/// <summary>
/// Short keys that change when any file changes that contents are made from. Files and folders are named by their paths from the
/// root of the source tree. What the files were is noted when this is made.
/// </summary>
public sealed class SourceKeys
{
    /// <summary>What packs contents of any kind.</summary>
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

    /// <summary>Changes with the named files and folders, and with what packs contents of any kind.</summary>
    public string Of(params IEnumerable<string> sources) =>
        Combine([packages, .. files.Where(file => IsAmong(sources, file.Path)).Select(static file => file.Path + file.Digest)]);

    /// <summary>Whether the key of these files and folders changes with a file.</summary>
    public static bool IsAmong(IEnumerable<string> sources, string file) =>
        packing.Concat(sources).Any(source => file == source || file.StartsWith(source + '/', StringComparison.Ordinal));

    public static string Combine(params IEnumerable<string> parts) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', parts))).AsSpan(0, 16));

    /// <summary>Comments change nothing that is made.</summary>
    private static byte[] Content(string file) => file.EndsWith(".cs", StringComparison.Ordinal)
        ? Encoding.UTF8.GetBytes(string.Join('\n', File.ReadLines(file).Where(static line => !line.AsSpan().TrimStart().StartsWith("//"))))
        : File.ReadAllBytes(file);

    /// <summary>Of all packages, only those that draw and that pack music show in what is made.</summary>
    private static bool IsSeen(string package) =>
        package.Contains("SkiaSharp", StringComparison.Ordinal) || package.Contains("Concentus", StringComparison.Ordinal);
}
