using GameLib.Puzzle;

namespace GameLib.Foundation;

/// <summary>
/// The frame of every window: a panel, a ribbon with the title, and a cross if it can be closed. Its contents go into
/// <see cref="Content"/>.
/// </summary>
public sealed class WindowFrame(string title) : UiPart
{
    private const float Margin = 36, RibbonHeight = 72, ButtonsHeight = 80;

    public Label Title { get; private set; } = null!;

    /// <summary>The room inside, below the ribbon and above the buttons if there are any.</summary>
    public UiBox Content { get; private set; } = null!;

    /// <summary>Adds a cross in the corner, which closes the window.</summary>
    public WindowFrame OnClose(Action close)
    {
        this.AddCloseButton().OnTap(close, ESOUND_EFFECT.button_Press);
        return this;
    }

    /// <summary>A row for buttons at the lower edge.</summary>
    public StackLayout AddButtonRow()
    {
        Content.Fill(new Margins(Margin, RibbonHeight, Margin, Margin + ButtonsHeight + Margin / 2));
        return this.AddRow(24, Anchor.Center).Along(Edge.Bottom, ButtonsHeight, new Margins(Margin, 0, Margin, Margin));
    }

    protected override void Build()
    {
        this.AddImage("panel_window").Fill();
        Content = this.AddBox("Content").Fill(new Margins(Margin, RibbonHeight, Margin, Margin));
        var ribbon = this.AddImage("ribbon_pink").At(Anchor.Top, 0, 24).Size(400, RibbonHeight).Untouchable();
        Title = ribbon.AddLabel("", Styles.Title).Fill(new Margins(64, 2, 64, 14));
        (Title.MinSize, Title.Wraps) = (20, false);
        Title.Say(title);
    }
}
