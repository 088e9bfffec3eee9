namespace GameLib.AssetBuilder;

/// <summary>The words of a command line.</summary>
internal static class Options
{
    /// <summary>The word that follows an option such as <c>--out</c>, or null.</summary>
    public static string? Option(this string[] args, string name) =>
        Array.IndexOf(args, name) is >= 0 and var at ? args.ElementAtOrDefault(at + 1) : null;
}
