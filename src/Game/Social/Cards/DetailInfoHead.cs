/*
 * Shows the upper part of a player's card from one avatar record. Build lays out the picture, name
 * and marks, with two half-width rows below them that AddRow makes; Set then writes a record into
 * these parts, so it needs Build to have run. Levels and gauges are worked out from the record's
 * raw points through LevelDataTable each time, and no level is stored here.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>The upper part of a player's card: who it is, and how far both levels are.</summary>
public sealed class DetailInfoHead : UiPart
{
    public const float Height = 212;

    private SimpleProfileGenerator profile = null!;
    private AGradeMark_UI grade = null!;
    private LevelBadge_UI level = null!;
    private FashionMark_UI fpMark = null!;
    private MasterTokenMark masterToken = null!;
    private Label txtNickname = null!, txtLv = null!, txtFashionLv = null!;
    private Gauge imgExpGauge = null!, imgFpGauge = null!;

    public void Set(in SAvatarInfo record)
    {
        profile.SetProfile(record);
        txtNickname.Text = record.nick;
        grade.Set(record.grade);
        masterToken.Set(record.m);

        var userLevel = LevelDataTable.GetUserLevelFromExp(record.exp);
        level.Set(userLevel);
        txtLv.Text = "LV.{0}".With(userLevel);
        imgExpGauge.Show(LevelDataTable.GetExpProgress(record.exp));

        fpMark.Set(record.fp);
        txtFashionLv.Text = "LV.{0}".With(LevelDataTable.GetFashionLevelFromFp(record.fp));
        imgFpGauge.Show(LevelDataTable.GetFpProgress(record.fp));
    }

    protected override void Build()
    {
        var frame = this.AddImage("panel_card").Untouchable().At(Anchor.TopLeft).Size(112, 112);
        profile = frame.AddPart(new SimpleProfileGenerator()).Size(98, 98);
        grade = this.AddPart(new AGradeMark_UI()).At(Anchor.TopLeft, 120, -12);
        txtNickname = this.AddLabel("", Styles.Title with { Size = 36 }, Anchor.Left).Along(Edge.Top, 56, new Margins(218, 28, 90, 0)).AsName();
        masterToken = this.AddPart(new MasterTokenMark()).At(Anchor.TopRight, -4, -18).Size(76, 76);

        (level, txtLv, imgExpGauge) = AddRow(new LevelBadge_UI(), 0, "cyan");
        level.Scale(0.62f);
        (fpMark, txtFashionLv, imgFpGauge) = AddRow(new FashionMark_UI(), 0.5f, "pink");
        this.AddIconButton("info").At(Anchor.BottomRight, -2, 12).Size(50, 50)
            .OnTap(static () => CommonUIInstance.instance.fashionRankInfo.Set(), ESOUND_EFFECT.button_Press).Reach(new Margins(-284, -14, 0, -12));
    }

    /// <summary>
    /// Makes one half-width row of badge, level text and gauge. The row's left edge is given as a
    /// share of the width: 0 is the left half, 0.5 the right half, whose wider right margin of 56
    /// leaves room for the info button.
    /// </summary>
    private (T, Label, Gauge) AddRow<T>(T badge, float from, string colour) where T : UiPart
    {
        var half = this.AddBox("Level").Along(Edge.Bottom, 76).Fill(new Rect(from, 0, 0.5f, 0.36f), new Margins(0, 0, from > 0 ? 56 : 16, 0));
        half.AddPart(badge).At(Anchor.Left, from > 0 ? 4 : -8, 0);
        // Only the right-hand badge gets its size here; Build scales the level badge itself.
        if (from > 0) badge.Size(52, 52);
        var text = half.AddLabel("", Styles.Heading with { Size = 22 }, Anchor.Left).Along(Edge.Top, 30, new Margins(64, 4, 0, 0));
        return (badge, text, half.AddGauge(colour).Along(Edge.Bottom, 28, new Margins(62, 0, 0, 10)));
    }
}
