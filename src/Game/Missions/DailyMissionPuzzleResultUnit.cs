using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>A mission of the day whose gauge runs from before the play to after it.</summary>
public sealed class DailyMissionPuzzleResultUnit : UiPart
{
    private const float RestBeforeSeconds = 0.5f, RunSeconds = 0.5f, RestAfterSeconds = 2.5f;

    private const float LetterSize = 15.5f;

    private Label txtMission = null!, txtState = null!;
    private Image imgGauge = null!;
    private int previousCount_, realCount_, maxCount_;

    private UITween tween => Object.Get<UITween>()!;

    /// <param name="mission">As it is after the play.</param>
    /// <param name="count">The amount that the play has added.</param>
    public void Set(in SDailyMission mission, int count)
    {
        this.Shown(true);
        previousCount_ = Math.Max(0, mission.curr - count);
        realCount_ = Math.Min(mission.curr, mission.max);
        maxCount_ = mission.max;
        txtMission.Text = DailyMissionDataTable.GetMissionExplainCount(mission.dmsType).With(mission.max);
        Show(previousCount_);
        Enter();
    }

    protected override void Build()
    {
        // Flat, so that the dancer's face stays free below.
        this.AddImage("gauge_track").Untouchable().Fill();
        imgGauge = this.AddImage("gauge_cyan").Untouchable().Fill().Opacity(0.5f);
        // A size at which even the longest text fits, so that all lines have the same.
        txtMission = this.AddLabel("", Styles.Heading with { Size = LetterSize, Outline = 1.5f }, Anchor.Left).Fill(new Margins(14, 1, 76, 3));
        txtState = this.AddLabel("", Styles.Gold with { Size = LetterSize, Outline = 1.5f }, Anchor.Right).Fill(new Margins(190, 1, 12, 3));
        (txtMission.MinSize, txtState.MinSize) = (13, 13);
    }

    protected override void OnHide() => Object.CancelTweens();

    private void Enter() => tween.Enter(() => Object
        .Vary(previousCount_, realCount_, RunSeconds, Show).Delay(RestBeforeSeconds).RealTime()
        .OnEnd(() => Object.After(RestAfterSeconds, () => tween.Exit(() => this.Hidden())).RealTime()));

    private void Show(float count)
    {
        txtState.Text = "({0}/{1})".With((int)count, maxCount_);
        imgGauge.Share = maxCount_ > 0 ? Math.Min(1, count / maxCount_) : 1;
    }
}
