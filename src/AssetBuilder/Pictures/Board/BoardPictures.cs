using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Everything that lies on the puzzle board. One cell is 200 pixels wide.</summary>
public static class BoardPictures
{
    public const string Bundle = "img_board";
    public const int CellSize = 200;

    public static IEnumerable<PictureSource> All { get; } =
    [
        .. Tiles.Pictures(),
        .. Rims.Pictures(),
        .. Rails.Pictures(),
        .. ColorBlocks.Pictures(),
        .. Obstacles.Pictures(),
        .. Balloons.Pictures(),
        .. Trophies.Pictures(),
        .. Items.Pictures(),
        .. Marks.Pictures(),
    ];

    /// <summary>
    /// The looks of a block that takes several hits: its picture as new, "Block_{product}",
    /// and one for every number of hits that it still takes, "Block_{product}_{hits}".
    /// </summary>
    internal static IEnumerable<PictureSource> Looks(string product, int hits, Action<SKCanvas, int> draw, int rows = 1)
    {
        yield return Cells($"Block_{product}", 1, rows, canvas => draw(canvas, hits));
        for (var left = hits; hits > 1 && left > 0; left--)
        {
            var look = left;
            yield return Cells($"Block_{product}_{look}", 1, rows, canvas => draw(canvas, look));
        }
    }

    internal static PictureSource Cell(string name, Action<SKCanvas> draw) => Cells(name, 1, 1, draw);

    internal static PictureSource Cells(string name, int columns, int rows, Action<SKCanvas> draw) =>
        new(Bundle, name, columns * CellSize, rows * CellSize, draw);
}
