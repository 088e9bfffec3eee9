using System.Numerics;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>A removed block grows and whitens for two frames, to make its removal visible. It is no longer on the board by then.</summary>
public sealed class BlockPops : SingleComponent<BlockPops>
{
    private const float Seconds = 0.085f, FirstSize = 1.06f, LastSize = 1.3f;

    private readonly Material white = new() { Flash = 0.55f };
    private MsnObjectPool pool = null!;

    public void Show(RemovedBlockInfo removed)
    {
        if (!removed.wasSeen || removed.matchType == EMatchType.None || BlockSpriteHelper.instance.GetSprite(removed.productID) is not { } picture) return;
        var pop = pool.Rent();
        (pop.Picture, pop.Material) = (picture, World.Single<EyeCare>().MayFlash() ? white : null);
        pop.Object.Position = removed.finalPos;
        pop.Object.LocalScale = new Vector3(FirstSize);
        pop.Object.ScaleTo(LastSize, Seconds).OnEnd(() => pool.Return(pop));
    }

    protected override void OnFirstWake()
    {
        Object.Add(new DrawGroup { Order = BoardOrder.Outline });
        pool = new MsnObjectPool(Object);
    }
}
