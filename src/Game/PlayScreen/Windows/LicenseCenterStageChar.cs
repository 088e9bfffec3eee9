/*
 * Draws one numbered stage in the row that LicenseProgress builds and refills.
 */
using System.Globalization;
using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>A stage in the row that tells how far the player has come.</summary>
public sealed class LicenseCenterStageChar : UiPart
{
    private Label txtCount = null!;
    private Image ing = null!, clear = null!;

    /// <summary>
    /// Compares the stage's own number with the next one to win. If that is 3, stages 1 and 2 get
    /// the check mark, 3 the highlight, and 4 onwards just the number.
    /// </summary>
    public void Set(int _count, int _current_stage)
    {
        txtCount.Text = _count.ToString(CultureInfo.InvariantCulture);
        clear.Shown(_count < _current_stage);
        ing.Shown(_count == _current_stage);
    }

    protected override void Build()
    {
        this.Size(56, 44).AddWell().Untouchable().Fill();
        ing = this.AddImage("panel_card_selected").Untouchable().Fill();
        txtCount = this.AddLabel("", Styles.Heading with { Size = 22 }).Fill();
        clear = this.AddImage("icon_check").Untouchable().At(Anchor.TopRight, 6, 8).Size(26, 26).Tint(Colour.Parse("#8CFF9A"));
    }
}
