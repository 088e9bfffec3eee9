using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>The score in a battle against a rival of the stage: with the first star it is won, with the third by knock-out.</summary>
public sealed class UIPuzzleBattleHud : UiPart
{
    private ScoreGauge gauge = null!;
    private UIDanceSlotHud danceSlotHud = null!;
    private Image clearTack = null!, koTack = null!;
    private RivalCard rival = null!;

    public void Set()
    {
        var play = PuzzleManager.instance;
        Object.IsShown = true;
        clearTack.Hidden();
        koTack.Hidden();
        gauge.Set(play.levelId.Value, play.curScore.Value);
        danceSlotHud.Setup();
        rival.Set(MyPuzzleLevel.instance.missionValue, gauge.Targets[0]);
    }

    /// <summary>Shows the score, and whether it wins. The marks for that disappear if points are taken away because the board has no move left.</summary>
    public void RefreshScore(int _score)
    {
        gauge.Refresh(PuzzleManager.instance.levelId.Value, _score);
        clearTack.Shown(_score >= gauge.Targets[0] && _score < gauge.Targets[2]);
        koTack.Shown(_score >= gauge.Targets[2]);
    }

    public void OnExit()
    {
        rival.Hidden();
        danceSlotHud.Hidden();
        Object.IsShown = false;
    }

    /// <param name="column">Where the slots for the dance cards are added. It stays in place when the score moves away to make room for the dancer.</param>
    public UIPuzzleBattleHud Collecting(IUi column)
    {
        danceSlotHud = column.AddPart(new UIDanceSlotHud());
        return this;
    }

    /// <summary>Tells the play where the rival's blocks come from, and where the dance cards fly.</summary>
    public void PlaceSpots()
    {
        Looks.Spots.SetNpcSkillGenSpot(rival.Spot.Position);
        danceSlotHud.PlaceSpots();
    }

    /// <param name="column">Where the rival and the score to beat are shown, in place of a mission.</param>
    public UIPuzzleBattleHud Facing(IUi column)
    {
        rival = column.AddPart(new RivalCard()).Named("TutorialNpcBattleHUDPivot").At(Anchor.Top, 0, -158).Size(148, 132).Hidden();
        return this;
    }

    protected override void Build()
    {
        gauge = this.AddPart(new ScoreGauge()).Fill();
        clearTack = AddTack("word_clear");
        koTack = AddTack("word_ko");
    }

    protected override void OnStart() =>
        PuzzleManager.instance.curScore.Subscribe(this, static (score, hud) => hud.RefreshScore(score)).AddTo(this);

    private Image AddTack(string picture)
    {
        var tack = this.AddImage(picture).Untouchable().At(Anchor.TopRight, -10, 8).Size(120, 56).Hidden();
        tack.KeepsShape = true;
        return tack;
    }
}
