namespace GameLib.Puzzle;

/// <summary>A chain over the block of a cell. It holds the block but lets its colour match.</summary>
public sealed class BindBlock : RestingBlock, IMatch
{
    public EMatchType MatchType() => (baseTile?.GetMainBlock() as IMatch)?.MatchType() ?? EMatchType.None;
}
