using GameLib.Puzzle;
using R3;

namespace GameLib.PlayScreen;

/// <summary>The darkness over the board while an item is aimed. It leaves out the cells that can be hit.</summary>
public sealed class ItemAim : Component
{
    private static readonly System.Numerics.Vector4 darkness = Colour.Parse("#0B0420B8");

    /// <summary>How many cells around the board are darkened, too: enough to reach past the edges of any screen.</summary>
    private const int Margin = 16;

    protected override void OnWake()
    {
        var shade = Object.Add(new Sprite { Order = BoardOrder.Mask, Tint = darkness });
        var actuator = PuzzleManager.instance.itemActuator_;
        actuator.background = shade;
        shade.IsEnabled = false;
        actuator.Aims.Subscribe(shade, static (targets, shade) =>
        {
            var (cover, area) = BoardMask.Cover(PzlBoardManager.instance, targets, Margin);
            (shade.Picture, shade.Size) = (cover, area.Size);
            shade.Object.Position = new System.Numerics.Vector3(area.Center, 0);
        }).AddTo(this);
    }
}
