using System.Globalization;
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.PlayScreen;

/// <summary>The cost and the yield of a skill: how many blocks it takes, and how many bombs it makes.</summary>
public sealed class SkillSummary : UiPart
{
    private Image needBlock = null!, imgPerfSkill = null!;
    private Label needCount = null!, txtBombCreateCount = null!, txtAddScore = null!;

    public void Set(int _skill_idx)
    {
        var skill = PerfSkillDataTable.GetPerfomanceSkillInfo(_skill_idx);
        this.Shown(skill.skillIndex != 0);
        if (skill.skillIndex == 0) return;
        needBlock.Picture = UIIconHelper.instance.GetMissionBlockIcon(skill.block);
        needCount.Text = "x{0}".With(skill.needBlock);
        imgPerfSkill.Picture = UIIconHelper.instance.GetPerfomanceSkillIcon(_skill_idx, true);
        txtBombCreateCount.Text = "x{0}".With(skill.bombNum);
        txtAddScore.Shown(skill.skillScore > 0).Text = "+" + skill.skillScore.ToString(GameConfiguration.NUM_FMT, CultureInfo.InvariantCulture);
    }

    protected override void Build()
    {
        this.AddWell().Untouchable().Fill();
        var row = this.AddRow(10, Anchor.Center).Fill(new Margins(16, 6, 16, 6));
        // The block is shown on a tile of the board, so that a heart-shaped one isn't taken for a life.
        needBlock = row.AddImage(UIIconHelper.instance.GetIcon("board_tile"), "Tile").Untouchable().Size(62, 62).AddImage(null, "Block").Untouchable().Fill();
        needCount = AddCount();
        row.AddImage("icon_arrow_right").Untouchable().Size(34, 34);
        imgPerfSkill = row.AddImage(null, "Skill").Untouchable().Size(62, 62);
        (needBlock.KeepsShape, imgPerfSkill.KeepsShape) = (true, true);
        txtBombCreateCount = AddCount();
        txtAddScore = row.AddLabel("", HudStyles.Gain with { Size = 28 }).Fit(width: true);

        Label AddCount() => row.AddLabel("", HudStyles.Number with { Size = 32 }).Fit(width: true);
    }
}
