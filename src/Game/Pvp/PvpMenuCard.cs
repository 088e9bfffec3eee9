/*
 * Draws one card of the menu and runs its action when it is tapped. Build makes the parts, and Say
 * and Lock only change them, so both need Build to have run. No separate flag holds the lock: Lock
 * shows or hides the padlock, and the tap looks at it.
 */
using GameLib.Foundation;
using GameLib.Menu;

namespace GameLib.Pvp;

/// <summary>One way to play against others. A locked one is dark, and says so when it is tapped.</summary>
public sealed class PvpMenuCard(string picture, string title, string text, string colour, Action? enter) : UiPart
{
    private static readonly TextStyle explanation = Styles.Small with { Size = 20 };

    private Image ground = null!, glow = null!, sign = null!, padlock = null!;
    private Label explain = null!;

    public void Say(string line) => explain.Text = line;

    public void Lock(bool isLocked)
    {
        padlock.Shown(isLocked);
        // Tinted, since plain grey wouldn't match the night around it.
        ground.Tint(isLocked ? Colour.Parse("#9A88F0") : Colour.White);
        sign.Opacity(isLocked ? 0.4f : 1);
        explain.Style = isLocked ? explanation : explanation.OnPlace();
        // Grey is set both ways, so that unlocking brings the colours back.
        foreach (var image in (ReadOnlySpan<Image>)[ground, glow, sign]) image.Material = new Material { Grey = isLocked ? 1 : 0 };
    }

    protected override void Build()
    {
        this.Size(300, 350);
        var button = this.AddButton("panel_offer_special").Fill().OnTap(() =>
        {
            // A card without an action refuses the tap even when it is unlocked.
            if (padlock.Object.IsShown || enter == null) MenuGate.Notice("SYS_NOTICE_NOT_AVAILABLE");
            else enter();
        }, rest: 30);
        button.Surprise = UiInput.LongSurprise;
        // This is the button's own picture, which Lock tints, and not one added on top.
        ground = button.Object.Get<Image>()!;
        glow = button.AddImage("glow").Untouchable().At(0, 50).Size(300, 300).Tint(Colour.Parse(colour)).Opacity(0.6f);
        sign = button.AddImage(picture).Untouchable().At(0, 52).Size(170, 150);
        sign.KeepsShape = true;
        padlock = button.AddImage("icon_lock").Untouchable().At(Anchor.TopRight, -14, -14).Size(54, 54);
        var name = button.AddLabel("", Styles.Title with { Size = 30 }).Along(Edge.Bottom, 50, new Margins(14, 0, 14, 70));
        name.Text = TextOf(title);
        name.MinSize = 16;
        // An empty text isn't looked up; the line stays blank until Say fills it.
        explain = button.AddLabel(text.Length > 0 ? TextOf(text) : "", explanation).Along(Edge.Bottom, 50, new Margins(16, 0, 16, 20));
        explain.MinSize = 13;
    }

    /// <summary>
    /// The prefix picks the table: "SYS_TEXT_UNAVAILABLE" is a system text, "pvp_hall" a UI text.
    /// The comparison is case-sensitive.
    /// </summary>
    private static string TextOf(string key) =>
        key.StartsWith("SYS_", StringComparison.Ordinal) ? LanguageDataTable.GetSystemLanguage(key) : LanguageDataTable.GetUILanguage(key);
}
