using System.Runtime.Loader;
using GameLib.Benchmarks;

/// <summary>The runtime calls this in the game's process before the game itself begins: so the very program that players start is measured.</summary>
internal static class StartupHook
{
    public static void Initialize()
    {
        var folder = Path.GetDirectoryName(typeof(StartupHook).Assembly.Location)!;
        // Libraries that the game doesn't bring along lie beside this program.
        AssemblyLoadContext.Default.Resolving += (context, name) =>
            Path.Combine(folder, $"{name.Name}.dll") is var file && File.Exists(file) ? context.LoadFromAssemblyPath(file) : null;
        Join();
    }

    private static void Join()
    {
        var before = CommonModulesInstance.woken;
        CommonModulesInstance.woken = root =>
        {
            before?.Invoke(root);
            // The game also has worlds in the background, which the player doesn't see.
            if (root.World.Find<Tour>() != null || Tour.HasBegun) return;
            root.World.Single<HomeServer>().Adjust = CheatRequests.AddTo;
            root.Object.Add<Tour>();
        };
    }
}
