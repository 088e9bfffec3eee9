namespace GameLib.Net;

/// <summary>The server that runs inside the game, as far as requests to it can fail for reasons on this machine.</summary>
public sealed class OwnServer
{
    /// <summary>A machine that has much to do keeps it from answering for so long; then something else is in the way.</summary>
    public const double TimeoutSeconds = 60;

    /// <summary>The text for a player whose game doesn't reach it.</summary>
    public const string Unreachable = "INTERNAL_OWN_SERVER_UNREACHABLE";

    /// <summary>Its address, without a slash at the end; empty where another server is played on.</summary>
    public string Address { get; set; } = "";

    /// <summary>Whether the game plays on it. It has the very files that came with the game, so it can replace none of them.</summary>
    public bool IsPlayedOn => Address.Length > 0 && ANetManager.Instance.gateway == Address;

    /// <summary>Whether it is only slow when it doesn't answer. It is never far away, but the machine may have much to do.</summary>
    public bool IsBusy => ANetManager.Instance.gateway == Address && Trouble() == null;

    /// <summary>Tells the player why it fails; null while it works, or where another server is played on.</summary>
    public Func<string?> Trouble { get; set; } = static () => null;

    /// <summary>The account of a kind, by its code, that was used last; null when there is none. It brings back players whose own file was lost.</summary>
    public Func<int, string?> FindAccount { get; set; } = static _ => null;

    /// <summary>Starts it again if it has ended.</summary>
    public Action Restart { get; set; } = static () => { };
}
