namespace GameLib.Net;

/// <summary>The server that runs inside the game, as far as requests to it can fail for reasons on this machine.</summary>
public sealed class OwnServer
{
    /// <summary>Its address, without a slash at the end; empty where another server is played on.</summary>
    public string Address { get; set; } = "";

    /// <summary>Whether it is only slow when it doesn't answer. It is never far away, but the machine may have much to do.</summary>
    public bool IsBusy => ANetManager.Instance.gateway == Address && Trouble() == null;

    /// <summary>Tells the player why it fails; null while it works, or where another server is played on.</summary>
    public Func<string?> Trouble { get; set; } = static () => null;

    /// <summary>Starts it again if it has ended.</summary>
    public Action Restart { get; set; } = static () => { };
}
