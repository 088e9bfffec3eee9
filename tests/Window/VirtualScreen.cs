using System.Diagnostics;

namespace GameLib.Tests;

/// <summary>A screen that exists in memory only, the hands that use it, and the programs on it, which end with it.</summary>
internal sealed class VirtualScreen : IDisposable
{
    /// <summary>After how long a program counts as hanging, however busy the machine is.</summary>
    public const int TimeoutMilliseconds = 60_000;

    private readonly Process server;
    private readonly List<Process> programs = [];

    private VirtualScreen(Process server, string display)
    {
        this.server = server;
        Display = display;
    }

    public string Display { get; }

    /// <summary>The folder in which the programs keep their data, so that they neither use those of a real player nor of an earlier run.</summary>
    public string Folder { get; } = Directory.CreateTempSubdirectory("encore-window").FullName;

    /// <summary>Starts a screen, or ends the test as skipped where that can't be.</summary>
    public static VirtualScreen Open()
    {
        foreach (var tool in (string[])["Xvfb", "xdotool"])
        {
            if (!IsInstalled(tool))
                Assert.Skip($"{tool} is not installed.");
        }
        // The display server chooses a free display number itself, and writes it to its output.
        var server = Process.Start(new ProcessStartInfo("Xvfb", ["-displayfd", "1", "-screen", "0", "1280x800x24", "+extension", "GLX", "+render"])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        var number = server.StandardOutput.ReadLine();
        Assert.False(string.IsNullOrEmpty(number), "Xvfb did not start.");
        return new VirtualScreen(server, $":{number}");
    }

    public Process Start(string program, params string[] arguments)
    {
        programs.Add(Run(program, arguments));
        return programs[^1];
    }

    /// <summary>Moves, clicks and types like a person.</summary>
    public void Do(params string[] arguments)
    {
        using var hand = Run("xdotool", arguments);
        Assert.True(hand.WaitForExit(TimeoutMilliseconds));
        Assert.True(hand.ExitCode == 0, $"xdotool {string.Join(' ', arguments)}: {hand.StandardError.ReadToEnd()}");
    }

    public void Dispose()
    {
        foreach (var program in programs.Append(server))
        {
            program.Kill();
            program.WaitForExit();
            program.Dispose();
        }
        Directory.Delete(Folder, recursive: true);
    }

    private static bool IsInstalled(string tool) =>
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator).Any(folder => File.Exists(Path.Combine(folder, tool)));

    private Process Run(string program, string[] arguments)
    {
        var start = new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["DISPLAY"] = Display;
        start.Environment["SDL_VIDEODRIVER"] = "x11";
        start.Environment["ALSOFT_DRIVERS"] = "null";
        start.Environment[DataFolder.Variable] = Folder;
        // A killed program would leave its debugger's pipes.
        start.Environment["DOTNET_EnableDiagnostics"] = "0";
        return Process.Start(start)!;
    }
}
