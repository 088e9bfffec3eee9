namespace GameLib;

/// <summary>What the servers told this client about itself.</summary>
public sealed class PlayerSession
{
    /// <summary>Names the player to the server; empty without one.</summary>
    public string token { get; set; } = "";

    /// <summary>Where bundles are downloaded from, without a slash at the end.</summary>
    public string assetUrl { get; set; } = "";
}
