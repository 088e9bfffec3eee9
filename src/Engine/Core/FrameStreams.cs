/*
 * Holds R3's per-frame work items, which Register adds, and on Run steps them with the current
 * world's frame number, dropping those that finish or throw.
 */
using R3;
using R3.Collections;

namespace GameLib.Engine;

/// <summary>Lets streams count the frames and the time of the current world.</summary>
public sealed class FrameStreams : FrameProvider
{
    private readonly object gate = new();
    /// <summary>
    /// Not readonly, since this is a mutable struct and calls would change a copy.
    /// </summary>
    private FreeListCore<IFrameRunnerWorkItem> items;

    public FrameStreams() => items = new FreeListCore<IFrameRunnerWorkItem>(gate);

    public override long GetFrameCount() => World.Current.Clock.Frame;

    public override void Register(IFrameRunnerWorkItem callback) => items.Add(callback, out _);

    internal void Run()
    {
        var span = items.AsSpan();
        var frame = GetFrameCount();
        for (var i = 0; i < span.Length; i++)
        {
            // Removal leaves a null slot, so other indices stay valid.
            if (span[i] is not { } item) continue;
            try
            {
                if (!item.MoveNext(frame)) items.Remove(i);
            }
            catch (Exception exception)
            {
                // Dropped so it can't throw again next frame; the loop goes on.
                items.Remove(i);
                World.Current.Fault("A stream's frame", exception);
            }
        }
    }
}
