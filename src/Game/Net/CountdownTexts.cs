namespace GameLib.Net;

public static class CountdownTexts
{
    /// <summary>Counts down to a second of the server's clock, once a second.</summary>
    /// <param name="label">The text.</param>
    /// <param name="until">The moment.</param>
    /// <param name="ended">Runs once when it has come.</param>
    /// <param name="format">The format of the time left; hours, minutes and seconds unless told otherwise.</param>
    public static Label CountDownTo(this Label label, long until, Action? ended = null, Func<TimeSpan, string>? format = null)
    {
        label.Box.Object.GetOrAdd<Countdown>().Begin(until, ended, format);
        return label;
    }

    /// <summary>Stops counting. The callback doesn't run any more.</summary>
    public static void StopCounting(this Label label) => label.Box.Object.Get<Countdown>()?.IsEnabled = false;
}
