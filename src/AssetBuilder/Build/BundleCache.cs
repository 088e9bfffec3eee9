using System.Security.Cryptography;

namespace GameLib.AssetBuilder.Build;

/// <summary>
/// Keeps finished bundles in a folder that all source trees of a user share, so that a fresh tree has them at once. Several builds may use
/// it at the same time: while one of them makes a bundle, the others wait for it.
/// </summary>
public sealed class BundleCache(string folder, long limit)
{
    private const long UsualLimit = 3L << 30;

    public static BundleCache OfUser() => new(Path.Combine(CacheHome(), "encore", "bundles"), UsualLimit);

    /// <summary>The kept bundle, or what <paramref name="make"/> gives, which is kept from then on.</summary>
    /// <param name="key">Changes with everything that the bundle is made from.</param>
    public byte[] Get(string name, string key, Func<byte[]> make)
    {
        var entry = Path.Combine(folder, $"{name}-{key}");
        using var turn = new Mutex($"encore-{name}-{key}", new NamedWaitHandleOptions { CurrentUserOnly = true, CurrentSessionOnly = false });
        try
        {
            turn.WaitOne();
        }
        catch (AbandonedMutexException)
        {
            // The build that held the mutex was killed, so this one has it now.
        }
        try
        {
            if (Read(entry) is { } kept) return kept;
            var made = make();
            Keep(entry, made);
            return made;
        }
        finally
        {
            turn.ReleaseMutex();
        }
    }

    /// <summary>Removes what has not been used for longest, until the rest fits into the limit.</summary>
    public void Trim()
    {
        try
        {
            var size = 0L;
            foreach (var entry in new DirectoryInfo(folder).GetFiles().OrderByDescending(static entry => entry.LastWriteTimeUtc))
                if ((size += entry.Length) > limit) entry.Delete();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // Another build is using the folder.
        }
    }

    private static string CacheHome() =>
        Environment.GetEnvironmentVariable("XDG_CACHE_HOME") is { } chosen && Path.IsPathFullyQualified(chosen) ? chosen
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.UserProfile), ".cache");

    /// <summary>An entry begins with the digest of the rest, so that a damaged one counts as missing.</summary>
    private static byte[]? Read(string entry)
    {
        try
        {
            var file = File.ReadAllBytes(entry);
            if (file.Length < SHA256.HashSizeInBytes) return null;
            var bundle = file[SHA256.HashSizeInBytes..];
            if (!SHA256.HashData(bundle).AsSpan().SequenceEqual(file.AsSpan(0, SHA256.HashSizeInBytes))) return null;
            File.SetLastWriteTimeUtc(entry, DateTime.UtcNow);
            return bundle;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private void Keep(string entry, byte[] bundle)
    {
        try
        {
            Directory.CreateDirectory(folder);
            AtomicFile.Write(entry, [.. SHA256.HashData(bundle), .. bundle]);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Console.WriteLine($"{Path.GetFileName(entry)} is not kept for the next build: {e.Message}");
        }
    }
}
