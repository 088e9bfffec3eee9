using BenchmarkDotNet.Attributes;

namespace GameLib.Benchmarks;

/// <summary>A screen of 500 parts in rows and columns. Laying out all of it may take 1 ms; neither that nor resting may allocate.</summary>
[MemoryDiagnoser]
public class LayoutBenchmarks : IDisposable
{
    private World world = null!;
    private int frame;

    [GlobalSetup]
    public void Compose()
    {
        world = new World();
        var column = new SceneObject("Canvas").Add<Canvas>().AddColumn(2).Fill();
        column.IsStretched = true;
        for (var i = 0; i < 50; i++)
        {
            var row = column.AddRow(2).Height(12);
            for (var j = 0; j < 9; j++) row.AddFill(Colour.White).Size(10, 10).Grow(j % 3);
        }
        Resting();
    }

    [Benchmark]
    public void Resting() => world.Step(1 / 30f);

    /// <summary>Every part changes its size.</summary>
    [Benchmark]
    public void Resizing()
    {
        world.Single<Display>().Size = new(1280 + frame++ % 100, 720);
        world.Step(1 / 30f);
    }

    public void Dispose()
    {
        world.Dispose();
        GC.SuppressFinalize(this);
    }
}
