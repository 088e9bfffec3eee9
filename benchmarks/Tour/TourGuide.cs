using System.Diagnostics;
using GameLib.Engine;

namespace GameLib.Benchmarks;

/// <summary>Starts the game that ./play starts, with a player of its own and the tour in it.</summary>
internal static class TourGuide
{
    public static void Run(string rounds)
    {
        var here = typeof(TourGuide).Assembly.Location;
        var game = Path.Combine(Path.GetDirectoryName(here)!.Replace("benchmarks", Path.Combine("src", "Game"), StringComparison.Ordinal), "Encore");
        var data = Directory.CreateTempSubdirectory("encore-tour");
        try
        {
            var start = new ProcessStartInfo(game);
            start.Environment["DOTNET_STARTUP_HOOKS"] = here;
            start.Environment[Tour.Rounds] = rounds;
            start.Environment[DataFolder.Variable] = data.FullName;
            using var playing = Process.Start(start)!;
            playing.WaitForExit();
        }
        finally
        {
            data.Delete(recursive: true);
        }
    }
}
