/*
 * Queues itself for a match check after a swap, even when a rainbow bomb is the partner.
 */
namespace GameLib.Puzzle;

/// <summary>A coloured special block.</summary>
public sealed class BombBlock : ColourBlock, ICombine, IHitAround
{
    public override void PostSwapAction(BaseBlock? _other_blk) => PuzzleManager.instance.PushMatchCheckList(this);
}
