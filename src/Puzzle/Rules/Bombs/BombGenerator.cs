namespace GameLib.Puzzle;

/// <summary>Turns a special pattern into its special block: the others fly into one of them, which becomes the bomb.</summary>
public static class BombGenerator
{
    private const float bome_gen_dur = 0.25f;

    /// <summary>The scale from which a new bomb grows.</summary>
    private const float NewbornSize = 0.6f;

    private const float SpringSeconds = 0.25f;

    /// <summary>Sets up the merging of a pattern; false when its blocks can't merge, and nothing happens then.</summary>
    /// <param name="blocks">The tested block first: the bomb forms on the first normal block.</param>
    public static bool TryGenerateBomb(EBlockType type, IReadOnlyList<BaseBlock> blocks)
    {
        if (type.Group() is not (EBlockGroup.Bomb or EBlockGroup.Sbomb) || !CheckBombGenCondition(blocks)) return false;
        var destination = blocks.OfType<NormBlock>().FirstOrDefault() ?? (BaseBlock?)blocks.OfType<BombBlock>().FirstOrDefault();
        if (destination == null) return false;
        foreach (var block in blocks)
        {
            if (block is NormBlock)
                block.activeAction = SynthesizeBlock_Other(block, destination, bome_gen_dur);
        }
        destination.postActiveAction = MakeBomb(type, destination);
        Looks.Now.Play(ESOUND_EFFECT.ingame_boom_match);
        return true;
    }

    /// <summary>Shows that a pattern makes no bomb because the bomb is forbidden.</summary>
    public static void FailToGenerateBomb(IReadOnlyList<BaseBlock> blocks)
    {
        foreach (var block in blocks)
        {
            if (block is NormBlock)
                block.activeAction = FailedToGenBomb(block);
        }
    }

    /// <summary>
    /// Whether a pattern can merge into a bomb. It must use something up: a bomb among chains that no longer break in this turn would merge
    /// into itself for ever.
    /// </summary>
    public static bool CheckBombGenCondition(IReadOnlyList<BaseBlock> blocks)
    {
        if (!blocks.Any(static block => block is NormBlock or BindBlock { CanBeHurt: true }) && blocks.Count(static block => block is BombBlock) < 2) return false;
        foreach (var block in blocks)
        {
            if (block is not IMatch || block.baseTile?.GetMainBlock() is not (NormBlock or BombBlock))
                return false;
        }
        return true;
    }

    private static IEnumerator<Wait> SynthesizeBlock_Other(BaseBlock block, BaseBlock destination, float duration)
    {
        block.Vanish();
        using var merging = new FxRental(
            block.curProperty is NormProperty look ? Looks.Now.Show(look.synthFxName, block.spriteRoot.Position) : null);
        merging.Current?.Object.Move(destination.Object.Position, duration).Ease(Ease.InOutExpo);
        yield return Wait.Seconds(duration);
    }

    private static IEnumerator<Wait> MakeBomb(EBlockType type, BaseBlock destination)
    {
        var product = PuzzleUtil.GetBombProductID(type, destination.productID.Colour());
        var place = destination.Object.Position;
        if (destination.baseTile == null || BlockManager.instance.Rent(product, null, place) is not { } bomb) yield break;
        BaseBlock.Replace(destination, bomb);
        bomb.SetState(BaseBlock.State.Land);
        bomb.spriteRoot.CancelTweens();
        bomb.spriteRoot.LocalScale = new(NewbornSize);
        bomb.spriteRoot.ScaleTo(1, SpringSeconds).Ease(Ease.OutBack);
        Looks.Now.Show(EFxType.Fx_Pzl_Bomb_Gen_Light, place, bomb.Object);
        yield return Wait.Frame;
    }

    private static IEnumerator<Wait> FailedToGenBomb(BaseBlock block)
    {
        block.Vanish();
        Looks.Now.Show(EFxType.Fx_Pzl_Blk_BombGen_Failed, block.spriteRoot.Position);
        yield return BaseBlock.Occupy();
    }
}
