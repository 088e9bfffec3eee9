namespace GameLib.Tests;

internal static class BoardChecks
{
    public static readonly HitSourceData Match = new(EBlockType.Norm, HitType.FromMatching, 1);
    public static readonly HitSourceData Blast = new(EBlockType.BombHori, HitType.FromBombing, 1);
    public static readonly HitSourceData Item = new(EBlockType.None, HitType.ByItem, 1);
    public static readonly HitSourceData Power = new(EBlockType.ObstPower, HitType.FromBombing, 1);

    /// <summary>Lets everything come to rest, and makes sure that nothing stays locked, reserved or left in the air.</summary>
    public static void Rest(this TestBoard board)
    {
        Assert.NotEqual(-1, board.Settle());
        foreach (var block in BlockManager.instance.rentedBlocks)
        {
            Assert.False(block.isLocked, $"{block.productID} is locked");
            Assert.False(block.blockType == EBlockType.Dummy && block is not ChildBlock, $"{block.productID} was left behind");
            Assert.Same(block, block.baseTile?.GetBlock(block.Layer()));
            Assert.Equal(block.baseTile!.Object.Position, block.Object.Position);
        }
    }

    /// <summary>The product of the block in a layer, and how many hits it can still take.</summary>
    public static string Read(this WorldTile tile, WorldTile.Layer layer = WorldTile.Layer.MAIN) =>
        tile.GetBlock(layer) is { } block ? $"{block.productID} {block.hp.CurrentValue}" : "-";
}
