using GameLib.Foundation;

namespace GameLib.Progression;

/// <summary>Something that the next grade asks for, ticked off once it is reached.</summary>
public sealed class LicenseCondition(string text) : UiPart
{
    private Label label = null!;
    private Image met = null!, unmet = null!;

    /// <summary>Returns whether the condition is met. It is hidden if it asks for nothing.</summary>
    public bool Set(int need, int has)
    {
        this.Shown(need > 0);
        label.Text = LanguageDataTable.GetSystemLanguage(text).With(need);
        label.Opacity(has >= need ? 1 : 0.7f);
        met.Shown(has >= need);
        unmet.Shown(has < need);
        return has >= need;
    }

    protected override void Build()
    {
        this.Size(410, 50).AddWell().Untouchable().Fill();
        met = this.AddImage("icon_check").Untouchable().At(Anchor.Left, 10, 0).Size(36, 36).Tint(Colour.Parse("#9CFF60"));
        unmet = this.AddImage("icon_lock").Untouchable().At(Anchor.Left, 10, 0).Size(34, 34).Opacity(0.7f);
        label = this.AddLabel("", Styles.Heading with { Size = 24 }, Anchor.Left).Fill(new Margins(58, 2, 12, 4));
        label.MinSize = 14;
    }
}
