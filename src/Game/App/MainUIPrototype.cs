/*
 * Shows a window with one confirm button above a blocker. Set shows it and plays the opening
 * spring, while the button and the escape entry both lead to Close.
 */
namespace GameLib;

/// <summary>Tells a player who has won every stage that more are on the way.</summary>
public sealed class MainUIPrototype : SharedWindow
{
    private WindowFrame frame = null!;

    public void Set()
    {
        Object.IsShown = true;
        frame.SpringOpen();
    }

    protected override void Build()
    {
        this.AddBlocker();
        frame = this.AddWindow("prototype_title", 640, 400);
        var buttons = frame.AddButtonRow();
        frame.Content.AddImage("icon_crown").Untouchable().At(Anchor.Top, 0, -10).Size(90, 90);
        frame.Content.AddLabel("", Styles.Body).Along(Edge.Bottom, 90).Say("prototype_text");
        buttons.AddPrimary("UI_CONFIRM").OnTap(Close);
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, Close);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>
    /// Hides the object only when the closing spring is over, since hiding it earlier would cut the
    /// movement off.
    /// </summary>
    private void Close() => frame.SpringClosed(() => Object.IsShown = false);
}
