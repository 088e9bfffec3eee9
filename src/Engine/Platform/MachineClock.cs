using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>The machine's clock. Its timestamps go on while the machine sleeps; those of the library do so on Windows only.</summary>
public sealed class MachineClock : TimeProvider
{
    private const int linuxSinceStart = 7, macSinceStart = 4;
    private const long nanoseconds = 1_000_000_000;

    [StructLayout(LayoutKind.Sequential)]
    private struct Time
    {
        public nint Seconds, Nanoseconds;
    }

    public override long TimestampFrequency => OperatingSystem.IsWindows() ? base.TimestampFrequency : nanoseconds;

    public override long GetTimestamp()
    {
        if (OperatingSystem.IsWindows()) return base.GetTimestamp();
        if (GetTime(OperatingSystem.IsMacOS() ? macSinceStart : linuxSinceStart, out var time) != 0) throw new PlatformNotSupportedException("This system has no steady clock.");
        return time.Seconds * nanoseconds + time.Nanoseconds;
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetTime(int clock, out Time time);
}
