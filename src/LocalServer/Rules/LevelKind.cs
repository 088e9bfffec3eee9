namespace GameLib.LocalServer;

/// <summary>The facts about a level that servers need.</summary>
internal struct LevelKind
{
    /// <summary>1 for a level against the clock.</summary>
    public int gameMode;

    /// <summary>How many moves the level gives, or seconds if it is played against the clock.</summary>
    public int moves;

    /// <summary>1 for a battle against an opponent.</summary>
    public int missionType;

    /// <summary>The group of blocks that must go.</summary>
    public int missionBlockRmvGrp;
}
