namespace GameLib.Wire;

/// <summary>The player's record of a chapter. All zero stands for none.</summary>
public struct SChapters
{
    public int chapter;

    /// <summary>The stars that the player holds.</summary>
    public int sumStar;

    /// <summary>The stars that there are.</summary>
    public int maxStar;

    /// <summary>0 not yet to be had, 1 waiting, 2 received.</summary>
    public int starReward;

    public List<SPuzzleStage>? stages;
}
