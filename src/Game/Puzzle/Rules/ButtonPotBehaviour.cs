namespace GameLib;

/// <summary>A pot that throws buttons onto other blocks when it breaks.</summary>
public sealed class ButtonPotBehaviour : BlockBehaviour
{
    private const float genDuration_ = 0.8f;
    private const float genDelay_ = 0.5f;
    private const float SwellShare = 0.2f;
    private const float Swollen = 1.5f;

    private readonly BlockQueue<EBlockProductID> blockContainer_ = new();

    /// <summary>The buttons' level, from 1; any other number for a random one at each throw.</summary>
    public int genButtonLevel { get; set; }

    /// <summary>How many blocks become buttons.</summary>
    public int genButtonNum { get; set; }

    /// <summary>
    /// Ends only when the buttons are in place, about 1.3 seconds after the shattering: 0.5 of
    /// delay and 0.8 of flight.
    /// </summary>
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
                // Chosen once for the throw, so all its buttons are alike.
                var product = ChooseButton();
                foreach (var target in targets) blockContainer_.Enqueue((target, product));
                PlayButtonGenTween(product, _duration);
            }
            // Waits as long as the flight, even when no target was found.
            yield return Wait.Seconds(_duration);
            while (blockContainer_.Any()) Install(blockContainer_.Dequeue());
        }
        finally
        {
            // Reached also when the routine is disposed midway, with targets still queued. After a
            // full run the queue is already empty.
            blockContainer_.Abandon();
        }
    }

    private EBlockProductID ChooseButton()
    {
        var products = PuzzleUtil.GetProductIDsInType(EBlockType.ObstMacaron);
        // With 5 products, level 3 gives products[2], while 0 or 6 gives a random one.
        return genButtonLevel >= 1 && genButtonLevel <= products.Length
            ? products[genButtonLevel - 1]
            : products[PuzzleUtil.PickRandomNumberInRange(0, products.Length)];
    }

    private void PlayButtonGenTween(EBlockProductID _pid, float _duration)
    {
        var factory = MsnBlockFactory.instance;
        // Goes through the queue without emptying it, because Install still needs the entries.
        foreach (var (target, _) in blockContainer_)
        {
            if (factory.Rent(_pid, block_.Object.Position) is not { } button) continue;
            button.MoveInArc(target!.Object.Position, _duration).OnEnd(() => factory.Return(button));
            button.ScaleTo(Swollen, _duration * SwellShare).Ease(Ease.OutExpo);
            // The delay makes the shrinking follow the swelling: 0.16 seconds up to 1.5, then 0.64
            // back to 1, which together fill the 0.8 of the flight.
            button.ScaleTo(1, _duration * (1 - SwellShare)).Delay(_duration * SwellShare).Ease(Ease.InSine);
        }
    }

    private static void Install((BaseBlock? Target, EBlockProductID Product) entry)
    {
        // An entry without a target is dropped before a block is rented for it.
        if (entry.Target is not { } target) return;
        // If no block can be had, the target stays as it is.
        if (BlockManager.instance.Rent(entry.Product, null, target.Object.Position) is not { } button) return;
        FxManager.instance.Rent(EFxType.Fx_Pzl_Performance_End, button.Object.Position, null, button.spriteRoot);
        BaseBlock.ReplaceThenKillSelfOld(target, button, true);
    }
}
