namespace GameLib.Wire;

/// <summary>One stage of the single-player track.</summary>
public struct SPuzzleStageInfo
{
    public int stage;

    /// <summary>The scores for one, two and three stars.</summary>
    public int score_1, score_2, score_3;

    /// <summary>The story scene before the stage; 0 for none.</summary>
    public int scenarioEvent;

    public int chapter;

    /// <summary>The scenery behind the board.</summary>
    public int worldType;

    public int difficulty;

    /// <summary>The recommended performance skill.</summary>
    public int skillType;

    /// <summary>The stars of a cleared play. The first is for clearing it, at any score.</summary>
    public readonly int StarsFor(int score) => score >= score_3 ? 3 : score >= score_2 ? 2 : 1;
}
