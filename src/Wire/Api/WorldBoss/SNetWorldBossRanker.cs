namespace GameLib.Wire;

/// <summary>One of the best against a boss.</summary>
public sealed record SNetWorldBossRanker
{
    public long sn;
    public string nick = "";
    public int score;
}
