namespace GameLib.Puzzle;

/// <summary>
/// Keeps a block locked until it is disposed, which <c>using</c> does even when the steps around it are stopped.
/// A block that has left the board meanwhile is left alone.
/// </summary>
public sealed class BlockLock : IDisposable
{
    private readonly BlockRental held;
    private bool isOpen;

    public BlockLock(BaseBlock block)
    {
        held = new BlockRental(block);
        block.Lock();
    }

    /// <summary>The block, as long as it stays on the board.</summary>
    public BaseBlock? Block => held.Current;

    public void Dispose()
    {
        if (isOpen) return;
        isOpen = true;
        Block?.Unlock();
    }
}
