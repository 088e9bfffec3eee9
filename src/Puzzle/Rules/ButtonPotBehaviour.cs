/*
 * Turns other main blocks into buttons after the pot has shattered. TakeOutButtons chooses the
 * targets and one product, queues them in blockContainer_, flies a button to each and, when the
 * flight time is over, lets Install replace them. genButtonLevel and genButtonNum are read only at
 * that point, so they must be set before the pot breaks.
 */
namespace GameLib.Puzzle;

/// <summary>A pot that throws buttons onto other blocks when it breaks.</summary>
public sealed class ButtonPotBehaviour : BlockBehaviour
{
    private const float genDuration_ = 0.8f;
    private const float genDelay_ = 0.5f;

    /// <summary>
    /// Holds each target with its product during the flight; a target that has gone meanwhile reads
    /// as null.
    /// </summary>
    private readonly BlockQueue<EBlockProductID> blockContainer_ = new();

    /// <summary>The buttons' level, from 1; any other number for a random one at each throw.</summary>
    public int genButtonLevel { get; set; }

    /// <summary>How many blocks become buttons.</summary>
    public int genButtonNum { get; set; }

    public override IEnumerator<Wait> BlockAction()
    {
        block_.Shatter(ESOUND_EFFECT.ingame_buttonbottle_broken2, true);
        yield return Wait.For(TakeOutButtons(genDuration_));
    }

    public override void DamageAction() => block_.ShowDamage(ESOUND_EFFECT.ingame_buttonbottle_broken1, true);

    private IEnumerator<Wait> TakeOutButtons(float _duration)
    {
        yield return Wait.Seconds(genDelay_);
        try
        {
            if (PuzzleUtil.TryFindMainBlockReplacementTargets(out var targets, genButtonNum))
            {
                // Chosen once per throw, so all buttons of one pot are alike even when the level
                // is random.
                var product = ChooseButton();
                foreach (var target in targets) blockContainer_.Enqueue((target, product));
                PlayButtonGenTween(product, _duration);
            }
            // Passes even when no targets were found, so the action lasts equally long either way.
            yield return Wait.Seconds(_duration);
            while (blockContainer_.Any()) Install(blockContainer_.Dequeue());
        }
        finally
        {
            // Gives up what is still queued if the action is stopped during the flight.
            blockContainer_.Abandon();
        }
    }

    private EBlockProductID ChooseButton()
    {
        var products = PuzzleUtil.GetProductIDsInType(EBlockType.ObstMacaron);
        // Levels count from 1 and the array from 0: with three products, level 3 gives
        // products[2], while 0 or 4 gives a random one.
        return genButtonLevel >= 1 && genButtonLevel <= products.Length
            ? products[genButtonLevel - 1]
            : products[PuzzleUtil.PickRandomNumberInRange(0, products.Length)];
    }

    private void PlayButtonGenTween(EBlockProductID _pid, float _duration)
    {
        foreach (var (target, _) in blockContainer_)
        {
            if (target != null)
                Looks.Now.FlyButton(_pid, block_.Object.Position, target.Object.Position, _duration);
        }
    }

    private static void Install((BaseBlock? Target, EBlockProductID Product) entry)
    {
        if (entry.Target is not { } target) return;
        // The button is rented before the target is touched, so the target stays in place if there
        // is none to rent.
        if (BlockManager.instance.Rent(entry.Product, null, target.Object.Position) is not { } button) return;
        Looks.Now.Show(EFxType.Fx_Pzl_Performance_End, button.Object.Position, button.spriteRoot);
        BaseBlock.ReplaceThenKillSelfOld(target, button, true);
    }
}
