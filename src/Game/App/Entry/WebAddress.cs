using System.ComponentModel;
using System.Diagnostics;

namespace GameLib.App;

public static class WebAddress
{
    /// <summary>Accepts only web addresses, since they come from servers.</summary>
    public static void Open(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https")) return;
        try
        {
            // Windows finds the browser itself; if its file manager did it, some addresses would open a folder.
            using var browser = Process.Start(OperatingSystem.IsWindows()
                ? new ProcessStartInfo(page.AbsoluteUri) { UseShellExecute = true }
                : new ProcessStartInfo(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [page.AbsoluteUri]));
        }
        catch (Win32Exception e)
        {
            Log.Warning($"No browser could be opened: {e.Message}");
        }
    }
}
