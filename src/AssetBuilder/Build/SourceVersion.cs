using System.Diagnostics;
using System.Globalization;

namespace GameLib.AssetBuilder.Build;

/// <summary>Tells which of two contents is the newer one, wherever and whenever they were built.</summary>
internal static class SourceVersion
{
    /// <summary>The time of the last commit or, if the source comes without its history, of the latest change to an asset, in seconds since 1970.</summary>
    public static long Of(string root)
    {
        try
        {
            // Git is only started in a repository, since a Mac without git would offer to install it.
            using var git = Path.Exists(Path.Combine(root, ".git"))
                ? Process.Start(new ProcessStartInfo("git", ["log", "-1", "--format=%ct"]) { WorkingDirectory = root, RedirectStandardOutput = true, RedirectStandardError = true })
                : null;
            if (long.TryParse(git?.StandardOutput.ReadToEnd(), NumberStyles.AllowTrailingWhite, CultureInfo.InvariantCulture, out var seconds)) return seconds;
        }
        catch (System.ComponentModel.Win32Exception)
        {
            // There is no git.
        }
        return new DateTimeOffset(Directory.EnumerateFiles(Path.Combine(root, "assets"), "*", SearchOption.AllDirectories).Max(File.GetLastWriteTimeUtc)).ToUnixTimeSeconds();
    }
}
