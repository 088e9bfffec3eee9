using System.Diagnostics;

namespace GameLib.Benchmarks;

/// <summary>Starts the game that ./play starts, with a player of its own and the tour in it.</summary>
internal static class TourGuide
{
    /// <summary>How long a tour may print nothing before it counts as stuck. Every single step is much shorter.</summary>
    private static readonly TimeSpan timeout = TimeSpan.FromMinutes(3);

    /// <returns>The exit code: 0 when everything was seen.</returns>
    public static int Run(string rounds)
    {
        if (!int.TryParse(rounds, out var count) || count < 0)
        {
            Console.Error.WriteLine("tour N: N is how many rounds to make; with 0 only the menu at rest is measured.");
            return 2;
        }
        var here = typeof(TourGuide).Assembly.Location;
        var bin = Path.GetDirectoryName(here)!;
        var project = Path.GetFullPath(Path.Combine(bin, "..", "..", ".."));
        var game = Path.GetFullPath(Path.Combine(project, "..", "src", "Game", Path.GetRelativePath(project, bin), OperatingSystem.IsWindows() ? "Encore.exe" : "Encore"));
        if (!File.Exists(game))
        {
            Console.Error.WriteLine("Build the game first: ./play");
            return 2;
        }
        var data = Directory.CreateTempSubdirectory("encore-tour");
        try
        {
            var start = new ProcessStartInfo(game) { RedirectStandardOutput = true };
            start.Environment["DOTNET_STARTUP_HOOKS"] = here;
            start.Environment[Tour.Rounds] = rounds;
            start.Environment[DataFolder.Variable] = data.FullName;
            // The same setting as in ./play.
            start.Environment["GLIBC_TUNABLES"] = "glibc.malloc.hugetlb=1";
            using var playing = Process.Start(start)!;
            var isComplete = Follow(playing);
            if (!isComplete) Console.WriteLine("The tour broke off; what is above holds.");
            return isComplete ? 0 : 1;
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }
    /// <summary>Prints the game's output until the game ends, and kills the game if it is stuck.</summary>
    private static bool Follow(Process playing)
    {
        var isComplete = false;
        while (true)
        {
            var line = playing.StandardOutput.ReadLineAsync();
            if (!line.Wait(timeout)) break;
            if (line.Result == null) return isComplete;
            Console.WriteLine(line.Result);
            isComplete |= line.Result == Tour.End;
        }
        playing.Kill(entireProcessTree: true);
        playing.WaitForExit();
        return isComplete;
    }
}
