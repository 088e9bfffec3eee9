namespace GameLib.Foundation;

/// <summary>A strip with a sign and a text that springs in, stays long enough to be read, and floats away.</summary>
/// <param name="panel">The picture behind the text.</param>
/// <param name="sign">The picture before the text.</param>
/// <param name="place">The edge of the screen, or its middle, from which the strip's height is measured.</param>
/// <param name="restHeight">How far above that edge or middle the strip stays.</param>
public sealed class NoticeLook(string panel, string sign, Anchor place, float restHeight) : UiPart, IUpdated
{
    private const float SpringSeconds = 0.2f, LeaveSeconds = 0.25f;

    /// <summary>How long a notice stays at least, however short its text is.</summary>
    private const float LeastSeconds = 2;

    /// <summary>How long a player takes to look at a notice, before reading it.</summary>
    private const float LookSeconds = 0.75f;

    /// <summary>How long a player takes to read a syllable: adults read some seven a second.</summary>
    private const float SyllableSeconds = 1 / 7f;

    private const float LongestLine = 760, Side = 96, Height = 62, Above = 22, Rise = 40;

    private Label label = null!;
    private Action ended = null!;

    /// <summary>In real seconds of the world's clock: when it came up, and when it goes.</summary>
    private double start, end;

    public string Text => label.Text;

    /// <param name="text">What it says.</param>
    /// <param name="seconds">How long it stays; null for as long as it takes to read.</param>
    /// <param name="then">Runs when it has gone by itself.</param>
    /// <returns>How long it stays.</returns>
    public float Play(string text, float? seconds, Action then)
    {
        label.Text = text;
        var width = label.WidthWithin(LongestLine);
        label.Box.Width = width;
        this.Size(width + Side * 1.6f, MathF.Max(Height, label.PreferredHeight + Above));
        label.Box.Height = Box.Height;
        var whole = seconds ?? MathF.Max(LeastSeconds, LookSeconds + SyllableSeconds * text.Count(char.IsLetterOrDigit));
        (ended, start) = (then, World.Clock.RealTime);
        end = start + whole;
        Object.IsShown = true;
        Pose(0, whole);
        return whole;
    }

    public void Stop() => Object.IsShown = false;

    public void Update()
    {
        var now = World.Clock.RealTime;
        // A player who clicks this late has read the notice, and may need to see what lies below. An earlier click may belong to a double click.
        if (World.Input.PointerPressed && now > start + LeastSeconds) end = Math.Min(end, now + LeaveSeconds);
        Pose((float)(now - start), (float)(end - now));
        if (now < end) return;
        Stop();
        ended();
    }

    protected override void Build()
    {
        this.Hidden();
        this.AddImage(panel).Fill().Untouchable();
        this.AddImage(sign).At(Anchor.Left, 36).Size(36, 36).Untouchable();
        label = this.AddLabel("", Styles.Heading).At(18, 0);
    }

    private void Pose(float time, float rest)
    {
        var left = Math.Clamp(1 - rest / LeaveSeconds, 0, 1);
        this.Scale(Ease.OutBack.At(MathF.Min(1, time / SpringSeconds))).At(place, 0, restHeight + Rise * Ease.InQuad.At(left));
        this.Group().Opacity = 1 - left;
    }
}
