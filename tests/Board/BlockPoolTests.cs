/*
 * Checks how blocks are lent, returned and queued, and that their templates name only pictures and
 * effects that exist. Each test gets a World of its own, which is disposed afterwards, so no
 * rented block carries over through BlockManager. The queue test builds on the manager: a block
 * returned to it while still queued must not come out again. The last test covers the tuning
 * texts, which have to fit their records exactly.
 */
using GameLib.AssetBuilder.Pictures;
using R3;

namespace GameLib.Tests;

public sealed class BlockPoolTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void EveryProductHasABlockWithPicturesAndEffectsThatExist()
    {
        // Both sides are sorted and compared as whole lists, so a missing template fails as well
        // as a double one.
        Assert.Equal(
            Enum.GetValues<EBlockProductID>().Where(static id => id != EBlockProductID.None).Order(),
            BlockTemplates.All.Select(static template => template.Product).Order());
        var pictures = BoardPictures.All.Select(static picture => picture.Name).ToHashSet();
        foreach (var template in BlockTemplates.All)
        {
            var block = BlockManager.instance.Rent(template.Product, null, default)!;
            Assert.Equal(template.Product.Layer(), block.Layer());
            Assert.Equal(template.HitPoints, block.properties.Count);
            Assert.Equal((template.HitPoints, template.HitPoints), (block.hp.CurrentValue, block.initHP));
            for (var left = 1; left <= template.HitPoints; left++)
            {
                if (!template.IsInvisible) Assert.Contains(template.PictureName(left), pictures);
                // Hit points count from 1 and the looks from 0: a block with two left uses the
                // look at index 1.
                var look = block.properties[left - 1];
                foreach (var effect in new[] { look.destroyFxName, (look as NormProperty)?.bombedFxName, (look as NormProperty)?.synthFxName })
                    Assert.True(string.IsNullOrEmpty(effect) || Enum.IsDefined(Enum.Parse<EFxType>(effect)), effect);
            }
        }
    }

    [Fact]
    public void BlocksGoBackOnceAndPoolsAreTrimmed()
    {
        var manager = BlockManager.instance;
        var (came, went) = (0, 0);
        manager.ObsBlockRented().Subscribe(_ => came++);
        manager.ObsBlockReturned().Subscribe(_ => went++);
        var first = manager.Rent(EBlockProductID.Impediment1, null, default);
        var second = manager.Rent(EBlockProductID.Impediment1, null, default);
        Assert.Equal(("Impediment1_1", "Impediment1_2", 2), (first!.Object.Name, second!.Object.Name, manager.impedimentCount));
        manager.Return(first);
        // The second return of the same block must change nothing: one is still out, two came and
        // one went.
        manager.Return(first);
        Assert.Equal((1, 2, 1), (manager.impedimentCount, came, went));
        Assert.Null(manager.Rent(EBlockProductID.None, null, default));

        for (var i = 0; i < 40; i++) manager.Rent(EBlockProductID.Norm3, null, default);
        manager.ReturnAll(true);
        Assert.Equal((0, 0), (manager.impedimentCount, manager.rentedBlocks.Count));
        // Of the 40 blocks, 25 stay in the pool after trimming.
        Assert.Equal(25, manager.Object.Find("Pool <Norm3>")!.Children.Count);
    }

    [Fact]
    public void QueuedBlocksAreLockedUntilTheyComeOut()
    {
        var blocks = Enumerable.Range(1, 4).Select(static _ => BlockManager.instance.Rent(EBlockProductID.Norm1, null, default)!).ToArray();
        var queue = new BlockQueue<int>();
        // An entry without a block is left out, so six calls make five entries. The first block is
        // queued twice and holds two locks.
        queue.Enqueue((null, 0));
        for (var i = 0; i < 4; i++) queue.Enqueue((blocks[i], i));
        queue.Enqueue((blocks[0], 4));
        Assert.Equal((5, 2), (queue.Count(), blocks[0].GetLockRefCount()));
        BlockManager.instance.Return(blocks[1]);

        Assert.Equal((blocks[0], 0), queue.Dequeue());
        // The block returned meanwhile comes out as null, but its entry keeps its turn and its
        // number.
        Assert.Equal((null, 1), queue.Dequeue());
        Assert.Equal((blocks[0], 4), queue.DequeueLast());
        // Each removal takes off one lock, and only the second frees the block.
        Assert.False(blocks[0].isLocked);
        queue.Clear();
        // Clear empties the queue but leaves the locks on its blocks.
        Assert.True(blocks[2].isLocked && !queue.Any());
    }

    [Fact]
    public void TuningTextsFillTheirRecordsWithoutARest()
    {
        Assert.True(PuzzlePlayProps.inst.data is { hasBlockBounce: true, blockDropAccel: > 0 });
        Assert.True(new BenefitOperator().GetBenefitData(EBenefitDataType.Vip).puzzleMove > 0);
        // In turn: a record filled only in part, a value that is no number, a line without a
        // value, and a key given twice.
        foreach (var text in new[] { "magnitude = 1", "magnitude = x", "magnitude", "a = 1\na = 2" })
            Assert.Throws<FormatException>(() => new TuningText(text).Fill(new CameraShakeData()));
    }
}
