namespace GameLib.Wire;

/// <summary>A fashion level: the points it begins with and what it gives.</summary>
public struct SLevelFp
{
    public int level;
    public int fp;
    public int addFabric;
    public int minTime;
    public int tailorLv;
    public int rewardMale, rewardFemale;

    /// <summary>The name of its badge.</summary>
    public string mark { readonly get => field ?? ""; set; }
}
