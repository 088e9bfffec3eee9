/*
 * Shows one entry of the shared rankReward list as a card with an icon, a title, an explanation
 * and the amounts paid. Build makes the card and a box for each kind of present, and
 * ScrollCellIndex then fills them for a given index. Both work on the amounts dictionary, so Build
 * has to run first: until then the labels are null and the dictionary has no keys.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The reward for one place.</summary>
public sealed class ItemRankReward : UiPart
{
    public const float Height = 92;

    /// <summary>
    /// Build lays out the boxes in this order and ScrollCellIndex looks up the same kinds; an
    /// obtain of another kind doesn't appear on the card.
    /// </summary>
    private static readonly EPresentType[] kinds = [EPresentType.DEN, EPresentType.RUBY, EPresentType.RANKOIN];

    private readonly Dictionary<EPresentType, (UiBox Place, Label Count)> amounts = [];
    private Image icon = null!;
    private Label txtTitle = null!, txtExplain = null!;

    public void ScrollCellIndex(int _idx)
    {
        var (type, reward) = ContentInfo.Instance.ranking.rankReward[_idx];
        // The number of the type holds two choices: divided by 3 it gives the period, and the
        // remainder gives the ranking. A value of 4 gives 4 / 3 = 1, the week, and 4 % 3 = 1 for
        // the ranking.
        var (period, explain) = ((int)type / 3) switch
        {
            0 => ("SEASON", "SYS_TEXT_RANK_SEASON_REWARD"),
            1 => ("WEEK", "SYS_TEXT_RANK_WEEK_REWARD"),
            _ => ("DAY", "SYS_TEXT_RANK_DAY_REWARD"),
        };
        var ranking = (SRanking.ERankingType)((int)type % 3);
        var star = ranking switch
        {
            SRanking.ERankingType.Fp => "FASHION_STAR",
            SRanking.ERankingType.Bp => "BATTLE_STAR",
            _ => "LEVEL_STAR",
        };
        icon.Picture = RankingLook.IconOf(ranking);
        txtTitle.Text = LanguageDataTable.GetSystemLanguage($"SYS_TEXT_{period}_{star}");
        txtExplain.Text = $"{LanguageDataTable.GetSystemLanguage("SYS_TEXT_RANKING_NUM").With(reward.rank)} · {LanguageDataTable.GetSystemLanguage(explain).With(reward.rank)}";
        foreach (var kind in kinds)
        {
            // Several obtains of one kind are added up, so 10 and 5 show as 15; a sum of 0 hides
            // the box.
            var count = reward.obtains.Where(obtain => obtain.Kind == kind).Sum(static obtain => obtain.giftValue);
            amounts[kind].Place.Shown(count > 0);
            amounts[kind].Count.Text = "{0}".With(count);
        }
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill();
        icon = this.AddImage("icon_star").Untouchable().At(Anchor.Left, 16, 0).Size(44, 44);
        txtTitle = this.AddLabel("", Styles.Heading with { Size = 23 }, Anchor.Left).At(Anchor.TopLeft, 72, -12).Size(240, 34);
        txtExplain = this.AddLabel("", Styles.Small with { Size = 19 }, Anchor.Left).At(Anchor.BottomLeft, 72, 12).Size(240, 28);
        (txtTitle.MinSize, txtExplain.MinSize) = (13, 12);
        var row = this.AddRow(10, Anchor.Right).Fill(new Margins(310, 0, 14, 0));
        foreach (var kind in kinds)
        {
            var place = row.AddBox(kind.ToString()).Size(96, 84);
            var picture = place.AddImage(EnumHelper.GetPresentSprite(kind)).Untouchable().At(Anchor.Top, 0, -8).Size(42, 42);
            picture.KeepsShape = true;
            amounts.Add(kind, (place, place.AddLabel("", Styles.Gold with { Size = 20 }).Along(Edge.Bottom, 28, new Margins(0, 0, 0, 4))));
        }
    }
}
