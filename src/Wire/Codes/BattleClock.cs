namespace GameLib;

/// <summary>What both ends must count alike in a battle royal, in seconds.</summary>
public static class BattleClock
{
    /// <summary>From the beginning of the film to the first move.</summary>
    public const int IntroSeconds = 12;

    /// <summary>What the server adds to everybody's time, and the result takes off again.</summary>
    public const int CountedIntro = 25;
}
