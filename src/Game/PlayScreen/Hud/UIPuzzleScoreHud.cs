using System.Numerics;
using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>The score of a play and how many stars it is worth so far.</summary>
public sealed class UIPuzzleScoreHud : UiPart, ILateUpdated
{
    /// <summary>The opacity of the score's panel over the dancer's face.</summary>
    private const float Faint = 0.2f;

    /// <summary>The opacity of the score's panel over the dancer's face while the points of the closing bonus are added.</summary>
    private const float Readable = 0.85f;

    private ScoreGauge gauge = null!;
    private UIDanceSlotHud danceSlotHud = null!;
    private float opacity = 1;

    /// <summary>Prepares the score for a new play. It is shown only on stages that give all three stars.</summary>
    public void Set()
    {
        var play = PuzzleManager.instance;
        Object.IsShown = true;
        gauge.Set(play.levelId.Value, play.curScore.Value);
        danceSlotHud.Setup();
        if (gauge.Targets.Contains(0)) Object.IsShown = false;
    }

    public void RefreshScore(int _score) => gauge.Refresh(PuzzleManager.instance.levelId.Value, _score);

    /// <summary>Tells the play where the dance cards fly.</summary>
    public void PlaceSpots() => danceSlotHud.PlaceSpots();

    public void OnExit()
    {
        danceSlotHud.Hidden();
        Object.IsShown = false;
    }

    /// <param name="column">Where the slots for the dance cards are added. It stays in place when the score moves away to make room for the dancer.</param>
    public UIPuzzleScoreHud Collecting(IUi column)
    {
        danceSlotHud = column.AddPart(new UIDanceSlotHud());
        return this;
    }

    /// <summary>Fades the score's panel while the dancer's head is behind it. The number itself doesn't fade.</summary>
    public void LateUpdate()
    {
        var edge = Vector3.Transform(new Vector3(0, Box.Area.Y, 0), Object.ToWorld);
        var isReached = World.Find<PuzzleWorld>() is { } world && world.DancerTop > Object.GetAbove<Canvas>()!.Camera.ToScreen(edge).Y;
        var wanted = !isReached ? 1 : PuzzleManager.instance.state.CurrentValue == EPuzzleState.Bonus ? Readable : Faint;
        if (wanted != opacity) gauge.FadePanel(opacity = wanted);
    }

    protected override void Build() => gauge = this.AddPart(new ScoreGauge()).Fill();

    protected override void OnStart() =>
        PuzzleManager.instance.curScore.Subscribe(this, static (score, hud) => hud.RefreshScore(score)).AddTo(this);
}
