/*
 * Shows the player's season and week places for one ranking above three tables of rewards. The
 * chosen ranking is kept in rankingInfoTabType on the shared SRanking, not in the dialog, because
 * the rows read it too when they look up the player's place. Set and the tab handler both write it
 * first and then call UpdateUI, which redraws the places, sets the row counts and scrolls each
 * table to the player's band. Build makes the controls that UpdateUI writes to.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The player's own places in a ranking, and what each band of places pays by day, season and week.</summary>
public sealed class RankingInfo : Dialog
{
    private const float ColumnWidth = 352, Gap = 16;

    /// <summary>
    /// Turns a tab's index into a ranking and back, so the tabs must be added in this same order.
    /// It differs from the order in RankingHome, where Fp comes before Bp.
    /// </summary>
    private static readonly SRanking.ERankingType[] order = [SRanking.ERankingType.Exp, SRanking.ERankingType.Bp, SRanking.ERankingType.Fp];

    private TabBar tabs = null!;
    private Label txtSeasonTitle = null!, txtSeasonRank = null!, txtSeasonScore = null!, txtWeekTitle = null!, txtWeekRank = null!, txtWeekScore = null!;
    private ListView<ItemRankDailyReward> dailyRewardScroll = null!;
    private ListView<ItemRankSeasonReward> seasonRewardScroll = null!;
    private ListView<ItemRankWeekReward> weekRewardScroll = null!;

    private static SRanking Ranking => ContentInfo.Instance.ranking;

    public void Set()
    {
        // The dialog starts on the ranking being viewed. Later tab changes write
        // rankingInfoTabType and leave rankingType as it is.
        Ranking.rankingInfoTabType = Ranking.rankingType;
        Open();
        UpdateUI();
    }

    public void UpdateUI()
    {
        var type = Ranking.rankingInfoTabType;
        tabs.Selected = Array.IndexOf(order, type);
        var (season, week) = (Ranking.MyRankOf(SRanking.ERankingPeriod.Season, type), Ranking.MyRankOf(SRanking.ERankingPeriod.Week, type));
        var star = type switch
        {
            SRanking.ERankingType.Fp => "FASHION_STAR",
            SRanking.ERankingType.Bp => "BATTLE_STAR",
            _ => "LEVEL_STAR",
        };
        Show(season, txtSeasonTitle, "SYS_TEXT_SEASON_" + star, txtSeasonRank, txtSeasonScore);
        Show(week, txtWeekTitle, "SYS_TEXT_WEEK_" + star, txtWeekRank, txtWeekScore);
        // The day's rewards go by the season place, so this takes season.rank, as
        // ItemRankDailyReward does when it marks the player's band.
        Fill(dailyRewardScroll, RankRewardDataTable.dayRewardCount, season.rank);
        Fill(seasonRewardScroll, RankRewardDataTable.seasonRewardCount, season.rank);
        Fill(weekRewardScroll, RankRewardDataTable.weekRewardCount, week.rank);
    }

    /// <summary>How far a place has moved since yesterday, as text with colour tags.</summary>
    public static string SetRankFluctuations(long _rank, long _yesterday) => _yesterday == 0 || _yesterday == _rank ? " (-)"
        : _yesterday < _rank ? " (<color='#FF7A8E'>▼</color> {0:#,###})".With(_rank - _yesterday)
        : " (<color='#7FB8FF'>▲</color> {0:#,###})".With(_yesterday - _rank);

    protected override void Build()
    {
        // Low enough that the balances and the help button don't cover the window's cross.
        var content = AddFrame("ranking_rewards", 3 * ColumnWidth + 2 * Gap + 72, 600).At(0, -38).OnClose(Close).Content;
        tabs = content.AddTabs(tab =>
        {
            // Has to be set before UpdateUI, which reads the type from here to choose the places
            // and the tab.
            Ranking.rankingInfoTabType = order[tab];
            UpdateUI();
        }).At(Anchor.Top, 0, 0).Size(760, 54);
        foreach (var type in order) tabs.Tab(RankingLook.TitleOf(type), RankingLook.SignOf(type));
        (txtSeasonTitle, txtSeasonRank, txtSeasonScore) = AddPlace(-1);
        (txtWeekTitle, txtWeekRank, txtWeekScore) = AddPlace(1);
        dailyRewardScroll = AddTable(-1, "SYS_TEXT_RANK_DAY_REWARD", static () => new ItemRankDailyReward());
        seasonRewardScroll = AddTable(0, "SYS_TEXT_RANK_SEASON_REWARD", static () => new ItemRankSeasonReward());
        weekRewardScroll = AddTable(1, "SYS_TEXT_RANK_WEEK_REWARD", static () => new ItemRankWeekReward());

        (Label, Label, Label) AddPlace(int side)
        {
            // With side at -1 or 1 the centres lie 552 apart, which leaves 24 between two boxes of
            // 528.
            var box = content.AddWell().At(Anchor.Top, side * 276, -64).Size(528, 74);
            var title = box.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Left).At(Anchor.TopLeft, 20, -8).Size(300, 26);
            var rank = box.AddLabel("", Styles.Gold with { Size = 26 }, Anchor.Left).At(Anchor.BottomLeft, 20, 6).Size(310, 34);
            var score = box.AddLabel("", Styles.Heading with { Size = 26 }, Anchor.Right).At(Anchor.Right, -20, 0).Size(180, 40);
            // The rank text carries the colour tags from SetRankFluctuations, which would
            // otherwise be shown as plain text.
            rank.HasMarkup = true;
            title.MinSize = 12;
            rank.MinSize = 14;
            score.MinSize = 13;
            return (title, rank, score);
        }

        ListView<T> AddTable<T>(int column, string title, Func<T> make) where T : RankingItem
        {
            // Columns -1, 0 and 1 are centred at -368, 0 and 368, so day, season and week stand
            // from left to right with Gap between them.
            var place = content.AddBox(title).At(Anchor.Bottom, column * (ColumnWidth + Gap), 0).Size(ColumnWidth, 326);
            place.AddLabel(LanguageDataTable.GetSystemLanguage(title), Styles.Heading with { Size = 22 }).Along(Edge.Top, 34);
            // The list makes its cells with make and fills them by index through ScrollCellIndex,
            // so a cell must not keep anything from the row it showed before.
            var list = place.AddWell().Fill(new Margins(0, 36, 0, 0)).AddList(
                RankingItem.Height, parent => parent.AddPart(make()), static (cell, at) => cell.ScrollCellIndex(at),
                spacing: 6, padding: new Margins(6, 6, 14, 6)).Fill(4);
            list.View.AddScrollBar();
            return list;
        }
    }

    private static void Fill<T>(ListView<T> table, int count, long rank) where T : RankingItem
    {
        table.Count = count;
        // Bands count from 1 and rows from 0: rank 7 is in band 3 and scrolls to row 2. A player
        // without a rank has band 0, which would give -1, so the table goes to its top.
        table.ScrollTo(Math.Max(RankRewardDataTable.ConvertRankToID(rank) - 1, 0), 0);
    }

    private static void Show(SMyRank place, Label title, string key, Label rank, Label score)
    {
        title.Text = LanguageDataTable.GetSystemLanguage(key);
        var number = LanguageDataTable.GetSystemLanguage("SYS_TEXT_RANKING_NUM");
        // A rank below 1 means no place, shown as "-" without a change or a score. Rank 3 after 5
        // yesterday shows an upward mark with 2, as a smaller number is a better place.
        rank.Text = place.rank < 1 ? number.With("-") : number.With(place.rank) + SetRankFluctuations(place.rank, place.yesterday);
        score.Text = place.rank < 1 ? "" : "{0}".With(place.pt);
    }
}
