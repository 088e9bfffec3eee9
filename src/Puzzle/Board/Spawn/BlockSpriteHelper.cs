namespace GameLib.Puzzle;

/// <summary>The picture of each block, for whatever shows one off the board.</summary>
public sealed class BlockSpriteHelper : SingleComponent<BlockSpriteHelper>
{
    public Picture? GetSprite(EBlockProductID _product_id) => BoardArt.Picture($"Block_{_product_id}");
}
