namespace GameLib.Wire;

/// <summary>The tailor's rooms are numbered from 1.</summary>
public static class TailorRoom
{
    /// <summary>The room that only VIPs have.</summary>
    public const int Noble = 100;

    /// <summary>What a room is doing.</summary>
    public const int Empty = 0, Busy = 1, Done = 2;
}
