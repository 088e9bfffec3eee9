using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.PlayScreen;

/// <summary>How far the player has come: the grade, the level and the way to the next one.</summary>
public sealed class ResultPlayer : UiPart
{
    private AGradeMark_UI grade = null!;
    private LevelBadge_UI levelBadgeUI = null!;
    private Gauge expGauge = null!;

    public void Refresh()
    {
        var player = PlayerInfo.Instance;
        var percent = LevelDataTable.GetPlayerCurrExpPer();
        grade.Set(player.avatar.GetGrade());
        levelBadgeUI.Set(player.playerLv);
        expGauge.Share = percent / 100;
        expGauge.Label.Text = "{0:N2}%".With(percent);
    }

    protected override void Build()
    {
        grade = this.AddPart(new AGradeMark_UI()).At(Anchor.Left, -8, 0).Scale(0.9f);
        levelBadgeUI = this.AddPart(new LevelBadge_UI()).At(Anchor.Left, 82, 0).Scale(0.9f);
        expGauge = this.AddGauge("cyan").At(Anchor.Right).Size(540, 34);
    }
}
