/*
 * Shows one step for battles played as a column, with the free reward on top, the pass reward at
 * the bottom and a star between them.
 */
using GameLib.Foundation;

namespace GameLib.Pvp;

/// <summary>A step that asks for so many battles.</summary>
public sealed class BattlePathPlayMissionUnit : BattlePathMissionUnitTemplate
{
    /// <summary>The height of a reward.</summary>
    private const float Reward = 172;

    private Label txtMissionCount = null!;
    private Image reached = null!;

    protected override void Refresh()
    {
        base.Refresh();
        txtMissionCount.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_REPEAT_COUNT").With(seasonPathInfo_.missionTarget);
        // The star is faint until the target is reached; progress towards it is drawn by the line
        // in BattlePathMain.
        reached.Opacity(IsClear ? 1 : 0.25f);
    }

    protected override void Build()
    {
        AddRewards(this.AddBox("Free").Along(Edge.Top, Reward), this.AddBox("Pass").Along(Edge.Bottom, Reward));
        reached = this.AddImage("icon_star").Untouchable().Size(58, 58).Tint(Colour.Parse("#FFD66B"));
        txtMissionCount = this.AddLabel("", HudStyles.Caption with { Size = 20 }).At(0, -36).Size(140, 30);
    }
}
