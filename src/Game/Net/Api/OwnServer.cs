namespace GameLib.Net;

/// <summary>The server that runs inside the game. Tells whether requests to it fail for reasons on this machine, and what helps.</summary>
public sealed class OwnServer
{
    /// <summary>How long a busy machine may keep the server from answering. After that, something else must be wrong.</summary>
    public const double TimeoutSeconds = 60;

    /// <summary>The key of the text for a player whose game can't reach its own server.</summary>
    public const string Unreachable = "INTERNAL_OWN_SERVER_UNREACHABLE";

    /// <summary>The server's address, without a slash at the end; empty while the game plays on another server.</summary>
    public string Address { get; set; } = "";

    /// <summary>Whether the game plays on its own server. That one has the same files as the game, so it can't replace damaged ones.</summary>
    public bool IsPlayedOn => Address.Length > 0 && ANetManager.Instance.gateway == Address;

    /// <summary>Whether the server is only slow when it doesn't answer. It is on this machine, which may have much to do.</summary>
    public bool IsBusy => ANetManager.Instance.gateway == Address && Trouble() == null;

    /// <summary>Returns why the server fails, as a text for the player; null while it works, or while the game plays on another one.</summary>
    public Func<string?> Trouble { get; set; } = static () => null;

    /// <summary>
    /// Returns the account of a kind that was used last, by the kind's code; null when there is none. It brings back players whose own file
    /// was lost.
    /// </summary>
    public Func<int, string?> FindAccount { get; set; } = static _ => null;

    /// <summary>Starts it again if it has ended.</summary>
    public Action Restart { get; set; } = static () => { };
}
