namespace GameLib.LocalServer;

/// <summary>A reward for player levels that are multiples of a number, from one level on.</summary>
internal struct LevelRewardRow
{
    public int first, every, type, value;
}
