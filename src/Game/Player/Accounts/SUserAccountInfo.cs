namespace GameLib;

/// <summary>What the account tells about itself.</summary>
public struct SUserAccountInfo
{
    /// <summary>Names the player to the web pages.</summary>
    public string morvekMpId { readonly get => field ?? ""; set; }

    /// <summary>A secret: it stays in memory and out of every log.</summary>
    public string morvekMpToken { readonly get => field ?? ""; set; }

    public bool isLinkedGoogle { get; set; }

    public bool isLinkedGameCenter { get; set; }
}
