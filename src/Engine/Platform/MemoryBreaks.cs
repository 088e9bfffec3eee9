namespace GameLib.Engine;

/// <summary>
/// Collects garbage between a frame's drawing commands and its showing, while the device still draws. Left to itself the runtime does it
/// when memory runs short, which is in the longest frames, those that build screens.
/// </summary>
internal sealed class MemoryBreaks
{
    /// <summary>How much must have been allocated to make a collection worthwhile, in bytes. Much more would take as long as a frame.</summary>
    private const long Worthwhile = 4 << 20;

    /// <summary>Frames that have worked longer than this are left alone.</summary>
    private const double BusyMilliseconds = 15;

    private int collections;
    private long before;

    /// <param name="worked">How long the frame has taken so far, in milliseconds.</param>
    public void Consider(double worked)
    {
        var allocated = GC.GetTotalAllocatedBytes();
        if (collections != GC.CollectionCount(0)) (collections, before) = (GC.CollectionCount(0), allocated);
        if (allocated - before > Worthwhile && worked < BusyMilliseconds) GC.Collect(1, GCCollectionMode.Forced, blocking: true);
    }
}
