namespace GameLib.Net;

/// <summary>The session's data from the servers.</summary>
public sealed class SPlayerSession
{
    /// <summary>The signed-in player's number; 0 when nobody is signed in.</summary>
    public long playerSN { get; set; }

    /// <summary>Names the player to the server; empty without one. It must not show up in any log.</summary>
    public string token { get; set; } = "";

    public string chatTargetIP { get; set; } = "";

    public int chatTargetPort { get; set; }

    /// <summary>Where bundles are downloaded from, without a slash at the end.</summary>
    public string assetUrl { get; set; } = "";
}
