using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>The machine's clock. Its timestamps go on while the machine sleeps; those of .NET do so on Windows only.</summary>
/// <param name="system">Reads one of the system's clocks, by its number, in nanoseconds; null for this machine's own.</param>
public sealed class MachineClock(Func<int, long>? system = null) : TimeProvider
{
    /// <summary>The system's number for the clock that counts from the machine's start, including sleep.</summary>
    public const int LinuxSinceStart = 7, MacSinceStart = 4;

    private const long Nanoseconds = 1_000_000_000;

    [StructLayout(LayoutKind.Sequential)]
    private struct Time
    {
        public nint Seconds, Nanoseconds;
    }

    public override long TimestampFrequency => IsLibrarys ? base.TimestampFrequency : Nanoseconds;

    private bool IsLibrarys => system == null && OperatingSystem.IsWindows();

    public override long GetTimestamp() => IsLibrarys ? base.GetTimestamp() : (system ?? Read)(OperatingSystem.IsMacOS() ? MacSinceStart : LinuxSinceStart);

    private static long Read(int clock) =>
        GetTime(clock, out var time) == 0 ? time.Seconds * Nanoseconds + time.Nanoseconds : throw new PlatformNotSupportedException("This system has no steady clock.");

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetTime(int clock, out Time time);
}
