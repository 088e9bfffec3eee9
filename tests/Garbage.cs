using System.Diagnostics;

namespace GameLib.Tests;

/// <summary>Measures what something leaves to the garbage collector each time it is done.</summary>
internal static class Garbage
{
    /// <summary>
    /// The bytes of the leanest round. Now and then the runtime allocates in our name when it compiles a method anew, on a
    /// busy machine for longer than many rounds take; what the code itself allocates comes back in every round.
    /// </summary>
    public static long OfEach(Action round)
    {
        var least = long.MaxValue;
        for (var watch = Stopwatch.StartNew(); least > 0 && watch.Elapsed.TotalSeconds < 10;)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            round();
            least = Math.Min(least, GC.GetAllocatedBytesForCurrentThread() - before);
        }
        return least;
    }
}
