using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>The score of a play and how many stars it is worth so far.</summary>
public sealed class UIPuzzleScoreHud : UiPart, ILateUpdated
{
    /// <summary>How far the dancer below can rise before the head reaches the score, and when it lies behind it, in metres.</summary>
    private const float Reached = 0.03f, Behind = 0.11f;

    /// <summary>The opacity over a face, and while the points of the closing bonus pour in.</summary>
    private const float Faint = 0.2f, Readable = 0.85f;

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

    public void OnExit()
    {
        danceSlotHud.Hidden();
        Object.IsShown = false;
    }

    /// <param name="column">Where the dance cards are collected, also while the score makes room for the dancer.</param>
    public UIPuzzleScoreHud Collecting(IUi column)
    {
        danceSlotHud = column.AddPart(new UIDanceSlotHud());
        return this;
    }

    /// <summary>Lets a leaping dancer be seen.</summary>
    public void LateUpdate()
    {
        var least = PuzzleManager.instance.state.CurrentValue == EPuzzleState.Bonus ? Readable : Faint;
        gauge.PanelOpacity = World.Find<PuzzleWorld>() is { } world ? Math.Clamp((Behind - world.DancerRise) / (Behind - Reached), least, 1) : 1;
    }

    protected override void Build() => gauge = this.AddPart(new ScoreGauge(isRace: false)).Fill();

    protected override void OnStart() =>
        PuzzleManager.instance.curScore.Subscribe(this, static (score, hud) => hud.RefreshScore(score)).AddTo(this);
}
