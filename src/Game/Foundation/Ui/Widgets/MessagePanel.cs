using System.Numerics;

namespace GameLib.Foundation;

/// <summary>The panel of a box that says or asks something: contents above a row of buttons, which springs open.</summary>
public sealed class MessagePanel : UiPart
{
    private const float Width = 680, Margin = 40, RowHeight = 80, RowBottom = 34, ButtonsHeight = RowBottom + RowHeight + 24;

    private const float NormalRoom = 210, LeastRoom = 120, LargestRoom = 440;

    /// <summary>The extra height for a long text, or its last line would touch the divider.</summary>
    private const float Air = 24;

    private static readonly TextStyle message = Styles.Body with { Size = 32 };

    /// <summary>The colour of the spotlight on the text.</summary>
    private static readonly Vector4 light = Colour.Parse("#FF7AC838");

    /// <summary>The field that the player was typing into when the panel came.</summary>
    private TextField? left;

    /// <summary>
    /// Whether Enter presses the panel's last button, and a text field that the player was using loses the focus. False for panels that
    /// come unasked while the player writes.
    /// </summary>
    public bool TakesKeys { get; init; } = true;

    public UiBox Content { get; private set; } = null!;

    /// <summary>The label for a text. It fills the contents until it is placed otherwise.</summary>
    public Label Text { get; private set; } = null!;

    public StackLayout Buttons { get; private set; } = null!;

    /// <summary>False while the panel animates.</summary>
    public bool IsOpen => Object.IsVisible && this.Group().IsInteractable;

    /// <summary>Shows a text, with some room left above it. The panel is as high as that takes, within reason.</summary>
    public void Say(string text, float above = 0)
    {
        Text.Text = text;
        SetRoom(above + Math.Clamp(Text.PreferredHeight + Air, above > 0 ? LeastRoom : NormalRoom, LargestRoom - above));
        Text.Fill(new Margins(0, above, 0, 0));
    }

    /// <summary>Sets the height of the contents, and fits the panel to it.</summary>
    public void SetRoom(float height) => this.Height(Margin + height + ButtonsHeight);

    protected override void OnShow()
    {
        if (!TakesKeys || World.Single<UiInput>().Focus is not { } field) return;
        left = field;
        field.Unfocus();
    }

    protected override void OnHide()
    {
        if (left.Live() is { IsRunning: true } field) field.Focus();
        left = null;
    }

    protected override void Build()
    {
        this.Width(Width).AddImage("panel_popup").Fill();
        this.AddImage("glow").Along(Edge.Top, 190, new Margins(60, 12, 60, 0)).Untouchable().Tint(light);
        this.AddImage("divider").Along(Edge.Bottom, 4, new Margins(Margin, 0, Margin, RowBottom + RowHeight + 18)).Untouchable();
        Content = this.AddBox("Content").Fill(new Margins(Margin, Margin, Margin, ButtonsHeight));
        Text = Content.AddLabel("", message).Fill();
        Text.MinSize = 16;
        SetRoom(NormalRoom);
        Buttons = this.AddRow(28, Anchor.Center).Along(Edge.Bottom, RowHeight, new Margins(Margin, 0, Margin, RowBottom));
        if (TakesKeys) Object.Add(new EnterKey(Answer));
    }

    private Button? Answer()
    {
        if (!IsOpen) return null;
        var buttons = new List<Button>();
        Buttons.Object.GetAllBelow(buttons);
        var answer = buttons.FindLast(static button => button.IsRunning);
        // Players press Enter once more by habit, after typing or after an earlier question. What costs something must have been read.
        return (left != null || answer?.Surprise > UiInput.Surprise) && World.Clock.RealTime - answer?.ShownAt < answer?.Surprise ? null : answer;
    }
}
