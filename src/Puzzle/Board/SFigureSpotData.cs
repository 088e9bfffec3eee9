namespace GameLib.Puzzle;

/// <summary>A place where a figure may be buried, and how it lies there.</summary>
public readonly struct SFigureSpotData
{
    public enum SizeType { SMALL, LARGE }

    /// <param name="pos">The lower left cell.</param>
    /// <param name="flip">Turns the figure by half a turn.</param>
    public SFigureSpotData(int typeIdx, Cell pos, int sizeX, int sizeY, bool flip)
    {
        (this.typeIdx, this.pos, this.sizeX, this.sizeY) = (typeIdx, pos, sizeX, sizeY);
        if (!IsValidSize(sizeX, sizeY))
        {
            this.typeIdx = 0;
            cells = [];
            return;
        }
        sizeType = sizeX * sizeY == 2 ? SizeType.SMALL : SizeType.LARGE;
        var lies = sizeX > sizeY;
        rotDeg = (lies, flip) switch
        {
            (true, true) => -90,
            (true, false) => 90,
            (false, true) => 180,
            (false, false) => 0,
        };
        cells = new Cell[sizeX * sizeY];
        // The cells are listed along the figure's length first.
        for (var i = 0; i < cells.Length; i++)
            cells[i] = pos + (lies ? new Cell(i % sizeX, i / sizeX) : new Cell(i / sizeY, i % sizeY));
    }

    public readonly int typeIdx;
    public readonly Cell pos;
    public readonly int sizeX, sizeY;
    public readonly int rotDeg;
    public readonly SizeType sizeType;

    /// <summary>The cells covered; none for a size that no figure has.</summary>
    public readonly Cell[] cells;

    public static bool IsValidSize(int x, int y) => (x, y) is (1, 2) or (2, 1) or (2, 3) or (3, 2);
}
