namespace GameLib.Puzzle;

/// <summary>A falling block with a colour, which makes matches when it is swapped.</summary>
public abstract class ColourBlock : MainBlock, IMatch
{
    public EMatchType MatchType() => productID.Colour();

    public override bool CheckSwapSuccess(Cell _dir) =>
        PuzzleMatch.Check3Match(this, _dir, out _, out _) || PuzzleMatch.CheckSquareMatch(this, _dir, out _, out _, out _);

    public override void PostSwapAction(BaseBlock? _other_blk)
    {
        // A rainbow bomb decides itself what becomes of its partner.
        if (_other_blk is not { blockType: EBlockType.SbombRainbow }) PuzzleManager.instance.PushMatchCheckList(this);
    }
}
