namespace GameLib;

/// <summary>What the player owns and can spend.</summary>
public sealed class SMonetary
{
    public int den { get; set; }

    /// <summary>Rubies.</summary>
    public int aToken { get; set; }

    public int heart { get; set; }

    /// <summary>How many of each board item, by <see cref="EPuzzleItemType"/>.</summary>
    public List<int> gItems { get; set; } = [0, 0, 0];

    public void SpendItem(EPuzzleItemType item) => gItems[(int)item] = Math.Max(0, gItems[(int)item] - 1);
}
