/*
 * Shows one player of the chosen ranking: avatar, place, points and, for the player's own entry,
 * the change since yesterday. RankingList calls Set whenever another row is marked; Set clears the
 * panel, takes the numbers from SRanking and asks OtherInfo for the avatar. The buttons lead back
 * into the list, either to the rewards window or, through GoToMe, to the player's own row.
 */
using System.Globalization;
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Social;

namespace GameLib.Competition;

/// <summary>The dancing avatar of the player who is marked in a ranking, with their place.</summary>
public sealed class RankingListUserInfo(RankingList list) : UiPart
{
    private long currUserSn_;
    private DancerView avatar = null!;
    private Image icon = null!, trend = null!;
    private Label txtRank = null!, txtScore = null!, txtRate = null!;
    private Button btnMyRankingInfo = null!, btnMyRank = null!, btnViewInfo = null!;

    private static SRanking Ranking => ContentInfo.Instance.ranking;

    public void Set(long _sn)
    {
        Clear();
        currUserSn_ = _sn;
        icon.Picture = RankingLook.IconOf(Ranking.rankingType);
        var isMe = PlayerInfo.Instance.IsMe(_sn);
        btnMyRankingInfo.Shown(isMe);
        btnMyRank.Shown(!isMe);
        btnViewInfo.Shown(!isMe);
        // The player's own numbers come from GetMyRankInfo, because their row may not be loaded or
        // may not exist. Others are looked up in the shown rows by their number; it has to stay a
        // long, as an int would choose the overload that takes a row index.
        if (isMe)
        {
            var mine = Ranking.GetMyRankInfo();
            Show(mine.rank, mine.pt);
            // Also shows or hides the trend sign, so it has to run before the rank label is placed
            // by that sign.
            txtRate.Text = GetFluctuations(mine.rank, mine.yesterday);
        }
        else
        {
            var row = Ranking.GetViewRanker(_sn);
            Show(row.rank, row.pt);
        }
        // Only the player's own place has something below it, for which the rank moves up.
        txtRank.At(Anchor.Left, 20, trend.Object.IsShown ? 12 : 0);
        OtherInfo.instance.GetOtherInfo(this, () => currUserSn_, other => avatar.Show<RankingController>(other.avatar));
    }

    public void Clear()
    {
        currUserSn_ = 0;
        avatar.Clear();
        trend.Hidden();
        txtRate.Text = "";
    }

    /// <summary>Shows whether a place has become better since yesterday, and tells by how much.</summary>
    public string GetFluctuations(long _rank, long _yesterday)
    {
        trend.Shown(_rank != 0);
        // A smaller rank is better: from 12 yesterday to 5 today gives the arrow up and "7". Zero
        // means no place yesterday and is tested first, or it would count as better than today's
        // rank and give the arrow down.
        var (sign, colour) = _yesterday == 0 ? ("badge_new", "#FFFFFF") : _yesterday > _rank ? ("icon_arrow_up", "#6FE39A")
            : _yesterday < _rank ? ("icon_arrow_down", "#FF7A8E") : ("icon_minus", "#CDBBFF");
        // The badge for a new place reaches from 20 to 84, over the start of txtRate at 52. That
        // works because the text is empty in this case.
        trend.Width(_yesterday == 0 ? 64 : 26);
        trend.Picture = World.Single<Skin>().Picture(sign);
        trend.Tint(Colour.Parse(colour));
        return _yesterday == 0 || _yesterday == _rank ? "" : Math.Abs(_yesterday - _rank).ToString("#,###", CultureInfo.InvariantCulture);
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Fill();
        this.AddImage("glow").Untouchable().At(0, 70).Size(480, 460).Tint(Colour.Parse("#B88CFF")).Opacity(0.3f);
        // Leaves 196 free at the bottom: the buttons reach up to 14 + 72 = 86, and the well with
        // the place from 96 to 192.
        avatar = this.AddPart(new DancerView()).Fill(new Margins(8, 10, 8, 196));
        var place = this.AddWell().Along(Edge.Bottom, 96, new Margins(16, 0, 16, 96));
        txtRank = place.AddLabel("", Styles.Gold with { Size = 40 }, Anchor.Left).At(Anchor.Left, 20, 12).Size(180, 52);
        txtRank.MinSize = 18;
        trend = place.AddImage("icon_minus").Untouchable().At(Anchor.Left, 20, -28).Size(26, 26);
        trend.KeepsShape = true;
        txtRate = place.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Left).At(Anchor.Left, 52, -28).Size(120, 26);
        icon = place.AddImage("icon_star").Untouchable().At(Anchor.Right, -16, 0).Size(36, 36);
        txtScore = place.AddLabel("", Styles.Heading with { Size = 28 }, Anchor.Right).At(Anchor.Right, -60, 0).Size(160, 40);
        txtScore.MinSize = 14;
        btnMyRankingInfo = this.AddPrimary("ranking_my_info").Along(Edge.Bottom, 72, new Margins(40, 0, 40, 14)).OnTap(list.ShowInfo);
        btnMyRank = this.AddPrimary("ranking_my_place").At(Anchor.BottomLeft, 16, 14).Size(172, 72).OnTap(GoToMe);
        btnViewInfo = this.AddSecondary("ranking_view_info").At(Anchor.BottomRight, -16, 14).Size(172, 72).OnTap(() => CommonUIInstance.instance.userDetailInfo.Set(currUserSn_));
    }

    private void Show(long rank, int points)
    {
        // Rank 0 stands for no place and gets its own text instead of a number.
        txtRank.Text = rank == 0 ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_RANKING_DEFAULT") : LanguageDataTable.GetSystemLanguage("SYS_TEXT_RANKING_NUM").With(rank);
        txtScore.Text = "{0}".With(points);
    }

    private void GoToMe()
    {
        // Among friends the player is looked for in the same list. On the other tabs the list
        // changes to the one around the player, as their row may lie far below the loaded pages.
        if (Ranking.rankingTabType != SRanking.ERankingTabType.Friend) Ranking.rankingTabType = SRanking.ERankingTabType.My;
        list.UpdateUI(true);
    }
}
