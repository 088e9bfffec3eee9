using BenchmarkDotNet.Configs;
using BenchmarkDotNet.Running;

// Each benchmark is built by itself with the whole game, which takes a busy machine some minutes.
BenchmarkSwitcher.FromAssembly(typeof(Program).Assembly).Run(args, ManualConfig.Create(DefaultConfig.Instance).WithBuildTimeout(TimeSpan.FromMinutes(15)));
