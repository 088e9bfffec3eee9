/*
 * Each hit that leaves the shell shows damage and queues the capsule for another match check,
 * while the final one runs BlockAction, which swaps in a normal block.
 */
namespace GameLib.Puzzle;

/// <summary>A capsule sets free the normal block inside when its last shell breaks.</summary>
public sealed class HalfCapsuleBehaviour : BlockBehaviour
{
    private const float HatchSeconds = 0.8f;

    public override IEnumerator<Wait> BlockAction()
    {
        block_.Shatter(ESOUND_EFFECT.ingame_macaron, true);
        yield return Wait.Seconds(HatchSeconds);
        // The block inside keeps the capsule's colour, so it may complete a match where it appears
        // and is queued for a check below.
        var product = PuzzleUtil.GetProductIDInType(EBlockType.Norm, block_.productID.Colour());
        if (BlockManager.instance.Rent(product, block_.baseTile, block_.Object.Position) is not { } inside) yield break;
        BaseBlock.Replace(block_, inside);
        PuzzleManager.instance.PushMatchCheckList(inside);
    }

    public override void DamageAction()
    {
        block_.ShowDamage(ESOUND_EFFECT.ingame_macaron, true);
        PuzzleManager.instance.PushMatchCheckList(block_);
    }
}
