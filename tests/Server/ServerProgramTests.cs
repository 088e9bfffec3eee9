using System.Diagnostics;
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>The server as a program of its own.</summary>
public sealed class ServerProgramTests : IDisposable
{
    private const int TimeoutMilliseconds = 300_000;

    private readonly string folder = Directory.CreateTempSubdirectory("encore-program").FullName;
    private readonly List<Process> started = [];

    /// <summary>When its window is closed, the server moves everything into its file, so that a copy of that file includes the last minutes.</summary>
    [Fact]
    public void AServerWhoseWindowIsClosedPutsAllIntoItsFile()
    {
        // Windows has no signals, and no programs to send them.
        if (OperatingSystem.IsWindows()) return;
        var file = Path.Combine(folder, "encore.db");
        var server = Start("0", file);
        Assert.StartsWith("http", server.StandardOutput.ReadLine());
        Assert.True(File.Exists(file + "-wal"));
        using var closed = Process.Start("kill", ["-HUP", $"{server.Id}"]);
        Assert.True(server.WaitForExit(TimeoutMilliseconds), "The server went on.");
        Assert.Equal((0, false), (server.ExitCode, File.Exists(file + "-wal")));
    }

    /// <summary>
    /// The game's folder is replaced with each new version, so the players are stored elsewhere. Servers that have stored them in the
    /// game's folder go on with those.
    /// </summary>
    [Theory]
    [InlineData("", "0", "data", "There are none yet.")]
    [InlineData("", "0 encore.db", "data", "There are none yet.")]
    [InlineData("game/encore.db", "0", "game", "There are none yet.")]
    [InlineData("game/encore.db.good", "0 encore.db", "game", "There are none yet.")]
    [InlineData("", "0 ./encore.db", "game", "There are none yet.")]
    [InlineData("game/encore.db data/encore.db.good", "0", "game", "Another encore.db lies in ")]
    [InlineData("game/encore.db data/encore.db", "0 ./encore.db", "game", "There are none yet.")]
    public void DancersOutliveTheGamesFolder(string older, string line, string home, string advice)
    {
        foreach (var place in (string[])["game", "data"]) Directory.CreateDirectory(Path.Combine(folder, place));
        foreach (var file in older.Split(' ', StringSplitOptions.RemoveEmptyEntries)) File.Create(Path.Combine(folder, file)).Dispose();
        var server = Start(line.Split(' '));
        server.StandardOutput.ReadLine();
        Assert.EndsWith(Path.Combine(folder, home), server.StandardOutput.ReadLine());
        Assert.StartsWith(advice, server.StandardOutput.ReadLine());
        Assert.Equal([home], from place in Directory.GetDirectories(folder) where File.Exists(Path.Combine(place, "encore.db-wal")) select Path.GetFileName(place));
    }

    /// <summary>The server's help has a database statement with which its owner can give a lost dancer to a new account.</summary>
    [Fact]
    public async Task AFriendGetsBackTheDancerWhoseKeyIsLost()
    {
        var help = Start("--help");
        var statement = help.StandardOutput.ReadToEnd().Split('\n').Single(static line => line.Contains("UPDATE")).Replace("OLD", "민지").Replace("NEW", "새민지");
        var file = Path.Combine(folder, "friends.db");
        var server = Start("0", file);
        using ServerPlayer lost = new(server.StandardOutput.ReadLine()!), player = new(lost.Address);
        await lost.SignUp("민지", "f");
        await player.SignUp("새민지", "f");
        server.Kill();
        server.WaitForExit();
        using (var store = new Database(file)) store.Run(statement);
        var next = Start("0", file);
        player.Address = next.StandardOutput.ReadLine()!;
        await player.Ask(new FNetProtocol.SignIn.Req(1, player.GuestId, 31, "", ""));
        Assert.Equal(lost.Number, player.Number);
    }

    public void Dispose()
    {
        foreach (var program in started)
        {
            program.Kill();
            program.WaitForExit();
            program.Dispose();
        }
        Directory.Delete(folder, recursive: true);
    }

    private Process Start(params string[] arguments)
    {
        var program = Path.Combine(AppContext.BaseDirectory, "EncoreServer");
        // The server would ignore the signal if the tests themselves were started in a way that outlives their window.
        var start = new ProcessStartInfo(OperatingSystem.IsLinux() ? "env" : program, OperatingSystem.IsLinux() ? ["--default-signal=HUP", program, .. arguments] : arguments)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            RedirectStandardInput = true,
            WorkingDirectory = Directory.CreateDirectory(Path.Combine(folder, "game")).FullName,
        };
        start.Environment["DOTNET_EnableDiagnostics"] = "0";
        start.Environment[DataFolder.Variable] = Path.Combine(folder, "data");
        var server = Process.Start(start)!;
        started.Add(server);
        // Adds the server's errors to the test's output, which is only shown if the test fails. The server itself would write them to the console at
        // once.
        server.ErrorDataReceived += static (_, line) =>
        {
            if (line.Data is { } text) Log.Info($"The server says: {text}");
        };
        server.BeginErrorReadLine();
        return server;
    }
}
