using GameLib.Foundation;
using GameLib.Menu;

namespace GameLib.App;

/// <summary>An icon button that leads to a screen, with a red dot for news.</summary>
public sealed class MenuButton(string sign, MenuPlace place) : UiPart
{
    private Image redDot = null!, icon = null!, padlock = null!;

    public Button Button { get; private set; } = null!;

    public bool HasNews => redDot.Object.IsShown;

    /// <summary>Shows whether there is news, and a padlock until the player's level opens the place.</summary>
    public void ShowNews(bool hasNews)
    {
        redDot.Shown(hasNews);
        icon.Shown(place.Gate.IsOpen);
        padlock.Shown(!place.Gate.IsOpen);
    }

    protected override void Build()
    {
        this.Size(84, 100);
        // Players who don't know the icons yet press the name, so it belongs to the button.
        Button = this.AddButton("button_round").At(Anchor.Top).Size(72, 72).Reach(new Margins(-7, 0, -7, -28));
        icon = Button.AddImage("icon_" + sign).Untouchable().At(0, 3).Size(45, 45);
        padlock = Button.AddLock(place.Gate).At(0, 14).Scale(0.75f);
        redDot = Button.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 3, 3).Size(26, 26).Hidden();
        this.AddLabel("", Styles.Heading with { Size = 18, Outline = 2 }).Along(Edge.Bottom, 26, Margins.Of(4, 0)).Say(place.Name).MinSize = 11;
    }
}
