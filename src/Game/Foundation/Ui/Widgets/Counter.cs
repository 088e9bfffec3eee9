
namespace GameLib.Foundation;

/// <summary>How much the player has of something. The number runs to its new value.</summary>
public sealed class Counter(Picture? icon) : UiPart
{
    private const float RunSeconds = 0.5f;

    private Label number = null!;
    private int shown;
    private Tween run;
    private Button? more;

    /// <summary>How the number is written; by default with commas between the thousands.</summary>
    public Func<int, string> Format { get; set; } = static count => "{0}".With(count);

    /// <summary>Whether the plus button is shown, if the counter has one.</summary>
    public bool HasMore
    {
        set => more?.Shown(value);
    }

    public int Value
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            run.Cancel();
            if (Object is not { IsVisible: true }) Show(value);
            else run = Object.Vary(0, 1, RunSeconds, Run(shown, value)).Ease(Ease.OutCubic).RealTime();
        }
    }

    /// <summary>
    /// Adds a small plus button that leads to more. Taps on the counter's sign and number then do the same. Set the counter's width before
    /// this call.
    /// </summary>
    public Counter OnMore(Action action)
    {
        more = this.AddIconButton("plus", isPrimary: true).At(Anchor.Right, 8).Size(46, 46).OnTap(action).Reach(new Margins(28 - Box.Width, 0, 0, 0));
        number.Fill(new Margins(48, 2, 44, 2));
        return this;
    }

    protected override void Build()
    {
        this.Size(204, 44).AddImage("panel_counter").Fill();
        var image = this.AddImage(icon, "Icon").At(Anchor.Left, -10, 1).Size(54, 54).Untouchable();
        image.KeepsShape = true;
        number = this.AddLabel("0", Styles.Heading with { Size = 25 }).Fill(new Margins(48, 2, 16, 2));
        number.MinSize = 16;
    }

    private Action<float> Run(int from, int to) => share => Show((int)Math.Round(from + ((double)to - from) * share));

    private void Show(int value)
    {
        if (shown == value) return;
        shown = value;
        number.Text = Format(value);
    }
}
