namespace GameLib;

/// <summary>The colourless bomb that takes every block of a colour. As yet it only vanishes when hit.</summary>
public sealed class RainbowBomb : MainBlock, ICombine, IHitAround
{
    public override bool CheckSwapSuccess(Cell _dir) => true;

    public override void PostSwapAction(BaseBlock? _other_blk) { }
}
