/*
 * Draws three rows, each with a medal, the ruby sign and an amount. Build makes the labels and Set
 * just fills them, so the part must be built before Set runs.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The rubies for the first three of a contest.</summary>
public sealed class ContestPrize : UiPart
{
    private const int Places = 3;
    private const float Height = 62, Gap = 8;

    private readonly Label[] amounts = new Label[Places];

    public void Set(SStarContest contest)
    {
        ReadOnlySpan<int> rubies = [contest.first, contest.second, contest.third];
        for (var i = 0; i < Places; i++) amounts[i].Text = "{0}".With(rubies[i]);
    }

    protected override void Build()
    {
        // A gap lies between the rows but not below the last: 3 * (62 + 8) - 8 = 202 high. The
        // rows begin at 0, 70 and 140.
        this.Size(264, Places * (Height + Gap) - Gap);
        for (var i = 0; i < Places; i++)
        {
            var place = this.AddWell().Untouchable().Along(Edge.Top, Height, new Margins(0, i * (Height + Gap), 0, 0));
            place.AddImage("icon_medal").Untouchable().At(Anchor.Left, 18, 0).Size(44, 44).Tint(RankingLook.MedalOf(i + 1)!.Value);
            place.AddImage(EnumHelper.GetPresentSprite(EPresentType.RUBY)).Untouchable().At(10, 0).Size(44, 44).KeepsShape = true;
            amounts[i] = place.AddLabel("", Styles.Heading, Anchor.Right).At(Anchor.Right, -20, 0).Size(80, 44);
            amounts[i].MinSize = 15;
        }
    }
}
