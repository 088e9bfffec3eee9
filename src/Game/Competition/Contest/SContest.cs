using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>
/// The fashion contests that run and those that have ended, and the player's part in them. Lists are kept for a while;
/// whatever the player does meanwhile is noted in them.
/// </summary>
public sealed class SContest
{
    public const int Style = GameConfiguration.STYLE_CONTEST_TYPE, IdealType = GameConfiguration.IDEAL_TYPE_CONTEST_TYPE;

    private const int Running = GameConfiguration.PROGRESS_CONTEST, Entered = 1, Collected = 3, Never = -1;

    private List<SContestInfo> tempProgressContest_ = [], tempEndContest_ = [];

    /// <summary>Rewards of an entry. They are the player's already, and are shown together with those of the first vote.</summary>
    private readonly List<SObtain> contestEnterObtains = [];

    /// <summary>
    /// Called when the server has refused something in a contest, or the contest is over. The contest screen sets it, and clears it when it
    /// closes.
    /// </summary>
    public Action? contestErrorCode { get; set; }

    public Action<SContestInfo>? contestParticip { get; set; }

    public Action<SContestInfo>? contestBonus { get; set; }

    public Action<SContestInfo>? contestResult { get; set; }

    public Action<SContestInfo>? contestViewRanker { get; set; }

    public Action<SContestInfo>? contestResultView { get; set; }

    public Action<List<SContestEntry>>? contestVoteHist { get; set; }

    /// <summary>Called with the motion that the player chooses for a contest.</summary>
    public Action<SAvatarMotion>? contestSelectMotion { get; set; }

    /// <summary>The shown list: 0 those that run, -1 those that have ended.</summary>
    public int contestFlag { get; private set; }

    /// <summary>The shown contests, the next to end first.</summary>
    public List<SContestInfo> contestInfos_ { get; private set; } = [];

    /// <summary>The player's votes in a contest of ideal types.</summary>
    public List<SVoteHistPlayers> voteHistPlayer_ { get; private set; } = [];

    public int contestInfoCount => contestInfos_.Count;

    public int contestVoteHistPlayersCount => voteHistPlayer_.Count;

    public int progressContestCount_ => tempProgressContest_.Count;

    public int entryContestCount_ => tempProgressContest_.Count(static contest => contest.entryState != 0);

    /// <summary>Whether a contest has ended since the running ones were listed.</summary>
    public bool HasEnded => tempProgressContest_.Exists(IsOver);

    private static long Now => ANetManager.Instance.unixTimeStamp;

    /// <summary>Which of the five poses a name stands for; the first for any other name.</summary>
    public static int GetMotionIndex(string _motion) => _motion switch
    {
        "style_pose_02" or "love_pose_02" => 1,
        "style_pose_03" or "love_pose_03" => 2,
        "style_pose_04" or "love_pose_04" => 3,
        "style_pose_05" or "love_pose_05" => 4,
        _ => 0,
    };

    public SContestInfo GetContestInfo(int _idx) => contestInfos_[_idx];

    public SVoteHistPlayers GetContestVoteHistPlayer(int _idx) => voteHistPlayer_[_idx];

    /// <summary>Shows a list. In the menu it is fetched only now and then.</summary>
    /// <param name="_flag">0 for those that run, -1 for those that have ended.</param>
    /// <param name="_callback">Runs when there is a list to show.</param>
    public void GetContestList(int _flag, Action? _callback)
    {
        contestFlag = _flag;
        var isMenu = CommonModulesInstance.instance.sceneType == ESCENE_TYPE.MAIN;
        var rests = MenuRequestController.Instance;
        if (isMenu && !HasEnded && !(_flag == Running ? rests.isContestProgress : rests.isContestEnd))
        {
            SetContestInfos(CachedOf(_flag));
            _callback?.Invoke();
            return;
        }
        RequestContestList(_flag, () =>
        {
            if (isMenu) rests.Request(_flag == Running ? ECONNET_API_TYPE.CONTEST_PROGRESS : ECONNET_API_TYPE.CONTEST_END);
            _callback?.Invoke();
        });
    }

    /// <summary>
    /// Fetches a list from the server. If a contest has ended since the last time, both lists are fetched, since it has moved from one to
    /// the other. Without an answer, the old list is shown.
    /// </summary>
    public void RequestContestList(int _flag, Action? _callback)
    {
        if (HasEnded) Renew(Show);
        else Fetch(_flag, Show);

        void Show()
        {
            SetContestInfos(CachedOf(_flag));
            _callback?.Invoke();
        }
    }

    /// <summary>Fetches both lists for the red dots. What is shown stays.</summary>
    public void Renew(Action _callback) => Fetch(Running, () => Fetch(GameConfiguration.END_CONTEST, _callback));

    public void SetContestInfos(List<SContestInfo> _contests) =>
        contestInfos_ = [.. _contests.OrderBy(static contest => contest.toTs).ThenBy(static contest => contest.aType)];

