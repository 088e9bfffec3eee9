namespace GameLib.Live;

public enum LiveState
{
    None,
    Connecting,

    /// <summary>The player is in, others are still to come.</summary>
    Gathering,
    Playing,

    /// <summary>The connection ended as it should, or the player left.</summary>
    Over,

    /// <summary>The connection broke.</summary>
    Lost,
}
