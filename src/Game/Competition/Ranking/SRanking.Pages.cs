using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The lists, a page at a time. What was fetched stays for a while, so that tabs open at once.</summary>
public partial class SRanking
{
    /// <summary>How many players the list of all players shows at most.</summary>
    private const int allRankerLimitCount_ = 100;

    /// <summary>The list around the player loads no more pages, neither above nor below, once it has this many players who rank below the player.</summary>
    private const int myRankerLimitCount_ = 30;

    /// <summary>How many players a whole page has. A shorter page is the last one.</summary>
    private const int WholePage = 20;

    private readonly Dictionary<ERankingSynthesis, Rows> rankerInfoDic_ = [];
    private bool isPaging;

    /// <summary>The rows of the chosen list, best first.</summary>
    public List<SRanker> viewRanker_ { get; private set; } = [];

    public int viewRankerCount => viewRanker_.Count;

    public static (string period, string type, int friendOnly) GetRankingRequestInfo(ERankingSynthesis _state) =>
        (IsWeek(_state) ? GameConfiguration.RANKING_PERIOD_WEEK : GameConfiguration.RANKING_PERIOD_SEASON, TypeOf(_state) switch
        {
            ERankingType.Fp => GameConfiguration.RANKING_TYPE_FASHION_POINT,
            ERankingType.Bp => GameConfiguration.RANKING_TYPE_BATTLE_POINT,
            _ => GameConfiguration.RANKING_TYPE_EXP,
        }, IsFriendRankingType(_state) ? 1 : 0);

    public static bool IsFriendRankingType(ERankingSynthesis _state) => _state is >= ERankingSynthesis.Friend_Season_Exp and <= ERankingSynthesis.Friend_Week_Bp;

    public SRanker GetViewRanker(int _idx) => viewRanker_[_idx];

    public SRanker GetViewRanker(long _sn) => viewRanker_.Find(row => row.sn == _sn);

    public int FindMyInfoIndex() => viewRanker_.FindIndex(static row => PlayerInfo.Instance.IsMe(row.sn));

    public bool IsSelectItem(int _idx) => _idx == currSelectItemIndex;

    /// <summary>Makes the chosen list the shown one.</summary>
    public void SetRanker(Action? _callback)
    {
        var state = GetCurrRankingState();
        if (rankerInfoDic_.TryGetValue(state, out var held) && !isRequestTimePasses(held.RequestTime, held.Changes))
        {
            viewRanker_ = held.Rankers;
            _callback?.Invoke();
        }
        else
        {
            GetRanker(state, _callback);
        }
    }

    /// <summary>Marks all lists as out of date, since a new day may bring a new week or season.</summary>
    public void Age()
    {
        topRankerRequestTime_ = 0;
        foreach (var state in rankerInfoDic_.Keys.ToArray()) rankerInfoDic_[state] = rankerInfoDic_[state] with { RequestTime = 0 };
    }

    /// <summary>Fetches the first page of a list.</summary>
    public void GetRanker(ERankingSynthesis _state, Action? _callback)
    {
        if (!TryGetRequestOffset(_state, out var offset))
        {
            viewRanker_ = [];
            _callback?.Invoke();
            return;
        }
        var changes = RecordBook.Instance.Number;
        Fetch(_state, offset, rows =>
        {
            if (rows != null) rankerInfoDic_[_state] = new Rows(rows, Now, changes);
            // The player may look at another list by now.
            if (_state != GetCurrRankingState()) return;
            viewRanker_ = rankerInfoDic_.GetValueOrDefault(_state)?.Rankers ?? [];
            _callback?.Invoke();
        });
    }

    /// <summary>Finds the rank with which a list begins: a list around the player begins some places above theirs. False for players without a place.</summary>
    public bool TryGetRequestOffset(ERankingSynthesis _state, out int _offset)
    {
        const int above = 9;
        _offset = 1;
        if (!IsMine(_state)) return true;
        var rank = MyPlaceIn(_state);
        _offset = (int)Math.Max(rank - above, 1);
        return rank > 0;
    }

