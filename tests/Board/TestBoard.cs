using System.Text;
using GameLib.AssetBuilder.Levels;

namespace GameLib.Tests;

/// <summary>
/// A board written as text, played by hand, and read back as text in the same signs (see <see cref="LevelSymbols"/>).
/// The text is a level file, or just its main grid.
/// </summary>
internal sealed class TestBoard : IDisposable
{
    private const float Frame = 1 / 30f;

    private static readonly Dictionary<EBlockProductID, string> signs = LevelSymbols.Blocks
        .Where(static block => Enum.TryParse<EBlockProductID>(block.Value, out _))
        .ToDictionary(static block => Enum.Parse<EBlockProductID>(block.Value), static block => block.Key);

    public TestBoard(string text, int seed = 1)
    {
        World = new World(seed);
        Level.LoadFromJsonString(LevelFiles.Describe(IsGridOnly(text) ? "board\n" + Indent(text) : text));
        IsComplete = Board.ImportStage(0);
    }

    /// <summary>A level that ships.</summary>
    public TestBoard(int stage, int seed)
    {
        World = new World(seed);
        Assert.True(Level.LoadStage(stage) && Level.moves > 0);
        IsComplete = Board.ImportStage(stage);
    }

    public World World { get; }

    /// <summary>Whether everything on the level found its place.</summary>
    public bool IsComplete { get; }

    public MyPuzzleLevel Level => MyPuzzleLevel.instance;

    public PzlBoardManager Board => PzlBoardManager.instance;

    public PuzzleManager Play => PuzzleManager.instance;

    /// <summary>The cell in a column from the left and a row from the top of the ground.</summary>
    public WorldTile this[int column, int row] => Board.GetTile(new Cell(Board.xPosMin + column, Board.yPosMax - row))!;

    public void Step(int frames = 1)
    {
        for (; frames > 0; frames--)
        {
            World.Step(Frame);
            Play.PlayPuzzleLogic();
            World.EndFrame();
        }
    }

    /// <summary>Plays until the board rests, and returns how many frames that took, or -1 if it doesn't rest within a minute.</summary>
    public int Settle()
    {
        for (var frames = 1; frames <= 60 / Frame; frames++)
        {
            Step();
            if (Play.IsPlayEnd()) return frames;
        }
        return -1;
    }

    /// <summary>The blocks of the main layer. A cell without one is shown as bare ground.</summary>
    public override string ToString() => Show(WorldTile.Layer.MAIN);

    /// <summary>One layer of the board. Of a block that takes several hits, the number left is shown.</summary>
    public string Show(WorldTile.Layer layer)
    {
        var text = new StringBuilder();
        for (var y = Board.yPosMax; y >= Board.yPosMin; y--)
        {
            for (var x = Board.xPosMin; x <= Board.xPosMax; x++)
                text.Append(x > Board.xPosMin ? " " : "").Append(Sign(Board.GetTile(new Cell(x, y)), layer));
            text.Append(y > Board.yPosMin ? "\n" : "");
        }
        return text.ToString();
    }

    public void Dispose() => World.Dispose();

    private static string Sign(WorldTile? tile, WorldTile.Layer layer)
    {
        if (tile == null) return LevelSymbols.Nothing;
        if (tile.GetBlock(layer) is not { } block) return LevelSymbols.Ground;
        if (!signs.TryGetValue(block.productID, out var sign)) return layer == WorldTile.Layer.MAIN ? "?" : $"{block.hp.CurrentValue}";
        return block is IMatch || !char.IsAsciiDigit(sign[^1]) ? sign : $"{sign[..^1]}{block.hp.CurrentValue}";
    }

    private static bool IsGridOnly(string text) => !text.Contains("board\n", StringComparison.Ordinal);

    private static string Indent(string text) => string.Join('\n', text.Split('\n').Select(static line => " " + line));
}
