namespace GameLib.Wire;

/// <summary>The times of a duel that client and server must agree on, in seconds from the moment when both boards are loaded.</summary>
public static class DuelClock
{
    /// <summary>The loading scene stays for so long, and the intro follows.</summary>
    public const int LoadingSeconds = 3;

    public const int UntilPlay = LoadingSeconds + 17;
}
