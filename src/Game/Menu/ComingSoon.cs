/*
 * Builds a whole screen from just a title: the header takes it, while the card with the lock says
 * the same "menu_soon" text for every such screen.
 */
namespace GameLib;

/// <summary>A placeholder for a screen that opens later.</summary>
public sealed class ComingSoon(string title) : MenuScreen
{
    protected override void Build()
    {
        this.AddFill(Styles.Ground).Fill();
        this.AddImage("rays").Untouchable().Size(1500, 1500).Opacity(0.1f);
        AddHeader(title);
        var card = Content.AddImage("panel_window").Size(640, 320).SpringsIn();
        card.AddImage("icon_lock").Untouchable().At(0, 56).Size(110, 110);
        card.AddLabel("", Styles.Heading).At(0, -50).Size(560, 80).Say("menu_soon");
    }
}
