namespace GameLib.LocalServer;

/// <summary>A reward for every player level that is a multiple of a number.</summary>
internal struct LevelRewardRow
{
    public int every, type, value;
}
