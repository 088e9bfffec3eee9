namespace GameLib.Wire;

/// <summary>The reward of a band of ranks.</summary>
public struct SRankRewardInfo
{
    /// <summary>A day, a week or a season: d, w or s.</summary>
    public string period { readonly get => field ?? ""; set; }

    public long fr, to;

    /// <summary>Ruby.</summary>
    public int aToken;

    public int den;

    /// <summary>Rankoin.</summary>
    public int rsc;
}
