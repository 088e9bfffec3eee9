namespace GameLib.Wire;

/// <summary>A prize won from a character by clearing a stage.</summary>
public struct SQuestBooty
{
    public int bootyID;
    public int bootyStage;
    public int npcIdx;

    /// <summary>The part for male and for female players.</summary>
    public int mReward, fReward;
}
