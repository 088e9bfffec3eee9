using System.Diagnostics;

namespace GameLib.Engine;

/// <summary>Waits between frames, so that they come evenly at the rate that the game wants.</summary>
internal sealed class FramePace(int rate)
{
    // The system may sleep a little longer than asked, so the last part is spent in a busy wait, unless the window can't be seen.
    private static readonly long spare = Stopwatch.Frequency / 1000;

    private readonly long step = Stopwatch.Frequency / Math.Max(1, rate);
    private long next;

    public void Wait(bool isSeen)
    {
        var now = Stopwatch.GetTimestamp();
        // After a long frame the next ones don't hurry to catch up.
        if (next < now - step) next = now;
        if (next - now > spare) Thread.Sleep((int)((next - now - spare) * 1000 / Stopwatch.Frequency));
        while (isSeen && Stopwatch.GetTimestamp() < next) Thread.SpinWait(20);
        next += step;
    }
}
