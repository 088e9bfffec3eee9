namespace GameLib.Wire;

/// <summary>How a boss attacks. Times are in seconds, from the first value up to just below the second.</summary>
public struct SWorldBossIngameInfo
{
    public int bossId;

    /// <summary>The time between two blows.</summary>
    public int attackTimeMin, attackTimeMax;

    /// <summary>How many impediments each blow drops.</summary>
    public int attackValueMin, attackValueMax;

    /// <summary>The time between two great blows.</summary>
    public int perforTimeMin, perforTimeMax;
}
