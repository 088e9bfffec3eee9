/*
 * Makes the blocks of one product from its template when the pool needs another, and resets each
 * block before it goes back.
 */
namespace GameLib.Puzzle;

/// <summary>The blocks of one product.</summary>
public sealed class BlockPool(BlockTemplate prefab, SceneObject home) : Pool<BaseBlock>(Factory(prefab, home), home)
{
    protected override void BeforeReturn(BaseBlock item) => item.Reset();

    private static Func<BaseBlock> Factory(BlockTemplate prefab, SceneObject home)
    {
        // The closure keeps this counter, so each pool numbers its blocks from 1.
        var made = 0;
        return () =>
        {
            var block = prefab.Compose(new SceneObject($"{prefab.Product}_{++made}", home));
            block.SetProductID(prefab.Product);
            block.OnCreate();
            return block;
        };
    }
}
