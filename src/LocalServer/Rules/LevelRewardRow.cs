namespace GameLib.LocalServer;

/// <summary>What every so manieth player level gives.</summary>
internal struct LevelRewardRow
{
    public int every, type, value;
}
