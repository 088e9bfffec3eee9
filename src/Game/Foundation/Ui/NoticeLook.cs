namespace GameLib.Foundation;

/// <summary>A strip with a sign and a text that springs in, stays long enough to be read, and floats away.</summary>
/// <param name="panel">The picture behind the text.</param>
/// <param name="sign">The picture before the text.</param>
/// <param name="place">The edge or the middle from which it keeps its distance.</param>
/// <param name="restHeight">How far above that it stays.</param>
public sealed class NoticeLook(string panel, string sign, Anchor place, float restHeight) : UiPart
{
    /// <summary>All in seconds.</summary>
    private const float length = UIMainNotice.Seconds, springTime = 0.2f, leaveTime = 0.25f;

    private const float longestLine = 760, side = 96, height = 62, above = 22, rise = 40;

    private Label label = null!;

    public string Text => label.Text;

    public void Play(string text, Action ended)
    {
        label.Text = text;
        var width = label.WidthWithin(longestLine);
        label.Box.Width = width;
        this.Size(width + side * 1.6f, MathF.Max(height, label.PreferredHeight + above));
        label.Box.Height = Box.Height;
        Object.IsShown = true;
        Pose(0);
        Object.Vary(0, length, length, Pose).RealTime().OnEnd(() =>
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

    private void Pose(float time)
    {
        var left = Math.Clamp((time - length + leaveTime) / leaveTime, 0, 1);
        this.Scale(Ease.OutBack.At(MathF.Min(1, time / springTime))).At(place, 0, restHeight + rise * Ease.InQuad.At(left));
        this.Group().Opacity = 1 - left;
    }
}
