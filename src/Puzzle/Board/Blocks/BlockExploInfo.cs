using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A block that was removed, as it was at that moment.</summary>
/// <param name="finalPos">Where it was drawn, which may be off its cell.</param>
/// <param name="isSeen">Whether it was still drawn, and not faded.</param>
public readonly record struct BlockExploInfo(
    EBlockProductID productID,
    EBlockType blockType,
    WorldTile.Layer blockLayer,
    Vector3 finalPos,
    EMatchType matchType,
    bool hasDanceSoul,
    bool hasTimeExtension,
    TileHitInfo hitInfo,
    bool isSeen)
{
    public BlockExploInfo(BaseBlock block) : this(
        block.productID,
        block.blockType,
        block.Layer(),
        block.spriteRoot.Position,
        (block as IMatch)?.MatchType() ?? EMatchType.None,
        block is NormBlock { HasDanceSoul: true },
        block is NormBlock { HasTimeExtension: true },
        block.deadHitInfo,
        block.curProperty is { Object.IsShown: true, spriteRenderer.Tint.W: 1 })
    {
    }
}
