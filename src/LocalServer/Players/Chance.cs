namespace GameLib.LocalServer;

/// <summary>Luck that follows from a number, so that every look finds the same. Numbers that follow each other would give <see cref="Random"/> related draws.</summary>
internal static class Chance
{
    public static Random Of(long number) => new((int)Mix((ulong)number));

    /// <summary>Spreads numbers that have much in common over all that there are.</summary>
    public static ulong Mix(ulong number)
    {
        number = (number ^ (number >> 30)) * 0xBF58476D1CE4E5B9;
        number = (number ^ (number >> 27)) * 0x94D049BB133111EB;
        return number ^ (number >> 31);
    }
}
