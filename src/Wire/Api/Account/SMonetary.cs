namespace GameLib;

/// <summary>What a player can spend. Negative hearts are unlimited ones.</summary>
public sealed record SMonetary
{
    /// <summary>Hearts.</summary>
    public int h;

    /// <summary>Seconds to the next heart, -1 when there are enough.</summary>
    public int hRemain;

    /// <summary>Hearts come back by themselves up to so many.</summary>
    public int hMax;

    /// <summary>Rubies.</summary>
    public int t;

    /// <summary>Den.</summary>
    public int d;

    /// <summary>Support packs.</summary>
    public int sp;

    /// <summary>Style and event packs.</summary>
    public int fs;

    /// <summary>How many of each board item, by <see cref="EPuzzleItemType"/>.</summary>
    public List<int> gItems = [0, 0, 0];

    /// <summary>The currency of the ranking shop.</summary>
    public int rsc;

    /// <summary>Vouchers for a part.</summary>
    public int voucher;

    /// <summary>Mileage of packs.</summary>
    public int mileage;
}