    /// <summary>Adds the page above. The callback gets whether there may be more.</summary>
    public void GetPreviousRanker(ERankingSynthesis _state, Action<bool> _callback)
    {
        var held = rankerInfoDic_[_state];
        var offset = (int)Math.Max(held.First - WholePage, 1);
        GetPage(_state, offset, _callback, (rows, page) =>
        {
            var count = rows.Count;
            List<SRanker> merged = [.. page.Concat(rows).DistinctBy(static row => row.rank)];
            // The mark stays with its player.
            if (_state == GetCurrRankingState()) currSelectItemIndex += merged.Count - count;
            return merged;
        });
    }

    /// <summary>Adds the page below. The callback gets whether there may be more.</summary>
    public void GetNextRanker(ERankingSynthesis _state, Action<bool> _callback) =>
        GetPage(_state, (int)rankerInfoDic_[_state].Last + 1, _callback, static (rows, page) => [.. rows, .. page]);

    public bool IsRankerNextRequest(ERankingSynthesis _state) => !isPaging && rankerInfoDic_.TryGetValue(_state, out var held)
        && (IsMine(_state) ? CountBelowMe(_state, held) < myRankerLimitCount_ : !IsFriendRankingType(_state) && held.Rankers.Count < allRankerLimitCount_);

    public bool IsRankerPreviousRequest(ERankingSynthesis _state) => !isPaging && IsMine(_state) && rankerInfoDic_.TryGetValue(_state, out var held)
        && CountBelowMe(_state, held) < myRankerLimitCount_ && held.First != 1;

    private static bool IsWeek(ERankingSynthesis state) => state is (>= ERankingSynthesis.All_Week_Exp and <= ERankingSynthesis.All_Week_Bp)
        or (>= ERankingSynthesis.Friend_Week_Exp and <= ERankingSynthesis.Friend_Week_Bp) or >= ERankingSynthesis.My_Week_Exp;

    private static ERankingType TypeOf(ERankingSynthesis state) => (ERankingType)((int)state % 3);

    private static bool IsMine(ERankingSynthesis state) => state >= ERankingSynthesis.My_Season_Exp;

    private static void Fetch(ERankingSynthesis state, int offset, Action<List<SRanker>?> callback)
    {
        var (period, type, friendOnly) = GetRankingRequestInfo(state);
        ANetManager.GetRankerList(period, type, offset, friendOnly, (_, page) =>
        {
            if (page == null)
            {
                callback(null);
                return;
            }
            List<SRanker> rows = [.. page.Where(static row => row.rank != 0).OrderBy(static row => row.rank)];
            OtherInfo.instance.RequestPreloadOtherInfos([.. rows.Select(static row => row.sn)], false, () => callback(rows));
        });
    }

    private void GetPage(ERankingSynthesis state, int offset, Action<bool> callback, Func<List<SRanker>, List<SRanker>, List<SRanker>> merge)
    {
        isPaging = true;
        Fetch(state, offset, page =>
        {
            isPaging = false;
            if (page != null && rankerInfoDic_.TryGetValue(state, out var held)) rankerInfoDic_[state] = new Rows(merge(held.Rankers, page), Now, held.Changes);
            if (state != GetCurrRankingState()) return;
            viewRanker_ = rankerInfoDic_.GetValueOrDefault(state)?.Rankers ?? [];
            callback(page?.Count >= WholePage);
        });
    }

    private long MyPlaceIn(ERankingSynthesis state) => MyRankOf(IsWeek(state) ? ERankingPeriod.Week : ERankingPeriod.Season, TypeOf(state)).rank;

    private int CountBelowMe(ERankingSynthesis state, Rows held) => held.Rankers.Count(row => row.rank > MyPlaceIn(state));

    private sealed record Rows(List<SRanker> Rankers, long RequestTime, long Changes)
    {
        public long First => Rankers.Count == 0 ? 0 : Rankers[0].rank;

        public long Last => Rankers.Count == 0 ? 0 : Rankers[^1].rank;
    }
}
