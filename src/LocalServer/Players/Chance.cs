namespace GameLib.LocalServer;

/// <summary>
/// Random draws from a fixed number, so that each look gives the same result. <see cref="Random"/> would give similar draws for numbers
/// that follow each other.
/// </summary>
internal static class Chance
{
    public static Random Of(long number) => new((int)Mix((ulong)number));

    /// <summary>Hashes a number, so that similar ones give very different results.</summary>
    public static ulong Mix(ulong number)
    {
        number = (number ^ (number >> 30)) * 0xBF58476D1CE4E5B9;
        number = (number ^ (number >> 27)) * 0x94D049BB133111EB;
        return number ^ (number >> 31);
    }
}
