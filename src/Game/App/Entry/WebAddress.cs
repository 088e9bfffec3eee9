using System.ComponentModel;
using System.Diagnostics;

namespace GameLib.App;

public static class WebAddress
{
    /// <summary>Accepts only web addresses and uses no shell, since the addresses come from servers.</summary>
    public static void Open(string? address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("http" or "https")) return;
        var opener = OperatingSystem.IsMacOS() ? "open" : OperatingSystem.IsWindows() ? "explorer" : "xdg-open";
        try
        {
            using var browser = Process.Start(new ProcessStartInfo(opener, [page.AbsoluteUri]) { UseShellExecute = false });
        }
        catch (Win32Exception e)
        {
            Log.Warning($"No browser could be opened: {e.Message}");
        }
    }
}
