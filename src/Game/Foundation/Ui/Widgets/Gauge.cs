namespace GameLib.Foundation;

/// <summary>A bar that glides to the share it is given, from 0 to 1.</summary>
public sealed class Gauge(string colour) : UiPart
{
    private Image fill = null!;
    private Tween glide;

    /// <summary>
    /// How long the bar glides to a new share. Set it higher for something that the player waits for. 0 is for shares that grow smoothly by
    /// themselves, and for rows of a list, which are reused for other entries.
    /// </summary>
    public float GlideSeconds { get; init; } = 0.3f;

    /// <summary>A text on the bar; empty at first.</summary>
    public Label Label { get; private set; } = null!;

    public float Share
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (field == value) return;
            field = value;
            glide.Cancel();
            if (GlideSeconds == 0 || Object is not { IsVisible: true }) fill.Share = value;
            else glide = Object.Vary(fill.Share, value, GlideSeconds, share => fill.Share = share).Ease(Ease.OutQuad).RealTime();
        }
    }

    /// <summary>Shows how much is done of a goal, on the bar and in numbers. Without a goal the bar is full.</summary>
    public void Show(int done, int goal)
    {
        Share = goal > 0 ? (float)done / goal : 1;
        Label.Text = goal > 0 ? "{0}/{1}".With(Math.Min(done, goal), goal) : "{0}".With(done);
    }

    /// <inheritdoc cref="Show(int, int)"/>
    public void Show((int Done, int Goal) progress) => Show(progress.Done, progress.Goal);

    protected override void Build()
    {
        this.Size(300, 30).AddImage("gauge_track").Fill();
        fill = this.AddImage("gauge_" + colour).Fill();
        fill.Share = 0;
        Label = this.AddLabel("", Styles.Heading with { Size = 20, Outline = 2, OutlineColour = Colour.Parse("#1A0B45") }).Fill(2);
        (Label.Wraps, Label.MinSize) = (false, 10);
    }
}
