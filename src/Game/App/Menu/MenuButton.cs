using GameLib.Foundation;
using GameLib.Menu;

namespace GameLib.App;

/// <summary>An icon button that leads to a screen, with a red dot for news.</summary>
public sealed class MenuButton(string sign, MenuPlace place) : UiPart
{
    private Image redDot = null!, icon = null!, padlock = null!;
    private Label name = null!;

    public Button Button { get; private set; } = null!;

    public bool HasNews
    {
        get => redDot.Object.IsShown;
        set => redDot.Shown(value);
    }

    /// <summary>Makes it larger or smaller than the others. A place that isn't open yet never matters.</summary>
    public void Stress(bool matters)
    {
        var isOpen = place.Gate.IsOpen;
        icon.Shown(isOpen);
        padlock.Shown(!isOpen);
        matters &= isOpen;
        var (width, face) = matters ? (98, 80) : (70, 54);
        this.Size(width, face + 28).Grow(width);
        Button.Size(face, face);
        icon.Size(face * 0.62f, face * 0.62f);
        name.Style = name.Style with { Size = matters ? 20 : 16 };
    }

    protected override void Build()
    {
        this.Size(84, 96);
        Button = this.AddButton("button_round").At(Anchor.Top).Size(68, 68);
        icon = Button.AddImage("icon_" + sign).Untouchable().At(0, 3).Size(42, 42);
        padlock = Button.AddLock(place.Gate).At(0, 14).Scale(0.75f).Hidden();
        redDot = Button.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 4, 4).Size(26, 26).Hidden();
        name = this.AddLabel("", Styles.Heading with { Size = 18, Outline = 2 }).Along(Edge.Bottom, 26).Say(place.Name);
        name.MinSize = 12;
    }
}
