/*
 * Shows the outcome of a cleared event stage: its title, score, two rewards and the player's
 * progress. Build lays out the parts once, and UpdateResultValues then fills them from one
 * ClearedPlay, so it needs a built window.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>The result of an event stage. It has no stars.</summary>
public sealed class UIEventPuzzleResult : UiPart
{
    private WindowFrame frame = null!;
    private ResultScore score = null!;
    private ResultReward exp = null!, den = null!;
    private ResultPlayer player = null!;

    public void ShowResult(bool _show) => Object.IsShown = _show;

    public void UpdateResultValues(ClearedPlay result)
    {
        ShowResult(true);
        frame.Title.Text = result.Title;
        frame.SpringOpen();
        // ResultScore shows its ribbon only if the score beats ScoreBefore; an equal score earns
        // none.
        score.Set(result.Score, result.ScoreBefore);
        exp.Set(result.Exp, result.ExtraExp);
        den.Set(result.Den, result.ExtraDen);
        // The player's part takes the sum, so 100 and an extra 20 climb by 120, while the reward
        // above gets both numbers apart.
        player.Climb(result.Exp + result.ExtraExp, isCelebrated: true);
    }

    protected override void Build()
    {
        this.AddBlocker(0);
        frame = this.AddWindow("", 800, 372).At(UIPuzzleResult.Aside, UIPuzzleResult.Below);
        frame.AddPart(new BigWord("word_clear")).At(Anchor.Top, 0, 182);
        score = frame.AddPart(new ResultScore()).Along(Edge.Top, 84, new Margins(40, 62, 40, 0));
        var row = frame.AddRow(18, Anchor.Center).Along(Edge.Top, 74, new Margins(30, 156, 30, 0));
        exp = row.AddPart(new ResultReward(EPresentType.EXP)).Size(260, 74);
        den = row.AddPart(new ResultReward(EPresentType.DEN)).Size(260, 74);
        player = frame.AddPart(new ResultPlayer()).Along(Edge.Bottom, 64, new Margins(40, 0, 40, 44));
    }
}
