using GameLib.Foundation;

namespace GameLib.App;

/// <summary>An icon button that leads to a screen, with a red dot for news.</summary>
public sealed class MenuButton(string sign, string text) : UiPart
{
    private Image redDot = null!;

    public Button Button { get; private set; } = null!;

    public bool HasNews
    {
        get => redDot.Object.IsShown;
        set => redDot.Shown(value);
    }

    protected override void Build()
    {
        this.Size(84, 96);
        Button = this.AddButton("button_round").At(Anchor.Top).Size(68, 68);
        Button.AddImage("icon_" + sign).Untouchable().At(0, 3).Size(42, 42);
        redDot = Button.AddImage("badge_dot").Untouchable().At(Anchor.TopRight, 4, 4).Size(26, 26).Hidden();
        var name = this.AddLabel("", Styles.Heading with { Size = 18, Outline = 2 }).Along(Edge.Bottom, 26).Say(text);
        name.MinSize = 12;
    }
}
