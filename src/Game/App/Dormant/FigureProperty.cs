using GameLib.Puzzle;

namespace GameLib.App;

/// <summary>A place where a figure may be buried, shown with the picture for its size and orientation.</summary>
public sealed class FigureProperty : TileProperty
{
    public SFigureSpotData spotData { get; private set; }

    /// <summary>The sprites for small upright, small lying, large upright and large lying figures.</summary>
    public Sprite[] sprs { get; init; } = [];

    /// <summary>Takes over a spot; one of a size that no figure has changes nothing.</summary>
    public void Init(int typeIdx, Cell pos, int sizeX, int sizeY, bool flip)
    {
        if (!ValidSize(sizeX, sizeY)) return;
        this.pos = pos;
        size = new Cell(sizeX, sizeY);
        spotData = new SFigureSpotData(typeIdx, pos, sizeX, sizeY, flip);
        var shown = (spotData.sizeType == SFigureSpotData.SizeType.LARGE ? 2 : 0) + (sizeX > sizeY ? 1 : 0);
        for (var i = 0; i < sprs.Length; i++) sprs[i].Object.IsShown = i == shown;
        if (shown < sprs.Length) sprs[shown].IsFlippedX = sprs[shown].IsFlippedY = flip;
    }

    public static bool ValidSize(int x, int y) => SFigureSpotData.IsValidSize(x, y);
}
