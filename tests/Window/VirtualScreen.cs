using System.Diagnostics;

namespace GameLib.Tests;

/// <summary>A screen that exists in memory only, and the hands that use it.</summary>
internal sealed class VirtualScreen : IDisposable
{
    /// <summary>Milliseconds after which something hangs, however busy the machine is.</summary>
    public const int Patience = 60_000;

    private readonly Process server;

    private VirtualScreen(Process server, string display)
    {
        this.server = server;
        Display = display;
    }

    public string Display { get; }

    /// <summary>Starts a screen, or ends the test as skipped where that can't be.</summary>
    public static VirtualScreen Open()
    {
        foreach (var tool in (string[])["Xvfb", "xdotool"])
            if (!IsInstalled(tool))
                Assert.Skip($"{tool} is not installed.");
        // The server chooses a free number itself and tells it on its output.
        var server = Start("Xvfb", "", "-displayfd", "1", "-screen", "0", "1280x800x24", "+extension", "GLX", "+render");
        var number = server.StandardOutput.ReadLine();
        Assert.False(string.IsNullOrEmpty(number), "Xvfb did not start.");
        return new VirtualScreen(server, $":{number}");
    }

    public Process Start(string program, params string[] arguments) => Start(program, Display, arguments);

    /// <summary>Moves, clicks and types like a person.</summary>
    public void Do(params string[] arguments)
    {
        using var hand = Start("xdotool", arguments);
        Assert.True(hand.WaitForExit(Patience));
        Assert.True(hand.ExitCode == 0, $"xdotool {string.Join(' ', arguments)}: {hand.StandardError.ReadToEnd()}");
    }

    public void Dispose()
    {
        server.Kill();
        server.Dispose();
    }

    private static bool IsInstalled(string tool) =>
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator).Any(folder => File.Exists(Path.Combine(folder, tool)));

    private static Process Start(string program, string display, params string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = display;
        start.Environment["SDL_VIDEODRIVER"] = "x11";
        start.Environment["ALSOFT_DRIVERS"] = "null";
        // Nobody's own player takes part.
        start.Environment[DataFolder.Variable] = Path.Combine(Path.GetTempPath(), "encore-window-tests");
        return Process.Start(start)!;
    }
}
