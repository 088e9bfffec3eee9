namespace GameLib;

/// <summary>Asks the game's server. There is none to ask yet: the clock is this machine's, and every question fails.</summary>
public sealed partial class ANetManager
{
    private const int noServer = -1;

    public static ANetManager Instance => World.Current.Single<ANetManager>();

    /// <summary>Every request goes to this address, followed by its own path.</summary>
    public static string REMOTE_URI
    {
        get => Instance.remoteUri;
        set => Instance.remoteUri = value;
    }

    private string remoteUri = GameConfiguration.LOCAL_REMOTE_GATE_URI;

    public PlayerSession playerSession { get; } = new();

    /// <summary>Whether the player has signed in.</summary>
    public bool isOnline => playerSession.token.Length > 0;

    /// <summary>The server's clock in whole seconds since 1970.</summary>
    public long unixTimeStamp => GameConfiguration.GetCurrTimeStamp();

    public static void Attendance(Action<int, FNetProtocol.Attendance.Ack?> callback) => callback(noServer, null);
}
