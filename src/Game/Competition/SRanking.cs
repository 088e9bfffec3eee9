namespace GameLib;

/// <summary>The best players, and the player's own places.</summary>
public sealed class SRanking
{
    public STopRankerSN topRanker { get; private set; }

    public SMyRankSet myRank { get; private set; }

    /// <summary>Whether a reward for the last places waits.</summary>
    public bool isRankingReward { get; set; }

    /// <summary>When the week and the season end.</summary>
    public long weekEndTs { get; private set; }

    public long seasonEndTs { get; private set; }

    public void InitRanker(Action? _callback) => ANetManager.GetTopRanker((_, answer) =>
    {
        if (answer == null) return;
        (topRanker, myRank, weekEndTs, seasonEndTs) = (answer.topRanker, answer.myRank, answer.wTs, answer.sTs);
        _callback?.Invoke();
    });
}
