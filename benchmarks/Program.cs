using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Running;
using GameLib.Benchmarks;

if (args is ["tour", ..])
    return TourGuide.Run(args.ElementAtOrDefault(1) ?? "1");
// Each benchmark is built by itself with the whole game, which takes a busy machine some minutes.
BenchmarkSwitcher.FromAssembly(typeof(TourGuide).Assembly).Run(args, ManualConfig.Create(DefaultConfig.Instance).WithBuildTimeout(TimeSpan.FromMinutes(15)));
return 0;
