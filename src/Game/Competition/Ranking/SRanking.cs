using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>
/// The three rankings of a season and of a week: what the player looks at, the player's own places, and who stands first.
/// The pages of the lists are in SRanking.Pages.
/// </summary>
public sealed partial class SRanking
{
    public enum ERankingPeriod
    {
        Season,
        Week,
    }

    public enum ERankingType
    {
        Exp,
        Fp,
        Bp,
    }

    public enum ERankingTabType
    {
        All,
        Friend,
        My,
    }

    /// <summary>
    /// The ranking lists and their rewards. Days have only rewards. The order has to stay, because period and kind of ranking are calculated
    /// from it.
    /// </summary>
    public enum ERankingSynthesis
    {
        All_Season_Exp,
        All_Season_Fp,
        All_Season_Bp,
        All_Week_Exp,
        All_Week_Fp,
        All_Week_Bp,
        All_Day_Exp,
        All_Day_Fp,
        All_Day_Bp,
        Friend_Season_Exp,
        Friend_Season_Fp,
        Friend_Season_Bp,
        Friend_Week_Exp,
        Friend_Week_Fp,
        Friend_Week_Bp,
        My_Season_Exp,
        My_Season_Fp,
        My_Season_Bp,
        My_Week_Exp,
        My_Week_Fp,
        My_Week_Bp,
    }

    public readonly record struct SRankRewardItem(ERankingSynthesis type, SRankReward reward);

    /// <summary>How long a page and the best players stay true, in seconds, unless the player earns something meanwhile.</summary>
    private const int requestLimitTime_ = 180;

    private long topRankerRequestTime_, topRankerChanges_;
    private TimeSpan weekRemain, seasonRemain;

    public ERankingPeriod rankingPeriod { get; set; }

    public ERankingType rankingType { get; set; }

    public ERankingTabType rankingTabType { get; set; }

    /// <summary>The ranking that the window with the player's places shows.</summary>
    public ERankingType rankingInfoTabType { get; set; }

    public SMyRankSet myRank { get; private set; }

    public STopRankerSN topRanker { get; private set; }

    /// <summary>The marked row.</summary>
    public int currSelectItemIndex { get; set; }

    /// <summary>Called when a row is touched, with its index and the player in it.</summary>
    public Action<int, long>? rankingSelect { get; set; }

    /// <summary>Whether a reward for the last places waits.</summary>
    public bool isRankingReward { get; set; }

    /// <summary>The rewards of the last claim.</summary>
    public List<SRankRewardItem> rankReward { get; private set; } = [];

    private static long Now => ANetManager.Instance.unixTimeStamp;

    /// <summary>Fetches the player's places and the best players. Without an answer the old ones stay.</summary>
    public void InitRanker(Action? _callback)
    {
        var changes = RecordBook.Instance.Number;
        ANetManager.GetTopRanker((_, answer) =>
        {
            if (answer != null)
            {
                (topRanker, myRank) = (answer.topRanker, answer.myRank);
                (weekRemain, seasonRemain) = (TimeLeft.Until(answer.wTs), TimeLeft.Until(answer.sTs));
                (topRankerRequestTime_, topRankerChanges_) = (Now, changes);
            }
            _callback?.Invoke();
        });
    }

    /// <summary>Fetches the player's places and the best players if they may have changed, and loads what the best players look like.</summary>
    public void SetTopRanker(Action? _callback)
    {
        if (!isRequestTimePasses(topRankerRequestTime_, topRankerChanges_))
        {
            _callback?.Invoke();
            return;
        }
        InitRanker(() =>
        {
            var top = topRanker;
            OtherInfo.instance.RequestPreloadOtherInfos([top.expS, top.expW, top.fpS, top.fpW, top.bspS, top.bspW], false, _callback);
        });
    }

    /// <summary>Fetches the player's places after a duel or a battle royal, which may have changed them.</summary>
    /// <param name="_battle_point">Not used, since the server's answer tells the points.</param>
    public void RefreshBattlePoint(int _battle_point) => InitRanker(null);

