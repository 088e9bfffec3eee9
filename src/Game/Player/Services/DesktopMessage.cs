using System.ComponentModel;
using System.Diagnostics;

namespace GameLib.Player;

/// <summary>Shows messages through the desktop's own notification service.</summary>
public static class DesktopMessage
{
    /// <summary>Whether this system can show desktop messages.</summary>
    public static bool IsPossible => OperatingSystem.IsLinux() || OperatingSystem.IsMacOS();

    /// <summary>Shows a message after some seconds, even if the game draws no frames meanwhile.</summary>
    public static void Schedule(string title, string body, long seconds, CancellationToken cancel) => _ = Wait(title, body, TimeSpan.FromSeconds(seconds), cancel);

    private static async Task Wait(string title, string body, TimeSpan time, CancellationToken cancel)
    {
        await Task.Delay(time, cancel).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        if (!cancel.IsCancellationRequested) Show(title, body);
    }

    /// <summary>The texts are passed as arguments and never through a shell.</summary>
    private static void Show(string title, string body)
    {
        ProcessStartInfo? service = OperatingSystem.IsLinux() ? new("notify-send", ["--app-name=Encore", title, body])
            : OperatingSystem.IsMacOS() ? new("osascript", ["-e", "on run t", "-e", "display notification (item 2 of t) with title (item 1 of t)", "-e", "end run", title, body])
            : null;
        if (service == null) return;
        try
        {
            using var sent = Process.Start(service);
        }
        catch (Win32Exception e)
        {
            Log.Warning($"The desktop shows no messages: {e.Message}");
        }
    }
}
