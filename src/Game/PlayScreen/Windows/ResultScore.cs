using System.Globalization;
using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>A score, with a ribbon if it was never higher. It doesn't count up here, since it has done so in the play.</summary>
public sealed class ResultScore : UiPart
{
    /// <summary>The ribbon arrives with the last star.</summary>
    private const float RibbonSeconds = ResultStars.WholeTime;

    private Label scoreText = null!;
    private Image newScoreTack = null!;

    public void Set(int score, int before)
    {
        // A score of 0 isn't shown.
        scoreText.Text = score.ToString("#,###", CultureInfo.InvariantCulture);
        newScoreTack.Hidden();
        Object.CancelTweens();
        Object.After(RibbonSeconds, () =>
        {
            scoreText.Throb(1.2f);
            newScoreTack.Shown(before < score).Throb(1.5f);
        });
    }

    protected override void Build()
    {
        this.AddLabel(LanguageDataTable.GetUILanguage("UI_SCORE"), Styles.Small).At(Anchor.Left, 20, 0);
        scoreText = this.AddLabel("", HudStyles.Gain with { Size = 64 }).Size(420, 84);
        scoreText.MinSize = 30;
        newScoreTack = this.AddImage("ribbon_gold").Untouchable().At(Anchor.Right, 14, 0).Size(170, 56).Turn(-6);
        newScoreTack.AddLabel(LanguageDataTable.GetUILanguage("UI_NEW_RECORD"), Styles.Heading with { Size = 24 }).Fill(new Margins(24, 0, 24, 8)).MinSize = 14;
    }
}
