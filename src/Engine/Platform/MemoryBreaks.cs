namespace GameLib.Engine;

/// <summary>
/// Frees what was needed only for a moment, between the orders for a picture and its showing: the device still draws then. Left to itself the
/// runtime does it when room runs short, which is in the longest frames, those that build screens.
/// </summary>
internal sealed class MemoryBreaks
{
    /// <summary>In bytes. Much more would take as long as a frame.</summary>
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
