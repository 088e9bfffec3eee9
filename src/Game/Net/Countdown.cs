using GameLib.Foundation;

namespace GameLib.Net;

/// <summary>
/// Makes a text count down to a moment of the server's clock: <c>label.CountDownTo(toTs, Renew)</c>. Hidden texts don't
/// count. If the end passes meanwhile, the callback runs when the text is shown again.
/// </summary>
public sealed class Countdown : Component, IUpdated
{
    private Label label = null!;
    private Func<TimeSpan, string> format = InHours;
    private Action? ended;
    private long until;
    private TimeSpan shown;

    /// <summary>"26:03:59"</summary>
    public static string InHours(TimeSpan left) => "{0:00}:{1:00}:{2:00}".With((int)left.TotalHours, left.Minutes, left.Seconds);

    public void Update()
    {
        var left = TimeLeft.Until(until);
        if (left != shown) Show(left);
        if (left > TimeSpan.Zero) return;
        IsEnabled = false;
        var told = ended;
        ended = null;
        told?.Invoke();
    }

    internal void Begin(long _until, Action? _ended, Func<TimeSpan, string>? _format)
    {
        until = _until;
        ended = _ended;
        format = _format ?? InHours;
        Show(TimeLeft.Until(until));
        IsEnabled = true;
    }

    protected override void OnAttach() => label = Object.Get<Label>()!;

    private void Show(TimeSpan left)
    {
        shown = left;
        label.Text = format(left);
    }
}
