namespace GameLib.Player;

/// <summary>The account's own data.</summary>
public struct SUserAccountInfo
{
    /// <summary>Identifies the player on the web pages.</summary>
    public string morvekMpId { readonly get => field ?? ""; set; }

    /// <summary>A secret: it is never stored or logged.</summary>
    public string morvekMpToken { readonly get => field ?? ""; set; }

    public bool isLinkedGoogle { get; set; }

    public bool isLinkedGameCenter { get; set; }
}
