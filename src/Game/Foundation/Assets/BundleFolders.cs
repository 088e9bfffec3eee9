namespace GameLib.Foundation;

/// <summary>Where bundles are found: those that came with the game, and newer ones downloaded since.</summary>
public sealed class BundleFolders
{
    /// <summary>False in a process that draws nothing, where pictures needn't be unpacked.</summary>
    public bool AreSeen { get; init; } = true;

    /// <summary>The folder of the bundles that came with the game. Nothing is written there.</summary>
    public string Installed { get; set; } = Path.Combine(AppContext.BaseDirectory, "bundles");

    /// <summary>A folder for downloaded bundles only. It is created when needed.</summary>
    public string Downloaded { get; set; } = Path.Combine(AppContext.BaseDirectory, "downloaded");

    /// <summary>
    /// The folder that holds the downloads from all friends' servers; null on the game's own server. Another server may have sent the same
    /// bundle.
    /// </summary>
    public string? DownloadedFromAll { get; set; }

    /// <summary>Holds the checksum and size of each bundle in use.</summary>
    public LocalStore Marks { get; set; } = new();
}
