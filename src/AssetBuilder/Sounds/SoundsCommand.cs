/*
 * Picks sounds from GameSounds by a piece of their name and makes and writes them in parallel, one
 * WAV file each.
 */
using System.Diagnostics;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>"sounds --out DIR [--filter TEXT]": writes the game's sounds as WAV files, to listen to them.</summary>
public static class SoundsCommand
{
    public static int Run(string[] args)
    {
        // Without a folder nothing is made, and the exit code is 2 rather than 0.
        if (args.Option("--out") is not { } folder)
        {
            Console.Error.WriteLine("Usage: sounds --out DIR [--filter TEXT]");
            return 2;
        }

        Directory.CreateDirectory(folder);
        var filter = args.Option("--filter") ?? "";
        var clock = Stopwatch.StartNew();
        var wanted = GameSounds.All().Where(sound => sound.Name.Contains(filter, StringComparison.OrdinalIgnoreCase)).ToList();
        // Each wave is made only here, inside the parallel loop, so a Make function must bear
        // running beside the others.
        Parallel.ForEach(wanted, sound => WaveFile.Write(Path.Combine(folder, sound.Name + ".wav"), sound.Make(), sound.Channels));
        Console.WriteLine($"{wanted.Count} sounds in {clock.Elapsed.TotalSeconds:0.0} s");
        return 0;
    }
}
