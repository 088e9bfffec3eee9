namespace GameLib.Plaza;

/// <summary>Keeps the nameplates of people on the street apart.</summary>
public static class PlateRow
{
    private const float Gap = 6;

    /// <summary>Moves plates only as far as it takes for each to hang whole in the window, and none over another.</summary>
    /// <param name="middles">Where the dancers are, from left to right. Receives the middles of their plates.</param>
    /// <param name="widths">The widths of the plates.</param>
    /// <param name="edge">From the window's middle to its edges.</param>
    public static void Arrange(Span<float> middles, ReadOnlySpan<float> widths, float edge)
    {
        var free = -edge + Gap;
        for (var i = 0; i < middles.Length; i++)
        {
            middles[i] = MathF.Max(middles[i], free + widths[i] / 2);
            free = middles[i] + widths[i] / 2 + Gap;
        }
        free = edge - Gap;
        for (var i = middles.Length - 1; i >= 0; i--)
        {
            middles[i] = MathF.Min(middles[i], free - widths[i] / 2);
            free = middles[i] - widths[i] / 2 - Gap;
        }
    }
}
