/*
 * Draws one picture over a rectangle of cells and checks them each frame, removing itself once
 * none has a floor block. SetFigureSpotData has to follow Init, which resets the sprite root's
 * position and angle.
 */
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A trophy buried under several cells. It is won when no glass is left on any of them.</summary>
public sealed class FigureBlock : RestingBlock, IUnbreakable
{
    public Picture? smallSprite { get; init; }

    public Picture? largeSprite { get; init; }

    public SFigureSpotData spotData { get; private set; }

    public void SetFigureSpotData(SFigureSpotData _data)
    {
        spotData = _data;
        const float half = PzlBoardManager.halfCellSize;
        // Moves the picture from the first cell's centre to the rectangle's: 2 by 3 cells give one
        // half cell across and two up.
        spriteRoot.LocalPosition = new Vector3(_data.sizeX * half - half, _data.sizeY * half - half, 0);
        spriteRoot.Angle = _data.rotDeg;
        curProperty.spriteRenderer.Picture = _data.sizeType == SFigureSpotData.SizeType.LARGE ? largeSprite : smallSprite;
    }

    public override void _Update()
    {
        if (spotData.cells == null) return;
        var board = PzlBoardManager.instance;
        foreach (var cell in spotData.cells)
        {
            // A cell without a tile counts as cleared.
            if (board.GetTile(cell)?.GetFloorBlock() != null)
                return;
        }
        KillSelfSilently(true);
    }
}
