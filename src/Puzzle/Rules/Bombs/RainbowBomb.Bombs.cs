namespace GameLib.Puzzle;

/// <summary>Swapped with another bomb, a rainbow bomb turns the normal blocks of that bomb's colour into bombs of its kind and sets them off.</summary>
public partial class RainbowBomb
{
    private const float MeetingSeconds = 1;

    /// <summary>Seconds between the blasts of two of the new bombs.</summary>
    private const float FuseSeconds = 0.17f;

    private readonly BlockQueue createdBombQueue_ = new();

    public void ActivateWithBomb(BombBlock _bomb)
    {
        activeAction = RainbowActionWithBomb(_bomb);
        SetState(State.Act);
    }

    private IEnumerator<Wait> RainbowActionWithBomb(BombBlock _target_bomb)
    {
        var colour = _target_bomb.MatchType();
        var type = _target_bomb.blockType;
        using var partner = new BlockLock(_target_bomb);
        using var charge = ShowCharge(colour, (Object.Position + _target_bomb.Object.Position) / 2);
        try
        {
            CombinedBombAction.RainbowCombiTween(this, _target_bomb, MeetingSeconds);
            yield return Wait.For(ShootLightning(colour, struck => Convert(struck, type)));
            partner.Block?.KillSelfSilently(true);
            // Blocks that became bombs come out of the queue as null; the others are hit.
            while (blockQueue_.Any())
            {
                var target = blockQueue_.Dequeue();
                Calm(target);
                target?.baseTile?.Hit(Source(HitType.Absolute));
            }
            while (createdBombQueue_.Any())
            {
                createdBombQueue_.DequeueLast()?.baseTile?.Hit(Source(HitType.FromBombing));
                yield return Wait.Seconds(FuseSeconds);
            }
        }
        finally
        {
            Calm(partner.Block);
            foreach (var bomb in createdBombQueue_) Calm(bomb);
            createdBombQueue_.Abandon();
            SetTargetsFree();
        }
        Burst();
    }

    private void Convert(BaseBlock target, EBlockType partner)
    {
        var bearer = target;
        if (target.IsTopmostOnTile() && target is NormBlock && MakeBomb(target, partner) is { } bomb)
        {
            createdBombQueue_.Enqueue(bomb);
            BaseBlock.ReplaceThenKillSelfOld(target, bomb, true);
            bearer = bomb;
        }
        ShowSpark(bearer);
    }

    /// <summary>With a line bomb, each new bomb is a horizontal or a vertical one at random.</summary>
    private BaseBlock? MakeBomb(BaseBlock target, EBlockType partner)
    {
        var type = partner is not (EBlockType.BombHori or EBlockType.BombVert) ? partner
            : World.Random.Next(2) == 0 ? EBlockType.BombHori : EBlockType.BombVert;
        return BlockManager.instance.Rent(
            PuzzleUtil.GetProductIDInType(type, target.productID.Colour()), null, target.Object.Position);
    }
}
