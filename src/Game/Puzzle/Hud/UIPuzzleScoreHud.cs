using R3;

namespace GameLib;

/// <summary>The score of a play and how many stars it is worth so far.</summary>
public sealed class UIPuzzleScoreHud : UiPart
{
    private ScoreGauge gauge = null!;
    private UIDanceSlotHud danceSlotHud = null!;

    /// <summary>Shown only on stages that give all three stars.</summary>
    public void Set()
    {
        var play = PuzzleManager.instance;
        Object.IsShown = true;
        gauge.Set(play.levelId.Value, play.curScore.Value);
        danceSlotHud.Setup();
        if (gauge.Targets.Contains(0)) Object.IsShown = false;
    }

    public void RefreshScore(int _score) => gauge.Refresh(PuzzleManager.instance.levelId.Value, _score);

    /// <summary>The dance cards fly here.</summary>
    public void PlaceSpots() => danceSlotHud.PlaceSpots();

    public void OnExit() => Object.IsShown = false;

    protected override void Build()
    {
        this.AddImage("hud_score").Untouchable().Fill();
        gauge = this.AddPart(new ScoreGauge()).Fill();
        danceSlotHud = this.AddPart(new UIDanceSlotHud()).At(Anchor.TopRight, -2, 54);
    }

    protected override void OnStart() =>
        PuzzleManager.instance.curScore.Subscribe(this, static (score, hud) => hud.RefreshScore(score)).AddTo(this);
}
