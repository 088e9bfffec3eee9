using System.Diagnostics;

namespace GameLib.Tests;

/// <summary>Measures what something leaves to the garbage collector each time it is done.</summary>
internal static class Garbage
{
    /// <summary>
    /// The fewest bytes that a round has allocated. Now and then the runtime itself allocates on this thread to recompile a method, and on
    /// a busy machine that can last for many rounds. What the code allocates comes back in every round.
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
