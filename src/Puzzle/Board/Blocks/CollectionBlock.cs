/*
 * Checks its cell after landing, a swap or unsealing, and enters the Act state when that cell is
 * an exit.
 */
namespace GameLib.Puzzle;

/// <summary>A coffee, which the player brings to an exit.</summary>
public sealed class CollectionBlock : MainBlock, IUnbreakable
{
    public override void OnCreate()
    {
        // Runs once per pooled object, so these handlers serve all its lives.
        base.OnCreate();
        onLand += CheckCollecting;
        onSealed += CheckCollecting;
    }

    public override bool CheckSwapSuccess(Cell _dir) => false;

    public override void PostSwapAction(BaseBlock? _other_blk) => CheckCollecting();

    public void CheckCollecting()
    {
        if (baseTile?.IsCollectionExit() == true) SetState(State.Act);
    }
}
