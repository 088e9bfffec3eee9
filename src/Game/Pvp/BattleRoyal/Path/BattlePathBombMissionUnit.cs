/*
 * Shows one bomb mission of the battle path as a wide row with icon, target, progress and two
 * rewards. The base class's Set stores the step and calls Refresh here, which updates the rewards
 * through the base and then the row's own parts.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>A step that asks for so many bombs of a kind.</summary>
public sealed class BattlePathBombMissionUnit : BattlePathMissionUnitTemplate
{
    /// <summary>
    /// BattlePathMain uses this as the row height of its list, so the layout in Build has to fit in
    /// it.
    /// </summary>
    public const float Height = 112;

    private Image imgMissionIcon = null!, missionComplete = null!;
    private Label txtMissionExplain = null!, txtMissionCount = null!;
    private Gauge progress = null!;

    protected override void Refresh()
    {
        base.Refresh();
        var target = seasonPathInfo_.missionTarget;
        // Progress past the target is cut off: 12 of 10 reads (10/10) and fills the gauge.
        var curr = Math.Min(missionInfo_.curr, target);
        imgMissionIcon.Picture = SSeasonPath.GetBattlePathMissionIcon((EMissionType)seasonPathInfo_.missionType);
        txtMissionExplain.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_USE_COUNT").With(target);
        txtMissionCount.Text = "({0}/{1})".With(curr, target);
        // A target of 0 would divide by zero, so the gauge stays empty then.
        progress.Share = target > 0 ? (float)curr / target : 0;
        missionComplete.Shown(IsClear);
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill();
        imgMissionIcon = this.AddImage(null, "Bomb").Untouchable().At(Anchor.Left, 24, 0).Size(82, 82);
        imgMissionIcon.KeepsShape = true;
        txtMissionExplain = this.AddLabel("", Styles.Heading with { Size = 27 }, Anchor.Left).At(Anchor.Left, 130, 18).Size(260, 44);
        txtMissionCount = this.AddLabel("", Styles.Body with { Size = 23 }, Anchor.Right).At(Anchor.Left, 390, 18).Size(180, 40);
        progress = this.AddPart(new Gauge("pink") { GlideSeconds = 0 }).At(Anchor.Left, 130, -24).Size(440, 28);
        missionComplete = this.AddImage("icon_check").Untouchable().At(Anchor.Left, 580, 0).Size(52, 52).Tint(Colour.Parse("#8CFF7A"));
        // The base class sets both rewards in each Refresh, so they must exist before the first
        // Set.
        AddRewards(this.AddBox("Free").At(Anchor.Right, -230, 0).Size(200, 104), this.AddBox("Pass").At(Anchor.Right, -18, 0).Size(200, 104));
    }
}
