/*
 * Keeps a star gauge and two word pictures in step with the score of the play. Set shows the part
 * and prepares the gauge for the current level, and OnExit hides it. In between, the subscription
 * made in OnStart passes each new score to RefreshScore.
 */
using R3;

namespace GameLib;

/// <summary>The score in a battle against a rival of the stage: with the first star it is won, with the third by knock-out.</summary>
public sealed class UIPuzzleBattleHud : UiPart
{
    private ScoreGauge gauge = null!;
    private Image clearTack = null!, koTack = null!;

    public void Set()
    {
        var play = PuzzleManager.instance;
        Object.IsShown = true;
        // Words left from an earlier battle go before the gauge is set.
        clearTack.Hidden();
        koTack.Hidden();
        gauge.Set(play.levelId.Value, play.curScore.Value);
    }

    public void RefreshScore(int _score)
    {
        gauge.Refresh(PuzzleManager.instance.levelId.Value, _score);
        // Stars count from 0, and at most one word shows: stars 0 and 1 give the clear word, star
        // 2 replaces it with the knock-out.
        clearTack.Shown(gauge.IsLit(0) && !gauge.IsLit(2));
        koTack.Shown(gauge.IsLit(2));
    }

    public void OnExit() => Object.IsShown = false;

    protected override void Build()
    {
        this.AddImage("hud_score").Untouchable().Fill();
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
