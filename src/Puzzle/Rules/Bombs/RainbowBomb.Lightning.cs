/*
 * Strikes the blocks of one colour for both rainbow actions. ShootLightning fills blockQueue_ and
 * starts a RainbowLightningEffect per target, which hands the struck block to Mark or Convert;
 * both add a spark to fxs_. The targets stay queued afterwards, so the caller drains the queue and
 * calls SetTargetsFree in a finally.
 */
using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>The lightning, and the blocks that it locks until they are hit.</summary>
public partial class RainbowBomb
{
    private const float MarkedSize = 1.2f;
    private const float MarkedSeconds = 1.8f;
    private const float TrembleWidth = 0.03f;
    private const float TrembleSeconds = 0.1f;

    private readonly List<FxRental> fxs_ = [];

    private static FxRental ShowCharge(EMatchType colour, Vector3 place) =>
        new(Looks.Now.Show(EFxType.Fx_Pzl_Rainbow_Spark_01.In(colour), place));

    /// <summary>Locks the resting blocks of a colour, also those under a cover, and strikes one after another.</summary>
    private IEnumerator<Wait> ShootLightning(EMatchType colour, Action<BaseBlock> onStruck)
    {
        var tuning = PuzzlePlayProps.inst.rainbowBombData;
        foreach (var tile in PzlBoardManager.instance.EnabledAllTilesQuery())
        {
            if (tile.GetMainBlock() is { } block && PuzzleMatch.IsBlockMatched(colour, block, null, false))
                blockQueue_.Enqueue(block);
        }
        // The queue is complete before the first strike, so blocks of the colour that arrive later
        // aren't struck.
        foreach (var target in blockQueue_)
        {
            // A block that has gone since it was queued is null here; its interval still passes.
            if (target != null) Start(RainbowLightningEffect(target, onStruck));
            yield return Wait.Seconds(tuning.lightningShotInterval);
        }
        // The last strike lands lightningStretchDuration after its start, so lightningShotInterval
        // plus this delay must be longer for its callback to come before the sparks are returned.
        yield return Wait.Seconds(tuning.afterLightningDelay);
        ReturnSparks();
    }

    private IEnumerator<Wait> RainbowLightningEffect(BaseBlock _target, Action<BaseBlock> _on_struck)
    {
        var target = new BlockRental(_target);
        Looks.Now.Play(World.LooksRandom.Next(2) == 0 ? ESOUND_EFFECT.ingame_rainbow_1 : ESOUND_EFFECT.ingame_rainbow_2);
        Looks.Now.StrikeLightning(Object.Position, _target.spriteRoot.Position, _target.productID.Colour());
        yield return Wait.Seconds(PuzzlePlayProps.inst.rainbowBombData.lightningStretchDuration);
        // The block may have gone or been unlocked during the stretch; then nothing is called
        // back.
        if (target.Current is { isLocked: true } struck) _on_struck(struck);
    }

    /// <summary>Makes a struck block swell and tremble until it is removed.</summary>
    private void Mark(BaseBlock target)
    {
        ShowSpark(target);
        target.spriteRoot.MoveLocal(new Vector3(TrembleWidth, 0, 0), TrembleSeconds).Ease(Ease.Shake).Loop();
    }

    private void ShowSpark(BaseBlock struck)
    {
        var spark = EFxType.Fx_Pzl_Rainbow_Tgt_Spark_01.In(struck.productID.Colour());
        fxs_.Add(new FxRental(Looks.Now.Show(spark, struck.spriteRoot.Position, struck.Object)));
        if (struck.IsTopmostOnTile()) struck.spriteRoot.ScaleTo(MarkedSize, MarkedSeconds);
    }

    private void ReturnSparks()
    {
        foreach (var spark in fxs_) spark.Dispose();
        // Emptied so that the second call, from SetTargetsFree, doesn't dispose the same sparks
        // again.
        fxs_.Clear();
    }

    private void SetTargetsFree()
    {
        ReturnSparks();
        foreach (var target in blockQueue_) Calm(target);
        blockQueue_.Abandon();
    }

    private static void Calm(BaseBlock? block)
    {
        if (block == null) return;
        // The tremble loops, so it has to be cancelled before the reset or it would move the
        // sprite again.
        block.spriteRoot.CancelTweens();
        block.spriteRoot.LocalPosition = Vector3.Zero;
        block.spriteRoot.LocalScale = Vector3.One;
        block.curProperty.spriteRenderer.Tint = Vector4.One;
    }
}
