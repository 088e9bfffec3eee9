using System.Numerics;

namespace GameLib.Foundation;

/// <summary>The panel of a box that says or asks something: contents above a row of buttons, which springs open.</summary>
public sealed class MessagePanel : UiPart
{
    private const float width = 680, margin = 40, rowHeight = 80, rowBottom = 34, buttonsHeight = rowBottom + rowHeight + 24;

    private const float normalRoom = 210, leastRoom = 120, largestRoom = 440;

    private static readonly TextStyle message = Styles.Body with { Size = 32 };

    /// <summary>A spotlight on what is said.</summary>
    private static readonly Vector4 light = Colour.Parse("#FF7AC838");

    /// <summary>The field that the player was typing into when the panel came.</summary>
    private TextField? left;

    /// <summary>Whether Enter presses its last button and no field is typed into meanwhile. Not for what comes unasked while the player writes.</summary>
    public bool TakesKeys { get; init; } = true;

    public UiBox Content { get; private set; } = null!;

    /// <summary>Fills the contents until it is placed otherwise.</summary>
    public Label Text { get; private set; } = null!;

    public StackLayout Buttons { get; private set; } = null!;

    /// <summary>False while the panel animates.</summary>
    public bool IsOpen => Object.IsVisible && this.Group().IsInteractable;

    /// <summary>Shows a text, with some room left above it. The panel is as high as that takes, within reason.</summary>
    public void Say(string text, float above = 0)
    {
        Text.Text = text;
        SetRoom(above + Math.Clamp(Text.PreferredHeight, above > 0 ? leastRoom : normalRoom, largestRoom - above));
        Text.Fill(new Margins(0, above, 0, 0));
    }

    /// <summary>Makes the contents as high as they need to be.</summary>
    public void SetRoom(float height) => this.Height(margin + height + buttonsHeight);

    protected override void OnShow()
    {
        if (!TakesKeys || World.Single<UiInput>().Focus is not { } field) return;
        left = field;
        field.Leave();
    }

    protected override void OnHide()
    {
        if (left.Live() is { IsRunning: true } field) field.Focus();
        left = null;
    }

    protected override void Build()
    {
        this.Width(width).AddImage("panel_popup").Fill();
        this.AddImage("glow").Along(Edge.Top, 190, new Margins(60, 12, 60, 0)).Untouchable().Tint(light);
        this.AddImage("divider").Along(Edge.Bottom, 4, new Margins(margin, 0, margin, rowBottom + rowHeight + 18)).Untouchable();
        Content = this.AddBox("Content").Fill(new Margins(margin, margin, margin, buttonsHeight));
        Text = Content.AddLabel("", message).Fill();
        Text.MinSize = 16;
        SetRoom(normalRoom);
        Buttons = this.AddRow(28, Anchor.Center).Along(Edge.Bottom, rowHeight, new Margins(margin, 0, margin, rowBottom));
        if (TakesKeys) Object.Add(new EnterKey(Answer));
    }

    private Button? Answer()
    {
        if (!IsOpen) return null;
        var buttons = new List<Button>();
        Buttons.Object.GetAllBelow(buttons);
        return buttons.FindLast(static button => button.IsRunning);
    }
}
