/*
 * Wraps the generic queue with an unused byte as the value, for callers that have only blocks to
 * queue. Locking on entry, unlocking on exit and the null for a block that has left the board all
 * come from there.
 */
using System.Collections;

namespace GameLib.Puzzle;

/// <inheritdoc cref="BlockQueue{T}"/>
public sealed class BlockQueue : IEnumerable<BaseBlock?>
{
    private readonly BlockQueue<byte> entries = new();

    public void Enqueue(BaseBlock? _block) => entries.Enqueue((_block, 0));

    /// <summary>
    /// Throws on an empty queue, so check Any first.
    /// </summary>
    public BaseBlock? Dequeue() => entries.Dequeue().block;

    /// <inheritdoc cref="BlockQueue{T}.DequeueLast"/>
    public BaseBlock? DequeueLast() => entries.DequeueLast().block;

    public bool Any() => entries.Any();

    public int Count() => entries.Count();

    /// <inheritdoc cref="BlockQueue{T}.Clear"/>
    public void Clear() => entries.Clear();

    /// <inheritdoc cref="BlockQueue{T}.Abandon"/>
    public void Abandon() => entries.Abandon();

    public IEnumerator<BaseBlock?> GetEnumerator()
    {
        foreach (var (block, _) in entries) yield return block;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
