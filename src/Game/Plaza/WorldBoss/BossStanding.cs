/*
 * Shows score, rank, number of participants and a bar with the player's percentage. Build lays out
 * the rows and the bar once, and Set then writes the values from the info it is given. The score
 * decides whether the player counts as ranked; if not, the bar and the grade give way to an
 * invitation.
 */
using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>The player's score and rank against the boss.</summary>
public sealed class BossStanding : UiPart
{
    /// <summary>How wide the sign on the bar is, and how high.</summary>
    private const float RateWidth = 136, RateHeight = 38;

    private Label txtScore = null!, txtRank = null!, txtRankRate = null!, txtParticipant = null!;
    private Image imgBattleGrade = null!;
    private Gauge imgRankRate = null!;
    private UiBox rateBar = null!;
    private Label invitation = null!;

    public void Set(SNetWorldBossInfo _info)
    {
        // A score of 0 means unranked, whatever rank and percentage came with it.
        var isRanked = _info.score > 0;
        txtScore.Text = isRanked ? Text("SYS_TEXT_SCORE_NUM").With(_info.score) : "-";
        txtRank.Text = isRanked ? LanguageDataTable.GetRank(_info.rank) : Text("SYS_TEXT_NOT_RANK");
        // Written for unranked players too, but not seen then, as the label lies inside the gauge
        // that is hidden next.
        txtRankRate.Text = $"{LanguageDataTable.GetUILanguage("boss_rate")} {SWorldBoss.PercentOf(_info.rankGrade)}";
        imgRankRate.Shown(isRanked);
        invitation.Shown(!isRanked);
        // The better a player stands, the further the bar reaches, and the sign with it.
        var share = imgRankRate.Share = isRanked ? (100 - _info.rankGrade) / 100 : 0;
        // The sign hangs on a single point of the bar, and negative margins give it its size: at a
        // share of 0.75 it reaches 102 to the left and 34 to the right, 136 in all. At 0 it lies
        // wholly right of the point and at 1 wholly left, so it doesn't stick out at either end.
        rateBar.Fill(new Rect(share, 0.5f, 0, 0), new Margins(-share * RateWidth, -RateHeight / 2, (share - 1) * RateWidth, -RateHeight / 2));
        imgBattleGrade.Shown(isRanked).Picture = UIIconHelper.instance.GetBattleGrade(WorldBossDataTable.ConvertPercentageToGradeType(_info.rankGrade));
        txtParticipant.Text = _info.participant == 0 ? Text("SYS_TEXT_NOT_PARTICIPANT") : Text("SYS_TEXT_COUPLE").With(_info.participant);
    }

    protected override void Build()
    {
        imgBattleGrade = this.AddImage(null, "Grade").Untouchable().At(Anchor.Top, 0, -4).Size(270, 72);
        imgBattleGrade.KeepsShape = true;
        txtScore = AddRow("boss_my_score", 80);
        txtRank = AddRow("boss_my_rank", 128);
        txtParticipant = AddRow("boss_players", 176);
        imgRankRate = this.AddGauge("amber").Along(Edge.Top, 26, new Margins(20, 231, 20, 0));
        rateBar = imgRankRate.AddImage("panel_notice").Untouchable().Box;
        txtRankRate = rateBar.AddLabel("", Styles.Heading with { Size = 20 }).Fill(new Margins(10, 1, 10, 4));
        txtRankRate.MinSize = 12;
        // Takes the same strip at the top as the grade picture, so Set must show only one of the
        // two.
        invitation = this.AddLabel("", Styles.Gold).Along(Edge.Top, 72, new Margins(16, 4, 16, 0)).Say("boss_invitation");
        invitation.MinSize = 13;
    }

    private static string Text(string key) => LanguageDataTable.GetSystemLanguage(key);

    /// <summary>
    /// Returns the empty value label on the right for Set to fill; the title stays fixed. Rows are
    /// 44 high and their tops 48 apart, which leaves a gap of 4.
    /// </summary>
    private Label AddRow(string title, float top)
    {
        var row = this.AddImage("panel_card").Untouchable().Along(Edge.Top, 44, new Margins(16, top, 16, 0));
        row.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Left).Fill(new Margins(20, 2, 260, 4)).Say(title);
        var value = row.AddLabel("", Styles.Heading with { Size = 23 }, Anchor.Right).Fill(new Margins(200, 2, 20, 4));
        value.MinSize = 14;
        return value;
    }
}
