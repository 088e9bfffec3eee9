namespace GameLib.Wire;

/// <summary>The dances that every player has from the beginning.</summary>
public static class StarterDances
{
    public const int First = 34199991, Second = 34199992, Third = 34199993;
}
