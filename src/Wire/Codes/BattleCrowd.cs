namespace GameLib.Wire;

/// <summary>How many take part in a battle royal.</summary>
public static class BattleCrowd
{
    public const int Most = 50;

    /// <summary>How many players it takes to begin the countdown.</summary>
    public const int Enough = 10;
}
