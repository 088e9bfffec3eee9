namespace GameLib;

/// <summary>Films that can be watched for a reward. There are none to watch yet.</summary>
public sealed class AdsManager
{
    public static AdsManager instance => World.Current.Single<AdsManager>();

    /// <summary>When the server allows each of them again.</summary>
    public List<SAdvState> advState { get; set; } = [];

    /// <summary>Goes by the server's times from now on.</summary>
    public void Init() { }

    /// <summary>The same, after the server has found that one was watched too early.</summary>
    public void AdsTimerError() { }
}
