using System.Numerics;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>Hides blocks that wait to enter the board, or that are passing through the mouth of a warp.</summary>
public static class BoardMask
{
    /// <summary>Free room around the board, in cells, for whatever swells or bounces.</summary>
    private const int Margin = 2;
    private const int PixelsPerCell = 8;

    public static void Apply(PzlBoardManager board)
    {
        var hidden = new HashSet<Cell>(board.spawners.Select(static spawner => spawner.localPlace));
        foreach (var tile in board.Tiles.Values)
        {
            if (tile.IsWarpIn()) hidden.Add(tile.LocalPlace + tile.flowDir);
            if (tile.IsWarpOut()) hidden.Add(tile.LocalPlace - tile.flowDir);
        }
        hidden.RemoveWhere(board.AnyTileExist);

        var mask = BlockManager.instance.Object.GetOrAdd<Mask>();
        (mask.Shape, mask.Area) = Cover(board, hidden, Margin);
        mask.Gaps = [.. hidden.Select(cell => AreaOf(board.CellToWorld(cell)))];
    }

    /// <summary>Returns a white picture of the board and some room around it, with holes for some cells, and the area that it covers.</summary>
    public static (Picture, Rect) Cover(PzlBoardManager board, IReadOnlySet<Cell> holes, int margin)
    {
        var first = new Cell(board.xPosMin - margin, board.yPosMin - margin);
        var (columns, rows) = (board.boardSizeX + 2 * margin, board.boardSizeY + 2 * margin);
        var (width, height) = (columns * PixelsPerCell, rows * PixelsPerCell);
        var page = new PicturePage(width, height, pixels => Paint(pixels, holes, first, width, height));
        var corner = board.CellToWorld(first) - new Vector3(PzlBoardManager.halfCellSize, PzlBoardManager.halfCellSize, 0);
        return (new Picture("BoardMask", page, new(0, 0, width, height)), new Rect(corner.X, corner.Y, columns, rows));
    }

    private static Rect AreaOf(Vector3 middle) => new(middle.X - PzlBoardManager.halfCellSize, middle.Y - PzlBoardManager.halfCellSize, 1, 1);

    private static void Paint(Span<byte> pixels, IReadOnlySet<Cell> hidden, Cell first, int width, int height)
    {
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                if (!hidden.Contains(first + new Cell(x / PixelsPerCell, (height - 1 - y) / PixelsPerCell)))
                    pixels.Slice((y * width + x) * 4, 4).Fill(255);
            }
        }
    }
}
