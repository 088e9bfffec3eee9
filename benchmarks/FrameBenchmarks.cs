using System.Numerics;
using BenchmarkDotNet.Attributes;

namespace GameLib.Benchmarks;

/// <summary>One frame of a very full scene. An update has to stay below 2 ms, and neither updating nor drawing may allocate.</summary>
[MemoryDiagnoser]
public class FrameBenchmarks
{
    private const int SpriteCount = 10_000;
    private const int TweenCount = 200;
    private const int PageSize = 256;

    private readonly DrawList list = new();
    private World world = null!;
    private Camera camera = null!;
    private SceneObject blinker = null!;

    [GlobalSetup]
    public void Fill()
    {
        world = new World();
        camera = new SceneObject("Camera").Add<Camera>();
        var page = new PicturePage(PageSize, PageSize);
        var picture = new Picture("dot", page, new(0, 0, 64, 64));
        for (var i = 0; i < SpriteCount; i++)
        {
            var sprite = new SceneObject("Sprite") { LocalPosition = new(i % 100, i / 100, 0) }.Add(new Sprite { Picture = picture, Order = i % 7 });
            if (i < TweenCount) sprite.Object.MoveLocal(new Vector3(i, 50, 0), 1).Ease(Ease.InOutSine).PingPong();
        }
        blinker = new SceneObject("Blinker");
        for (var i = 0; i < 10; i++) Update();
    }

    [Benchmark]
    public void Update()
    {
        world.Step(1 / 60f);
        world.EndFrame();
    }

    [Benchmark]
    public void BuildDrawList() => list.Build(world, camera);

    /// <summary>The tree has changed since the frame before, so everything is sorted anew.</summary>
    [Benchmark]
    public void BuildDrawListOfChangedTree()
    {
        blinker.IsShown = !blinker.IsShown;
        list.Build(world, camera);
    }

    [GlobalCleanup]
    public void Clear() => world.Dispose();
}
