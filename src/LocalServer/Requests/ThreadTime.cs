using System.Runtime.InteropServices;

namespace GameLib.LocalServer;

/// <summary>How long a thread has kept a processor busy, without pauses or the work of other threads and programs.</summary>
internal static class ThreadTime
{
    private const int LinuxThreadClock = 3, MacThreadClock = 16;

    /// <summary>The unit in which Windows counts, in seconds.</summary>
    private const double HundredNanoseconds = 1e-7;

    [StructLayout(LayoutKind.Sequential)]
    private struct Time
    {
        public nint Seconds, Nanoseconds;
    }

    /// <summary>The processor time that the current thread has used, in seconds.</summary>
    public static double Now
    {
        get
        {
            if (OperatingSystem.IsWindows()) return GetThreadTimes(GetCurrentThread(), out _, out _, out var system, out var own) ? (system + own) * HundredNanoseconds : 0;
            return GetTime(OperatingSystem.IsMacOS() ? MacThreadClock : LinuxThreadClock, out var time) == 0 ? time.Seconds + time.Nanoseconds / 1e9 : 0;
        }
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int GetTime(int clock, out Time time);

    [DllImport("kernel32")]
    private static extern nint GetCurrentThread();

    [DllImport("kernel32")]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static extern bool GetThreadTimes(nint thread, out long creation, out long exit, out long system, out long own);
}
