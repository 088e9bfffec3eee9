namespace GameLib.Wire;

/// <summary>The numbers of the tailor's rooms, which begin with 1, and their states.</summary>
public static class TailorRoom
{
    /// <summary>The room that only VIPs have.</summary>
    public const int Noble = 100;

    /// <summary>A room's state.</summary>
    public const int Empty = 0, Busy = 1, Done = 2;
}
