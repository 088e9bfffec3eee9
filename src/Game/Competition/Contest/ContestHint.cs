using GameLib.Foundation;

namespace GameLib.Competition;

/// <summary>Says what a touch on the stage does. It hangs above the dancers, whose comments and buttons lie at their feet.</summary>
public sealed class ContestHint : UiPart
{
    private Label text = null!;

    /// <param name="key">A key of the interface's texts.</param>
    public void Set(string key) => this.Shown(true).text.Text = LanguageDataTable.GetUILanguage(key);

    protected override void Build()
    {
        this.At(Anchor.Top, 0, 76).Size(440, 64).AddImage("panel_notice").Untouchable().Fill();
        text = this.AddLabel("", Styles.Heading with { Size = 24 }).Fill(new Margins(24, 4, 24, 6));
        text.MinSize = 14;
    }
}
