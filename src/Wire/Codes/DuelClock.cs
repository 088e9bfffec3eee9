namespace GameLib.Wire;

/// <summary>The times of a duel that client and server must agree on, in seconds from the moment when both boards are loaded.</summary>
public static class DuelClock
{
    /// <summary>How long the loading scene stays before the intro.</summary>
    public const int LoadingSeconds = 3;

    public const int UntilPlay = LoadingSeconds + 17;
}
