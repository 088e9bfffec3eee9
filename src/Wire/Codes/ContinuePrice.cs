namespace GameLib.Wire;

/// <summary>The price of going on with a lost play. Client and server come to the same one.</summary>
public static class ContinuePrice
{
    /// <param name="basis">In rubies, without a sale.</param>
    /// <param name="sale">In percent.</param>
    public static int Of(int basis, int sale) => (int)(basis * (float)(100 - sale) / 100);
}
