using GameLib.Puzzle;

namespace GameLib.App;

/// <summary>A cell object of the level tools' grid: where it lies and which cells it covers.</summary>
public class TileProperty : Component
{
    public string tileName { get; set; } = "";

    /// <summary>The lower left cell.</summary>
    public Cell pos { get; set; }

    public Cell[] cells => GetCells(pos, size);

    /// <summary>Width and height in cells.</summary>
    public Cell size { get; set; } = new(1, 1);

    /// <summary>The cells of a rectangle, column by column.</summary>
    public static Cell[] GetCells(Cell pos, Cell size)
    {
        var covered = new Cell[size.X * size.Y];
        for (var i = 0; i < covered.Length; i++) covered[i] = pos + new Cell(i / size.Y, i % size.Y);
        return covered;
    }

    public static Cell GetSizeByTileName(string name) => new(1, name.Contains("Dripper", StringComparison.Ordinal) ? 2 : 1);
}
