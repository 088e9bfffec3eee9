using BenchmarkDotNet.Attributes;

namespace GameLib.Benchmarks;

/// <summary>
/// One frame of the largest board. With everything falling it may take 0.3 ms; at rest it may not allocate.
/// </summary>
[MemoryDiagnoser]
public class BoardBenchmarks : IDisposable
{
    private const int Size = 14;
    private const float Frame = 1 / 30f;

    private World world = null!;
    private int frame;

    [GlobalSetup]
    public void FillBoard()
    {
        world = new World();
        var level = MyPuzzleLevel.instance;
        level.basicSpawnTypes.AddRange(PuzzleUtil.GetMatchTypesArray());
        for (var y = 0; y <= Size; y++)
        {
            for (var x = 0; x < Size; x++)
            {
                level.SetPositionProperty(new Cell(x, y), LevelProperty.Tile, y < Size ? "Tile_L0_Ground" : "Tile_L0_SpawnSpot_D");
                level.SetPositionProperty(new Cell(x, y), LevelProperty.FlowDir, 3);
            }
        }
        PzlBoardManager.instance.ImportStage(0);
        do Step();
        while (!PuzzleManager.instance.IsPlayEnd());
        for (var i = 0; i < 100; i++) Step();
    }

    [Benchmark]
    public void Resting() => Step();

    /// <summary>Removes the lowest row again and again, so that all others never stop falling.</summary>
    [Benchmark]
    public void AllFalling()
    {
        if (frame++ % 6 == 0)
        {
            for (var x = 0; x < Size; x++)
                PzlBoardManager.instance.GetTile(new Cell(x, 0))!.GetMainBlock()?.KillSelfSilently(false);
        }
        Step();
    }

    [GlobalCleanup]
    public void Dispose()
    {
        world.Dispose();
        GC.SuppressFinalize(this);
    }

    private void Step()
    {
        world.Step(Frame);
        PuzzleManager.instance.PlayPuzzleLogic();
        world.EndFrame();
    }
}
