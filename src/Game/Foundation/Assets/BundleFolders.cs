namespace GameLib;

/// <summary>Where bundles are found: those that came with the game, and newer ones downloaded since.</summary>
public sealed class BundleFolders
{
    /// <summary>Whether pictures out of them are ever drawn.</summary>
    public bool AreSeen { get; init; } = true;

    /// <summary>Never written to.</summary>
    public string Installed { get; set; } = Path.Combine(AppContext.BaseDirectory, "bundles");

    /// <summary>A folder that holds nothing else. It need not exist; the program puts it among the player's own data.</summary>
    public string Downloaded { get; set; } = Path.Combine(AppContext.BaseDirectory, "downloaded");
}
