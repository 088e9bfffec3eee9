using System.Reflection;
using System.Runtime.Loader;
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>The server's program comes without the libraries that open windows, draw and play sounds.</summary>
public sealed class LeanServerTests
{
    private static readonly string[] left = ["MonoGame.Framework", "FontStashSharp.MonoGame", "Concentus", "NVorbis"];

    [Fact]
    public void ResidentsPlayWithoutThem()
    {
        var lean = new LeanContext();
        var tests = lean.LoadFromAssemblyPath(typeof(LeanServerTests).Assembly.Location);
        var play = tests.GetType(typeof(LeanServerTests).FullName!)!.GetMethod(nameof(Play), BindingFlags.NonPublic | BindingFlags.Static)!;
        Assert.True((int)play.Invoke(null, null)! > 0);
        Assert.Empty(lean.Assemblies.Select(static one => one.GetName().Name).Intersect(left));
    }

    /// <summary>Has a resident, one of the server's invented players, play for a minute, and returns the score.</summary>
    private static int Play()
    {
        const float frame = 1 / 33f;
        const int seconds = 60;
        var board = Opponents.ForDuel(new GameRules(Path.Combine(AppContext.BaseDirectory, "bundles")), stage: 1, skill: 1, seed: 1);
        for (var i = 0; i < 3 / frame; i++) board.Step(frame);
        board.Begin();
        for (var i = 0; i < seconds / frame; i++) board.Step(frame);
        return board.Score;
    }

    /// <summary>
    /// Loads all assemblies beside the tests a second time, but none of the libraries that the server lacks. Sharing those that are loaded
    /// already would affect other tests: a second engine takes over the handling of errors in event streams.
    /// </summary>
    private sealed class LeanContext() : AssemblyLoadContext("lean")
    {
        protected override Assembly? Load(AssemblyName name)
        {
            if (left.Contains(name.Name)) throw new FileNotFoundException($"{name.Name} isn't there.");
            var file = Path.Combine(AppContext.BaseDirectory, name.Name + ".dll");
            return File.Exists(file) ? LoadFromAssemblyPath(file) : null;
        }
    }
}
