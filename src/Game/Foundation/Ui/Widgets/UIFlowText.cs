namespace GameLib.Foundation;

/// <summary>A line of text that scrolls through its box again and again when it is too long for it, even in somewhat smaller letters.</summary>
public sealed class UIFlowText(TextStyle style) : UiPart
{
    private const float Pause = 1;

    /// <summary>How far a line may shrink before it scrolls instead, as a share of its size.</summary>
    private const float LeastShare = 0.7f;

    /// <summary>The smallest size to which a line may shrink before it scrolls instead.</summary>
    private const float LeastSize = 12;

    private Label txt = null!;
    private float delta_;

    /// <summary>How far the line may slide out of the box on each side.</summary>
    public float offset_ { get; init; } = 15;

    /// <summary>How long a line takes to scroll, in seconds for each unit of half the width that doesn't fit.</summary>
    public float timeConrol { get; init; } = 0.03f;

    public string text => txt.Text;

    /// <param name="_text">The line.</param>
    /// <param name="_is_alignment">Whether a line that fits begins at the left.</param>
    public void Set(string _text, bool _is_alignment)
    {
        Object.IsShown = true;
        txt.Text = _text;
        FlowStart(_is_alignment);
    }

    public void FlowStart(bool _is_alignment)
    {
        txt.Object.CancelTweens();
        txt.Style = style;
        var width = txt.PreferredWidth;
        if (width > Box.Width && Box.Width > 0)
        {
            var least = MathF.Min(style.Size, MathF.Max(LeastSize, style.Size * LeastShare));
            txt.Style = style with { Size = MathF.Max(least, MathF.Floor(style.Size * Box.Width / width)) };
            width = txt.PreferredWidth;
        }
        delta_ = (width - Box.Width) / 2;
        if (delta_ > 0)
        {
            txt.Align = Anchor.Center;
            txt.Width(width);
            Flow();
            return;
        }
        txt.Fill();
        if (_is_alignment) txt.Align = Anchor.Left;
    }

    public void Flow()
    {
        // A line that was set while it was hidden is moving already.
        txt.Object.CancelTweens();
        var way = delta_ + offset_;
        txt.At(way, 0);
        txt.Object.MoveLocal(txt.Object.LocalPosition with { X = txt.Object.LocalPosition.X - 2 * way }, delta_ * timeConrol).Delay(Pause)
            .OnEnd(() => txt.Object.After(Pause, Flow));
    }

    protected override void Build()
    {
        txt = this.AddPart(new ClipBox(), "View").Fill().AddLabel("", style).Fill();
        txt.Wraps = false;
    }

    /// <summary>A line that was hidden while it moved starts again.</summary>
    protected override void OnShow()
    {
        if (delta_ > 0) Flow();
    }

    protected override void OnHide() => txt.Object.CancelTweens();
}
