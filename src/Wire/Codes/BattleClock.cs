namespace GameLib.Wire;

/// <summary>The times of a battle royal that client and server must agree on, in seconds.</summary>
public static class BattleClock
{
    /// <summary>From the beginning of the film to the first move.</summary>
    public const int IntroSeconds = 12;

    /// <summary>Seconds that the server adds to everybody's survival time, and the result takes off again.</summary>
    public const int CountedIntro = 25;
}
