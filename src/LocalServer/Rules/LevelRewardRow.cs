namespace GameLib.LocalServer;

/// <summary>A reward for every player level that is a multiple of a number, from one on.</summary>
internal struct LevelRewardRow
{
    public int first, every, type, value;
}
