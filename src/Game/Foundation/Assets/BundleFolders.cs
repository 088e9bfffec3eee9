namespace GameLib.Foundation;

/// <summary>Where bundles are found: those that came with the game, and newer ones downloaded since.</summary>
public sealed class BundleFolders
{
    /// <summary>False in a process that draws nothing, where pictures needn't be unpacked.</summary>
    public bool AreSeen { get; init; } = true;

    /// <summary>Read-only.</summary>
    public string Installed { get; set; } = Path.Combine(AppContext.BaseDirectory, "bundles");

    /// <summary>A folder for downloaded bundles only. It is created when needed.</summary>
    public string Downloaded { get; set; } = Path.Combine(AppContext.BaseDirectory, "downloaded");

    /// <summary>The folder around those of all friends' servers; null at home. The same bundle may have come from another address.</summary>
    public string? DownloadedFromAll { get; set; }

    /// <summary>Holds the checksum and size of each file that counts.</summary>
    public LocalStore Marks { get; set; } = new();
}
