namespace GameLib.Wire;

/// <summary>A stage of the master challenge as the server keeps it.</summary>
public struct SMasterStage
{
    /// <summary>Its number in the season, from 1.</summary>
    public int mlsNo;

    /// <summary>Its level.</summary>
    public int stage;

    public int star;
    public int score;
    public EChallengeRule chMode;
}
