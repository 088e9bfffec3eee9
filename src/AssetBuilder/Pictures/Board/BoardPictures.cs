using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Everything that lies on the puzzle board. One cell is 200 pixels wide.</summary>
public static class BoardPictures
{
    public const string Bundle = "img_board";
    public const int CellSize = 200;

    public static IEnumerable<PictureSource> All { get; } =
    [
        .. ColorBlocks.Pictures(),
    ];

    internal static PictureSource Cell(string name, Action<SKCanvas> draw) => Cells(name, 1, 1, draw);

    internal static PictureSource Cells(string name, int columns, int rows, Action<SKCanvas> draw) =>
        new(Bundle, name, columns * CellSize, rows * CellSize, draw);
}
