namespace GameLib;

/// <summary>What a play has earned. Plain as yet: the score.</summary>
public sealed class UIPuzzleResult : UiPart
{
    private Label scoreText = null!;

    public void Init(EPuzzlePlayType _game_type) { }

    public void ShowResult(bool _show) => Object.IsShown = _show;

    public void UpdateResultValues(int _basic_exp, int _extra_exp, int _basic_den, int _extra_den, SPuzzleStage _stage_info) =>
        scoreText.Text = $"{PuzzleManager.instance.curScore.Value}";

    protected override void Build()
    {
        this.AddBlocker();
        scoreText = this.AddLabel("", HudStyles.Gain).Size(600, 100);
    }
}
