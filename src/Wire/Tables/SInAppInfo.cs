namespace GameLib.Wire;

/// <summary>One package of the shop.</summary>
public struct SInAppInfo
{
    public int packageId;

    /// <summary>The last day of sale, as yyyy-MM-dd.</summary>
    public string toDt { readonly get => field ?? ""; set; }

    /// <summary>The server's code of the currency; 0 when it costs none of the game's own.</summary>
    public int priceType;

    public int priceValue;
    public int rubyReal, rubyBonus;

    /// <summary>One more reward: a server code and a value, joined by a colon.</summary>
    public string immediatelyReward { readonly get => field ?? ""; set; }

    /// <summary>The kind, see <see cref="PackageKind"/>.</summary>
    public int cond1;

    /// <summary>The kind's number: a limit, days, or the package before this one in its chain.</summary>
    public int cond2;

    /// <summary>1 for a highlighted package.</summary>
    public int dpType;
}
