using System.Diagnostics;

namespace GameLib.Tests;

/// <summary>The server as a program of its own.</summary>
public sealed class ServerProgramTests
{
    private const int TimeoutMilliseconds = 300_000;

    /// <summary>Whoever copies its file afterwards has the newest minutes, too.</summary>
    [Fact]
    public void AServerWhoseWindowIsClosedPutsAllIntoItsFile()
    {
        // Windows has no signals, and no programs to send them.
        if (OperatingSystem.IsWindows()) return;
        var folder = Directory.CreateTempSubdirectory("encore-program").FullName;
        var file = Path.Combine(folder, "encore.db");
        // It would go on if the tests themselves were told to outlive their window.
        string[] hearing = OperatingSystem.IsLinux() ? ["--default-signal=HUP"] : [];
        var start = new ProcessStartInfo("env", [.. hearing, Path.Combine(AppContext.BaseDirectory, "EncoreServer"), "0", file])
        {
            RedirectStandardOutput = true,
            RedirectStandardInput = true,
        };
        start.Environment["DOTNET_EnableDiagnostics"] = "0";
        using var server = Process.Start(start)!;
        Assert.StartsWith("http", server.StandardOutput.ReadLine());
        Assert.True(File.Exists(file + "-wal"));
        using var closed = Process.Start("kill", ["-HUP", $"{server.Id}"]);
        Assert.True(server.WaitForExit(TimeoutMilliseconds), "The server went on.");
        Assert.Equal((0, false), (server.ExitCode, File.Exists(file + "-wal")));
        Directory.Delete(folder, recursive: true);
    }
}