    /// <summary>The callback gets the best by experience, by fashion and in battles; an empty record where nobody is known.</summary>
    public void GetTopRankerAvatarInfo(ERankingPeriod _period, Action<SAvatarInfo[]> _callback)
    {
        var top = topRanker;
        long[] first = _period == ERankingPeriod.Week ? [top.expW, top.fpW, top.bspW] : [top.expS, top.fpS, top.bspS];
        OtherInfo.instance.RequestPreloadOtherInfos([.. first], false, () =>
            _callback([.. first.Select(static sn => sn != 0 && (OtherInfo.IsPlayerSn(sn) || OtherInfo.instance.IsOtherInfoContain(sn))
                ? OtherInfo.instance.GetDirectOtherInfo(sn).avatar
                : default)]));
    }

    public ERankingSynthesis GetCurrRankingState()
    {
        var tab = rankingTabType switch
        {
            ERankingTabType.Friend => ERankingSynthesis.Friend_Season_Exp,
            ERankingTabType.My => ERankingSynthesis.My_Season_Exp,
            _ => ERankingSynthesis.All_Season_Exp,
        };
        return tab + (int)rankingPeriod * 3 + (int)rankingType;
    }

    /// <summary>The player's place in the chosen ranking, on whatever tab.</summary>
    public SMyRank GetMyRankInfo() => MyRankOf(rankingPeriod, rankingType);

    public SMyRank MyRankOf(ERankingPeriod _period, ERankingType _type) => (_period, _type) switch
    {
        (ERankingPeriod.Season, ERankingType.Exp) => myRank.expS,
        (ERankingPeriod.Season, ERankingType.Fp) => myRank.fpS,
        (ERankingPeriod.Season, ERankingType.Bp) => myRank.bspS,
        (ERankingPeriod.Week, ERankingType.Exp) => myRank.expW,
        (ERankingPeriod.Week, ERankingType.Fp) => myRank.fpW,
        (ERankingPeriod.Week, ERankingType.Bp) => myRank.bspW,
        _ => default,
    };

    public string GetWeekRemainTime() => Remain(weekRemain);

    public string GetSeasonRemainTime() => Remain(seasonRemain);

    /// <param name="_time">When something was fetched.</param>
    /// <param name="_changes">How many changes of the player's record there were then.</param>
    public bool isRequestTimePasses(long _time, long _changes) => Math.Abs(Now - _time) > requestLimitTime_ || RecordBook.Instance.Number != _changes;

    /// <summary>Claims what waits, and books it. A refusal leaves nothing to show.</summary>
    public void RankReward(Action? _callback) => ANetManager.RankReward((_, answer) =>
    {
        rankReward = answer == null ? [] : ItemsOf(answer).FindAll(static item => item.reward.rank != 0);
        Possessions.Instance.Book([.. rankReward.SelectMany(static item => item.reward.obtains)]);
        _callback?.Invoke();
    });

    private static List<SRankRewardItem> ItemsOf(FNetProtocol.RankReward.Ack answer) =>
    [
        new(ERankingSynthesis.All_Day_Exp, answer.expD), new(ERankingSynthesis.All_Week_Exp, answer.expW), new(ERankingSynthesis.All_Season_Exp, answer.expS),
        new(ERankingSynthesis.All_Day_Fp, answer.fpD), new(ERankingSynthesis.All_Week_Fp, answer.fpW), new(ERankingSynthesis.All_Season_Fp, answer.fpS),
        new(ERankingSynthesis.All_Day_Bp, answer.bspD), new(ERankingSynthesis.All_Week_Bp, answer.bspW), new(ERankingSynthesis.All_Season_Bp, answer.bspS),
    ];

    private static string Remain(TimeSpan left)
    {
        var (unit, count) = TimeLeft.Rounded(left);
        return LanguageDataTable.GetSystemLanguage($"SYS_TEXT_{unit}S_TIME").With(count);
    }
}
