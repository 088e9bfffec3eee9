namespace GameLib.Wire;

/// <summary>How a boss attacks. Times are in seconds, from the first value up to just below the second.</summary>
public struct SWorldBossIngameInfo
{
    public int bossId;

    /// <summary>Between two blows, and how many impediments each drops.</summary>
    public int attackTimeMin, attackTimeMax, attackValueMin, attackValueMax;

    /// <summary>Between two great blows.</summary>
    public int perforTimeMin, perforTimeMax;
}
