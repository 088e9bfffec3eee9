namespace GameLib.Wire;

/// <summary>The price of clothes. Client and server reckon in single precision, step by step, so that they come to the same price.</summary>
public static class ClothPrice
{
    /// <param name="basis">For seven days.</param>
    /// <param name="term">For good, for some days, or the blueprint alone.</param>
    /// <param name="sale">In percent.</param>
    public static int Of(int basis, EPresentType term, int sale)
    {
        var price = term switch
        {
            EPresentType.PARTS => MathF.Ceiling(6f * basis),
            EPresentType.BLUE_PRINT => MathF.Ceiling(2.5f * basis),
            EPresentType.PARTS_30DAY => MathF.Ceiling(2f * basis),
            _ => basis,
        };
        var share = sale * -0.01f;
        share += 1;
        return (int)MathF.Ceiling(share * price);
    }
}
