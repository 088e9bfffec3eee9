namespace GameLib.Foundation;

/// <summary>A strip with a sign and a text that springs in, stays long enough to be read, and floats away.</summary>
/// <param name="panel">The picture behind the text.</param>
/// <param name="sign">The picture before the text.</param>
/// <param name="place">The edge or the middle from which it keeps its distance.</param>
/// <param name="restHeight">How far above that it stays.</param>
public sealed class NoticeLook(string panel, string sign, Anchor place, float restHeight) : UiPart
{
    private const float SpringSeconds = 0.2f, LeaveSeconds = 0.25f;

    private const float LongestLine = 760, Side = 96, Height = 62, Above = 22, Rise = 40;

    private Label label = null!;

    public string Text => label.Text;

    public void Play(string text, float seconds, Action ended)
    {
        label.Text = text;
        var width = label.WidthWithin(LongestLine);
        label.Box.Width = width;
        this.Size(width + Side * 1.6f, MathF.Max(Height, label.PreferredHeight + Above));
        label.Box.Height = Box.Height;
        Object.IsShown = true;
        Pose(0, seconds);
        Object.Vary(0, seconds, seconds, time => Pose(time, seconds - time)).RealTime().OnEnd(() =>
        {
            Stop();
            ended();
        });
    }

    public void Stop()
    {
        Object.CancelTweens();
        Object.IsShown = false;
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
