using System.Numerics;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>Brings a stage on: the counters slide in from both sides and the board fades in, while the blocks drop into their cells, row by row. Also takes it off again.</summary>
public static class StageEntrance
{
    private const float SlideSeconds = 0.4f, LeaveSeconds = 0.2f, DropSeconds = 0.3f, GrowSeconds = 0.12f;

    /// <summary>How far above their cells blocks begin to drop, in cells.</summary>
    private const float DropHeight = 1.5f;

    /// <summary>How much later each row and each column begins.</summary>
    private const float RowDelay = 0.028f, ColumnDelay = 0.012f;

    /// <summary>When the entrance ends and the mission appears. The last blocks are still landing then.</summary>
    private const float Seconds = 0.28f;

    private static IEnumerable<BaseBlock> Blocks => BlockManager.instance.rentedBlocks.Where(static block => block is MainBlock);

    /// <summary>Leaves the stage empty until the entrance: the loading screen goes and a film may follow first.</summary>
    public static void Clear(UIPuzzleCommonHud hud)
    {
        hud.Slide(1);
        foreach (var block in Blocks) Hide(block.spriteRoot);
    }

    public static IEnumerator<Wait> Play(UIPuzzleCommonHud hud, Camera board)
    {
        board.IsEnabled = true;
        Move(hud, board, 1);
        hud.Object.Vary(1, 0, SlideSeconds, share => Move(hud, board, share)).Ease(Ease.OutCubic);
        var cells = PzlBoardManager.instance;
        var corner = cells.boardCenterPos - new Vector3(cells.boardSizeX, cells.boardSizeY, 0) / 2;
        foreach (var block in Blocks) Drop(block.spriteRoot, block.Object.Position - corner);
        yield return Wait.Seconds(Seconds);
    }

    /// <summary>The counters slide out while the board fades. What comes next lies over that, and need not wait.</summary>
    public static void Leave(UIPuzzleCommonHud hud, Camera board) => hud.Object.Vary(0, 1, LeaveSeconds, share => Move(hud, board, share)).Ease(Ease.InQuad).OnEnd(() =>
    {
        board.IsEnabled = false;
        hud.HUDDisable();
    });

    /// <summary>Moves the counters and fades the board. With a share of 1, both are out of sight.</summary>
    private static void Move(UIPuzzleCommonHud hud, Camera board, float share)
    {
        hud.Slide(share);
        board.Tint = board.Tint with { W = 1 - share };
    }

    private static void Hide(SceneObject picture)
    {
        // Stops the animation of blocks that have just been dealt and still settle.
        picture.CancelTweens();
        picture.LocalScale = Vector3.Zero;
    }

    private static void Drop(SceneObject picture, Vector3 place)
    {
        var delay = place.Y * RowDelay + place.X * ColumnDelay;
        Hide(picture);
        picture.LocalPosition = new Vector3(0, DropHeight, 0);
        picture.ScaleTo(1, GrowSeconds).Delay(delay);
        picture.MoveLocal(Vector3.Zero, DropSeconds).Delay(delay).Ease(Ease.OutBounce);
    }
}
