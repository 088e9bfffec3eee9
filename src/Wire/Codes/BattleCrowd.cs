namespace GameLib.Wire;

/// <summary>How many take part in a battle royal.</summary>
public static class BattleCrowd
{
    public const int Most = 50;

    /// <summary>With so many the countdown begins.</summary>
    public const int Enough = 10;
}
