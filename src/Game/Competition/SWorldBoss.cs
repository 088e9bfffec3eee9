namespace GameLib;

/// <summary>The boss that all players fight.</summary>
public sealed class SWorldBoss
{
    /// <summary>The boss of the moment.</summary>
    public int currBossID { get; set; }
}
