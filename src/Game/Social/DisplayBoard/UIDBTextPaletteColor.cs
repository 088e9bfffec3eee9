/*
 * Draws one palette colour as a button that hands its index to the given callback. A tap doesn't
 * mark the colour by itself: the owner sets IsSelected, which needs the image made in Build.
 */
using GameLib.Foundation;

namespace GameLib.Social;

/// <summary>A colour to write on the board with.</summary>
public sealed class UIDBTextPaletteColor(byte paletteIdx, Action<byte> select) : UiPart
{
    private Image selectedImage = null!;

    public bool IsSelected
    {
        set => selectedImage.Shown(value);
    }

    protected override void Build()
    {
        var selectButton = this.Size(54, 54).AddButton().Fill().OnTap(() => select(paletteIdx));
        selectedImage = selectButton.AddImage("panel_card_selected").Untouchable().Fill().Hidden();
        selectButton.AddImage("panel_tooltip").Untouchable().Fill(9).Tint(DisplayBoardManager.colorPallette[paletteIdx]);
    }
}
