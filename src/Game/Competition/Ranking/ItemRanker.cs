/*
 * Fills a row of the ranking list with a ranker's place, score and profile. ScrollCellIndex writes
 * the place and score at once from the shared SRanking, then asks OtherInfo for the player's
 * details, and Show puts in the avatar, name, level and grade when they come. Build makes the
 * parts that both write to, so it must run before either. A tap on the row goes out through
 * rankingSelect.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>A player's place in a ranking.</summary>
public sealed class ItemRanker : UiPart
{
    public const float Height = 88;

    private const int FineRankSize = 40, RankSize = 30;

    /// <summary>
    /// The row and ranker bound last. The tap handler and the function passed to OtherInfo read
    /// these fields when they run, so they follow a cell that is bound again.
    /// </summary>
    private int idx_;
    private SRanker info_;
    private Image ground = null!, medal = null!, select = null!, icon = null!;
    private Label txtRanking = null!, txtScore = null!;
    private UIFlowText txtNickname = null!;
    private SimpleProfileGenerator profile = null!;
    private LevelBadge_UI level = null!;
    private AGradeMark_UI grade = null!;
    private UiBox person = null!;

    private static SRanking Ranking => ContentInfo.Instance.ranking;

    public void ScrollCellIndex(int _idx)
    {
        (idx_, info_) = (_idx, Ranking.GetViewRanker(_idx));
        var colour = RankingLook.MedalOf(info_.rank);
        var isMe = PlayerInfo.Instance.IsMe(info_.sn);
        select.Shown(Ranking.IsSelectItem(_idx));
        // The player's own card goes before the medal card: a player with a medal gets the gold
        // card, untinted, and the medal still shows.
        ground.Picture = World.Single<Skin>().Picture(isMe ? "panel_card_gold" : colour != null ? "panel_card_medal" : "panel_card", this);
        ground.Tint(isMe ? Colour.White : colour ?? Colour.White);
        medal.Shown(colour != null).Tint(colour ?? Colour.White);
        txtRanking.Text = "{0}".With(info_.rank);
        // The size is set in both cases, because a cell bound again may still have the other one.
        txtRanking.Style = txtRanking.Style with { Size = colour != null ? FineRankSize : RankSize };
        icon.Picture = RankingLook.IconOf(Ranking.rankingType);
        txtScore.Text = "{0}".With(info_.pt);
        // Hidden until Show runs, so that the profile of the ranker bound before doesn't stand
        // beside the new rank and score.
        person.Hidden();
        OtherInfo.instance.GetOtherInfo(this, () => info_.sn, other => Show(other.avatar));
    }

    protected override void Build()
    {
        var face = this.AddButton().Fill().OnTap(() => Ranking.rankingSelect?.Invoke(idx_, info_.sn), rest: 30);
        face.IsSpringy = false;
        ground = face.AddImage("panel_card").Untouchable().Fill();
        select = face.AddImage("panel_card_chosen").Untouchable().Fill();
        medal = face.AddImage("icon_medal").Untouchable().At(Anchor.Left, 16, 22).Size(30, 30);
        txtRanking = face.AddLabel("", Styles.Heading).At(Anchor.Left, 12, -4).Size(86, 52);
        txtRanking.MinSize = 14;
        person = face.AddBox("Person").Fill(new Margins(104, 0, 220, 0));
        profile = person.AddWell().Untouchable().At(Anchor.Left, 0, 0).Size(70, 70).AddPart(new SimpleProfileGenerator()).Fill(3);
        level = person.AddPart(new LevelBadge_UI()).At(Anchor.Left, 66, 0).Scale(0.6f);
        txtNickname = person.AddPart(new UIFlowText(Styles.Heading with { Size = 24 })).At(Anchor.Left, 148, 0).Size(250, 36);
        grade = person.AddPart(new AGradeMark_UI()).At(Anchor.Right, 0, 0).Scale(0.55f);
        icon = face.AddImage("icon_star").Untouchable().At(Anchor.Right, -20, 0).Size(34, 34);
        txtScore = face.AddLabel("", Styles.Gold with { Size = 27 }, Anchor.Right).At(Anchor.Right, -62, 0).Size(150, 40);
        txtScore.MinSize = 13;
    }

    private void Show(SAvatarInfo avatar)
    {
        person.Shown(true);
        profile.SetProfile(avatar);
        txtNickname.Set(avatar.nick, true);
        level.Set(LevelDataTable.GetUserLevelFromExp(avatar.exp));
        grade.Set(avatar.grade);
    }
}
