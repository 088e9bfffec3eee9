/*
 * Builds the window for a lost fight: the word for it on top, the fight's score in a wide well,
 * and two smaller wells below for the target and the player's best. Build lays out the parts and
 * leaves the figures empty. Set needs those parts, so it runs after Build; it writes each figure
 * anew and springs the window open, so it can be called again for another fight.
 */
using GameLib.Foundation;

namespace GameLib.Competition;

/// <summary>Shows the score of a lost fight against the boss, and the score that would have won it.</summary>
public sealed class UIPuzzleWorldBossDefeat : UiPart
{
    private WindowFrame frame = null!;
    private Image bestWell = null!;
    private Label txtScore = null!, txtTarget = null!, txtBest = null!;

    /// <param name="best">The player's best score in a fight that was won; 0 without one.</param>
    public void Set(int score, int target, long best)
    {
        Object.IsShown = true;
        var number = LanguageDataTable.GetSystemLanguage("SYS_TEXT_SCORE_NUM");
        txtScore.Text = number.With(score);
        txtTarget.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAR_SQUARE_BOSS_TARGET_SCORE").With(target);
        txtBest.Text = $"{LanguageDataTable.GetUILanguage("boss_high_score")} {number.With(best)}";
        // The text is written for a best of 0 too, but its well stays hidden then.
        bestWell.Shown(best > 0);
        frame.SpringOpen();
    }

    protected override void Build()
    {
        this.AddBlocker(0.25f);
        frame = this.AddWindow("boss_result", 660, 300).At(UIPuzzleWorldBossResult.Aside, -50);
        frame.AddPart(new BigWord("word_lose")).At(Anchor.Top, 0, 190);
        var score = frame.AddWell().Untouchable().Along(Edge.Top, 112, new Margins(40, 62, 40, 0));
        score.AddLabel("", Styles.Small with { Size = 20 }).Along(Edge.Top, 28, new Margins(20, 10, 20, 0)).Say("boss_score");
        txtScore = score.AddLabel("", Styles.Gold with { Size = 46 }).Along(Edge.Bottom, 62, new Margins(20, 0, 20, 10));
        var others = frame.AddRow(16, Anchor.Center).Along(Edge.Bottom, 66, new Margins(40, 0, 40, 40));
        (_, txtTarget) = AddFigure();
        (bestWell, txtBest) = AddFigure();

        (Image Well, Label Text) AddFigure()
        {
            var well = others.AddWell().Untouchable().Size(282, 66);
            var text = well.AddLabel("", Styles.Heading with { Size = 24 }).Fill(new Margins(16, 4, 16, 4));
            (text.MinSize, text.Wraps) = (16, false);
            // Set may hide the well of the best score, so that one is kept; the target's is
            // dropped.
            return (well, text);
        }
    }
}
