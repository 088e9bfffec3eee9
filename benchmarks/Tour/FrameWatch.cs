using System.Runtime;
using System.Runtime.InteropServices;

namespace GameLib.Benchmarks;

/// <summary>Finds the longest frame between two moments, and what it was busy with.</summary>
internal sealed class FrameWatch
{
    private const int ThreadTime = 3;

    private readonly FrameTimes times = World.Current.Single<FrameTimes>();
    private Reading last = Read();

    private readonly record struct TimeSpec(long Seconds, long Nanoseconds);

    private readonly record struct Reading(double Busy, long Methods, double PausedMilliseconds);

    private Reading first = Read();

    public double LongestMilliseconds { get; private set; }

    /// <summary>
    /// The most processor time that the game's thread needed for a frame, in milliseconds. Unlike the frame's length, it doesn't depend on
    /// other programs.
    /// </summary>
    public double Busiest { get; private set; }

    /// <summary>Methods that the game's thread has compiled since the reset.</summary>
    public long Methods => last.Methods - first.Methods;

    /// <summary>How long the garbage collector has stopped all threads since the reset.</summary>
    public double PausedMilliseconds => last.PausedMilliseconds - first.PausedMilliseconds;

    public void Reset()
    {
        LongestMilliseconds = 0;
        Busiest = 0;
        first = last;
    }

    /// <summary>Call it once a frame, always at the same point.</summary>
    public void Follow()
    {
        var now = Read();
        // The first frame is the start of the game itself. Nothing can stutter before its picture is shown.
        if (times.Count > 1)
        {
            LongestMilliseconds = Math.Max(LongestMilliseconds, times.Last);
            Busiest = Math.Max(Busiest, now.Busy - last.Busy);
        }
        last = now;
    }

    private static Reading Read() =>
        new(ReadThreadTime(), JitInfo.GetCompiledMethodCount(currentThread: true), GC.GetTotalPauseDuration().TotalMilliseconds);

    /// <summary>The processor time of the game's thread in milliseconds; 0 where the system can't tell.</summary>
    private static double ReadThreadTime() =>
        OperatingSystem.IsLinux() && GetTime(ThreadTime, out var time) == 0 ? time.Seconds * 1e3 + time.Nanoseconds / 1e6 : 0;

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetTime(int clock, out TimeSpec time);
}
