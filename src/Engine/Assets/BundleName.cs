using System.Buffers;

namespace GameLib.Engine;

/// <summary>Bundle names come from tables and servers and become file names: this is the one place that judges them.</summary>
public static class BundleName
{
    private const int MaxLength = 100;

    private static readonly SearchValues<char> allowed =
        SearchValues.Create("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_-.");

    /// <summary>Whether the name is a plain file name on every platform: it can never leave the bundle folder.</summary>
    public static bool IsValid(string? name)
    {
        if (string.IsNullOrEmpty(name) || name.Length > MaxLength || name.AsSpan().ContainsAnyExcept(allowed)) return false;
        if (name.StartsWith('.') || name.EndsWith('.')) return false;
        return !IsDevice(name.AsSpan(0, name.IndexOf('.') is var dot and > 0 ? dot : name.Length));
    }

    private static bool IsDevice(ReadOnlySpan<char> stem)
    {
        foreach (var device in (ReadOnlySpan<string>)["con", "prn", "aux", "nul"])
            if (stem.Equals(device, StringComparison.OrdinalIgnoreCase)) return true;
        return stem.Length == 4 && char.IsAsciiDigit(stem[3])
            && (stem.StartsWith("com", StringComparison.OrdinalIgnoreCase) || stem.StartsWith("lpt", StringComparison.OrdinalIgnoreCase));
    }
}
