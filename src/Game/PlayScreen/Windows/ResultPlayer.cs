using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.PlayScreen;

/// <summary>How far the player has come: the grade, the level and the way to the next one.</summary>
public sealed class ResultPlayer : UiPart
{
    /// <summary>How long the bar waits before it climbs, until the window has opened.</summary>
    private const float BeforeClimbSeconds = 0.2f;

    /// <summary>How long the bar climbs.</summary>
    private const float ClimbSeconds = 1;

    private AGradeMark_UI grade = null!;
    private LevelBadge_UI levelBadgeUI = null!;
    private Gauge expGauge = null!;

    public void Refresh()
    {
        Object.CancelTweens();
        grade.Set(PlayerInfo.Instance.avatar.GetGrade());
        Show(PlayerInfo.Instance.avatar.GetExp());
    }

    /// <summary>Lets the bar climb by the experience that the play has brought, which the player has by now.</summary>
    /// <param name="gained">The experience that was won.</param>
    /// <param name="isCelebrated">Whether a new level has been celebrated already, so that the bar begins at that level.</param>
    public void Climb(int gained, bool isCelebrated = false)
    {
        Refresh();
        var exp = PlayerInfo.Instance.avatar.GetExp();
        var before = exp - (isCelebrated ? Math.Min(gained, LevelDataTable.GetExpProgress(exp).Done) : gained);
        Show(before);
        Object.Vary(before, exp, ClimbSeconds, now => Show((int)now)).Delay(BeforeClimbSeconds).Ease(Ease.InOutQuad);
    }

    private void Show(int exp)
    {
        var percent = LevelDataTable.GetExpPer(exp);
        levelBadgeUI.Set(LevelDataTable.GetUserLevelFromExp(exp));
        expGauge.Share = percent / 100;
        expGauge.Label.Text = "{0:N2}%".With(percent);
    }

    protected override void Build()
    {
        levelBadgeUI = this.AddPart(new LevelBadge_UI()).At(Anchor.Left, -8, 0).Scale(0.9f);
        expGauge = this.AddPart(new Gauge("cyan") { GlideSeconds = 0 }).Fill(new Margins(86, 15, 76, 15));
        grade = this.AddPart(new AGradeMark_UI()).At(Anchor.Right, 19, 0).Scale(0.9f);
    }
}
