/*
 * Draws one row of a reward table: the range of ranks, three amounts and a gold panel on the
 * player's band. ScrollCellIndex gets the reward and the player's rank from Find, which each
 * derived class answers for its own period, and asks ShowsRubies whether the ruby box is shown.
 * Build fills amounts, so it must run before a row is bound.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The reward for a band of places. The player's own band is marked.</summary>
public abstract class RankingItem : UiPart
{
    public const float Height = 76;

    private Image myRankPannel = null!;
    private Label txtRewardRange = null!;
    private readonly Dictionary<EPresentType, (UiBox Place, Label Count)> amounts = [];

    protected static SRanking Ranking => ContentInfo.Instance.ranking;

    /// <summary>The band of a row, and the player's place in the period that it pays for.</summary>
    protected abstract (SRankRewardInfo Reward, long MyRank) Find(int idx);

    /// <summary>Whether an amount of rubies is shown, which may be 0.</summary>
    protected abstract bool ShowsRubies(int count);

    public void ScrollCellIndex(int _idx)
    {
        var (reward, rank) = Find(_idx);
        // Bands count from 1 and rows from 0, so the table's rows must be in band order. An
        // unranked player has band 0, which matches no row.
        myRankPannel.Shown(RankRewardDataTable.ConvertRankToID(rank) == _idx + 1);
        // The label is empty unless fr is the first rank of a band; 11 gives the range 11 ~ 100.
        txtRewardRange.Text = RankRewardDataTable.GetRankRewardRange(reward.fr);
        Show(EPresentType.DEN, reward.den, true);
        Show(EPresentType.RANKOIN, reward.rsc, true);
        Show(EPresentType.RUBY, reward.aToken, ShowsRubies(reward.aToken));
    }

    /// <summary>
    /// Goes by the tab chosen in the dialog, not by rankingType, so rows have to be bound again
    /// after a change of tab.
    /// </summary>
    protected static long MyRank(SRanking.ERankingPeriod period) => Ranking.MyRankOf(period, Ranking.rankingInfoTabType).rank;

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill();
        myRankPannel = this.AddImage("panel_card_gold").Untouchable().Fill().Hidden();
        txtRewardRange = this.AddLabel("", Styles.Heading with { Size = 20 }, Anchor.Left).Along(Edge.Top, 32, new Margins(16, 5, 16, 0));
        txtRewardRange.MinSize = 12;
        var row = this.AddRow(4).Along(Edge.Bottom, 34, new Margins(10, 0, 8, 6));
        foreach (var kind in (ReadOnlySpan<EPresentType>)[EPresentType.DEN, EPresentType.RANKOIN, EPresentType.RUBY])
        {
            var place = row.AddBox(kind.ToString()).Size(104, 32);
            var icon = place.AddImage(EnumHelper.GetPresentSprite(kind)).Untouchable().At(Anchor.Left, 0, 0).Size(28, 28);
            icon.KeepsShape = true;
            var count = place.AddLabel("", Styles.Small with { Size = 19, Colour = Colour.White }, Anchor.Left).Fill(new Margins(32, 0, 0, 0));
            count.MinSize = 11;
            amounts.Add(kind, (place, count));
        }
    }

    private void Show(EPresentType kind, int count, bool isShown)
    {
        // Hides the box but still writes the count, so a cell bound again holds no old amount.
        amounts[kind].Place.Shown(isShown);
        amounts[kind].Count.Text = "{0}".With(count);
    }
}
