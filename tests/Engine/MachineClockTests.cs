using System.Globalization;

namespace GameLib.Tests;

public sealed class MachineClockTests
{
    /// <summary>Linux tells how long ago the machine was started, including the time that it was asleep.</summary>
    [Fact]
    public void SleepCounts()
    {
        if (!OperatingSystem.IsLinux()) return;
        var clock = new MachineClock();
        var sinceStart = double.Parse(File.ReadAllText("/proc/uptime").Split(' ')[0], CultureInfo.InvariantCulture);
        Assert.InRange(clock.GetElapsedTime(0).TotalSeconds - sinceStart, 0, 1);
    }
}
