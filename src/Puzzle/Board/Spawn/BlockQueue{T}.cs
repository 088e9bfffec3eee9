using System.Collections;

namespace GameLib.Puzzle;

/// <summary>
/// Blocks that wait for an action, each with a value, and stay locked until they are taken out. A block that has left
/// the board meanwhile comes out as null.
/// </summary>
public sealed class BlockQueue<T> : IEnumerable<(BaseBlock? block, T value)>
{
    private readonly List<(BlockRental Held, T Value)> entries = [];

    public void Enqueue((BaseBlock? block, T value) entry)
    {
        if (entry.block == null) return;
        entry.block.Lock();
        entries.Add((new BlockRental(entry.block), entry.value));
    }

    public (BaseBlock? block, T value) Dequeue() => Take(0);

    /// <summary>Takes out the newest first.</summary>
    public (BaseBlock? block, T value) DequeueLast() => Take(entries.Count - 1);

    public bool Any() => entries.Count > 0;

    public int Count() => entries.Count;

    /// <summary>Forgets the blocks and leaves them locked.</summary>
    public void Clear() => entries.Clear();

    /// <summary>Gives up whatever was planned: unlocks the blocks and frees the cells that were only reserved.</summary>
    public void Abandon()
    {
        while (Any())
        {
            if (Dequeue().block is PlaceHolderBlock unused)
                unused.KillSelfSilently(false);
        }
    }

    public IEnumerator<(BaseBlock? block, T value)> GetEnumerator()
    {
        foreach (var (held, value) in entries) yield return (held.Current, value);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    private (BaseBlock? block, T value) Take(int index)
    {
        var (held, value) = entries[index];
        entries.RemoveAt(index);
        var block = held.Current;
        block?.Unlock();
        return (block, value);
    }
}
