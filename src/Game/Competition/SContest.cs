namespace GameLib;

/// <summary>The fashion contests that run, and those that have ended.</summary>
public sealed class SContest
{
    private const int Running = 0, Entered = 1, Never = -1;

    private static long Now => ANetManager.Instance.unixTimeStamp;

    public List<SContestInfo> contestList { get; private set; } = [];

    /// <summary>Gets the motion that the player chooses for a contest.</summary>
    public Action<SAvatarMotion>? contestSelectMotion { get; set; }

    public List<SContestInfo> endedContestList { get; private set; } = [];

    /// <summary>In how many of the running ones the player takes part.</summary>
    public int myCnt { get; private set; }

    /// <param name="_flag">0 for those that run, -1 for those that have ended.</param>
    /// <param name="_callback">Runs with an answer.</param>
    public void GetContestList(int _flag, Action? _callback) => ANetManager.GetContestList(_flag, (_, answer) =>
    {
        if (answer == null) return;
        if (_flag == Running) (contestList, myCnt) = (answer.contestList, answer.myCnt);
        else endedContestList = answer.contestList;
        _callback?.Invoke();
    });

    /// <summary>Whether the reward of an ended contest waits.</summary>
    public bool IsEndContestRewardPossible() => endedContestList.Exists(static contest => contest.entryState == Entered);

    /// <summary>Whether a vote would bring a bonus.</summary>
    public bool IsBonusVotePossible() => contestList.Exists(static contest => contest.bonusVoteTs != Never && contest.bonusVoteTs < Now);
}