    /// <summary>Enters with an outfit.</summary>
    /// <param name="_contest">The contest.</param>
    /// <param name="_comment">The player's comment on the outfit.</param>
    /// <param name="_avatar">The outfit, with its pose.</param>
    /// <param name="_callback">Runs when the player has read that it is done.</param>
    public void ContestRegist(int _contest, string _comment, SAvatarInfo _avatar, Action _callback)
    {
        contestEnterObtains.Clear();
        if (TellIfOver(_contest)) return;
        ANetManager.ContestEnter(_contest, _comment, _avatar, (_, answer) =>
        {
            if (answer == null)
            {
                contestErrorCode?.Invoke();
                return;
            }
            Possessions.Instance.Book(answer.obtains);
            contestEnterObtains.AddRange(answer.obtains);
            if (tempProgressContest_.Find(contest => contest.aNum == _contest) is { } entered)
            {
                entered.entryState = Entered;
                entered.bonusVoteTs = entered.frTs;
                entered.player = new SContestEntry { aId = entered.aId, sn = PlayerInfo.Instance.playerSN, avatar = _avatar, comments = _comment };
            }
            CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_CONTEST_PARTICIPATION_COMPLETE"), _callback);
        });
    }

    /// <summary>Fetches the entries that the player votes on; null when the server doesn't tell.</summary>
    public void GetContestPlayer(int _contest, Action<List<SContestRound>?> _callback)
    {
        if (!TellIfOver(_contest)) ANetManager.GetContestPlayers(_contest, (_, answer) => _callback(answer?.entrant));
    }

    public void GetContestRanker(int _contest, Action<List<SContestEntry>> _callback) =>
        ANetManager.GetContestRanker(_contest, [], Succeed<FNetProtocol.ContestRanker.Ack>(answer => _callback(answer.entrant)));

    /// <summary>Sends the player's verdicts, and shows what they and the entry have brought.</summary>
    public void SetVoteComplte(int _contest, List<SContestRoundVote> _votes, Action _callback)
    {
        if (TellIfOver(_contest)) return;
        ANetManager.ContestVote(_contest, _votes, Succeed<FNetProtocol.ContestVote.Ack>(answer =>
        {
            SetBonusVoteRefresh(_contest);
            Possessions.Instance.Book(answer.obtains);
            contestEnterObtains.AddRange(answer.obtains);
            ShowEnterObtains(_callback);
        }));
    }

    /// <summary>Shows the rewards that the player hasn't seen yet. Without any the callback runs at once.</summary>
    public void ShowEnterObtains(Action? _callback = null)
    {
        var won = contestEnterObtains.ToList();
        contestEnterObtains.Clear();
        RewardShow.Show(new Receipt(won), _callback);
    }

    public void GetContestReward(int _contest, Action<List<SObtain>> _callback) =>
        ANetManager.GetContestReward(_contest, Succeed<FNetProtocol.ContestReward.Ack>(answer =>
        {
            if (tempEndContest_.Find(contest => contest.aNum == _contest) is { } ended) ended.entryState = Collected;
            Possessions.Instance.Book(answer.obtains);
            _callback(answer.obtains);
        }));

    public void GetContestHist(int _contest, Action _callback) => ANetManager.GetVoteHistPlayer(_contest, Succeed<FNetProtocol.ContestHistroy.Ack>(answer =>
    {
        voteHistPlayer_ = [.. answer.hist.OrderBy(static vote => vote.vOrder)];
        _callback();
    }));

    /// <summary>The player has voted: the next vote opens in two days.</summary>
    public void SetBonusVoteRefresh(int _contest)
    {
        if (tempProgressContest_.Find(contest => contest.aNum == _contest) is { } voted) voted.bonusVoteTs = Now + FNetProtocol.ContestVote.RestSeconds;
    }

    public bool TryContestRedDot() =>
        tempProgressContest_.Exists(static contest => contest.bonusVoteTs > 0 && contest.bonusVoteTs < Now) || IsEndContestRewardPossible();

    /// <summary>Whether the reward of an ended contest waits.</summary>
    public bool IsEndContestRewardPossible() => tempEndContest_.Exists(static contest => contest.entryState == Entered);

    /// <summary>Whether a vote would bring a bonus.</summary>
    public bool IsBonusVotePossible() => tempProgressContest_.Exists(static contest => contest.bonusVoteTs != Never && contest.bonusVoteTs < Now);

    private static bool IsOver(SContestInfo contest) => contest.toTs <= Now;

    /// <summary>Whether a shown contest has ended meanwhile. The player is told so, and led back to a new list.</summary>
    public bool TellIfOver(int number)
    {
        if (!contestInfos_.Exists(contest => contest.aNum == number && IsOver(contest))) return false;
        CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetUILanguage("contest_over"), contestErrorCode);
        return true;
    }

    private void Fetch(int flag, Action then) => ANetManager.GetContestList(flag, (_, answer) =>
    {
        if (answer != null && flag == Running) tempProgressContest_ = answer.contestList;
        else if (answer != null) tempEndContest_ = answer.contestList;
        then();
    });

    private List<SContestInfo> CachedOf(int flag) => flag == Running ? tempProgressContest_ : tempEndContest_;

    private Action<int, TAck?> Succeed<TAck>(Action<TAck> then) where TAck : FAck => (_, answer) =>
    {
        if (answer != null) then(answer);
        else contestErrorCode?.Invoke();
    };
}
