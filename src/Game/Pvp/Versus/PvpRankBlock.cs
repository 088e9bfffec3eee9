/*
 * Shows one ranking of the player: the points, the place and the change since yesterday. Set
 * derives all of it from an SMyRank and decides anew what is visible, so a block can be filled
 * again when fresh places arrive. The bottom right corner holds one of three things: the change, a
 * label for a new place, or a label for no place.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>Battle points of a period, the place that they reach, and whether it was better yesterday.</summary>
public sealed class PvpRankBlock(string title) : UiPart
{
    private static readonly Vector4 riseColor_ = new(0, 1, 0, 1), declineColor_ = new(1, 0.5f, 0.5f, 1);

    private Label txtBattlePoint = null!, txtRanking = null!, txtVariation = null!, newRank = null!, unrank = null!;
    private Image arrow = null!;

    public void Set(SMyRank rank)
    {
        txtBattlePoint.Text = "{0}".With(rank.pt);
        var isRanked = rank.rank > 0;
        // A rank of 0 means no place, so somebody with a place today and 0 for yesterday is new
        // and has nothing to compare.
        var isNew = isRanked && rank.yesterday == 0;
        unrank.Shown(!isRanked);
        newRank.Shown(isNew);
        txtRanking.Text = isRanked ? LanguageDataTable.GetRank(rank.rank) : "";
        // A smaller place is better, so today's is taken from yesterday's: from 5 to 3 gives 2, a
        // rise, and from 5 to 8 gives -3, a fall, shown as 3.
        var change = isRanked && !isNew ? rank.yesterday - rank.rank : 0;
        txtVariation.Shown(isRanked && !isNew);
        arrow.Shown(change != 0);
        txtVariation.Text = change == 0 ? "-" : "{0}".With(Math.Abs(change));
        var colour = change == 0 ? Colour.White : change > 0 ? riseColor_ : declineColor_;
        txtVariation.Tint = colour;
        // The icon points down, so a rise turns it upside down.
        arrow.Tint(colour).Turn(change > 0 ? 180 : 0);
    }

    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        this.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Left).Along(Edge.Top, 34, new Margins(18, 8, 18, 0)).Say(title);
        this.AddImage("icon_trophy").Untouchable().At(Anchor.Left, 16, -14).Size(40, 40).Tint(Colour.Parse("#FFD66B"));
        txtBattlePoint = this.AddLabel("", Styles.Heading with { Size = 28 }, Anchor.Left).At(Anchor.Left, 64, -12).Size(110, 44);
        txtBattlePoint.MinSize = 14;
        txtRanking = this.AddLabel("", Styles.Gold with { Size = 24 }, Anchor.Right).At(Anchor.TopRight, -16, -8).Size(130, 36);
        txtRanking.MinSize = 13;
        var variation = this.AddRow(4, Anchor.Right).At(Anchor.BottomRight, -16, 14).Size(110, 32);
        arrow = variation.AddImage("icon_arrow_down").Untouchable().Size(24, 24);
        txtVariation = variation.AddLabel("", Styles.Body with { Size = 22 }).Fit(width: true, maxWidth: 82);
        newRank = this.AddLabel("", Styles.Gold with { Size = 20 }, Anchor.Right).At(Anchor.BottomRight, -16, 14).Size(110, 32).Say("duel_rank_new");
        unrank = this.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Right).At(Anchor.BottomRight, -16, 14).Size(110, 32).Say("duel_rank_none");
    }
}
