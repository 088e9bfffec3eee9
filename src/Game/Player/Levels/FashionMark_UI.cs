/*
 * Shows the mark for a number of fashion points, not a level: Set converts them first.
 */
using GameLib.Foundation;

namespace GameLib.Player;

public sealed class FashionMark_UI : UiPart
{
    private Image image = null!;

    public void Set(int _fashion_point) => image.Picture = UIIconHelper.GetFashionMarkIcon(LevelDataTable.GetFashionLevelFromFp(_fashion_point));

    protected override void Build() => image = this.AddPart(new Image()).Fill();
}
