namespace GameLib.Wire;

/// <summary>An event stage and the player's record of it.</summary>
public sealed record SEventStage
{
    public int evNo;
    public int score;

    /// <summary>1 once the player has received the reward that is given only once.</summary>
    public int oneTimeObtain;

    /// <summary>When it closes.</summary>
    public long toTs;

    public List<SPuzzleRank> ranks = [];
}
