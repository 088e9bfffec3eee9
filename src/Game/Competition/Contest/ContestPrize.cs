using System.Globalization;

namespace GameLib;

/// <summary>The rubies for the first three of a contest.</summary>
public sealed class ContestPrize : UiPart
{
    private const int Places = 3, Apart = 88;

    private readonly Label[] amounts = new Label[Places];

    public void Set(SStarContest contest)
    {
        ReadOnlySpan<int> rubies = [contest.first, contest.second, contest.third];
        for (var i = 0; i < Places; i++) amounts[i].Text = rubies[i].ToString(CultureInfo.InvariantCulture);
    }

    protected override void Build()
    {
        this.Size(Places * Apart, 36);
        for (var i = 0; i < Places; i++)
        {
            var place = this.AddBox("Place").At(Anchor.Left, i * Apart, 0).Size(Apart, 36);
            place.AddImage("icon_crown").Untouchable().At(Anchor.Left, 0, 0).Size(24, 24).Tint(RankingLook.MedalOf(i + 1)!.Value);
            place.AddImage(EnumHelper.GetPresentSprite(EPresentType.RUBY)).Untouchable().At(Anchor.Left, 26, 0).Size(24, 24).KeepsShape = true;
            amounts[i] = place.AddLabel("", Styles.Heading with { Size = 20 }, Anchor.Left).At(Anchor.Left, 52, 0).Size(34, 30);
            amounts[i].MinSize = 12;
        }
    }
}
