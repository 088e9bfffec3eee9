namespace GameLib.Engine;

/// <summary>The world's time. Scaled time may stand still or race; real time and the frame count always go on.</summary>
public sealed class Clock
{
    /// <summary>In seconds. A longer gap between frames isn't lag: the machine was asleep, or the program was stopped.</summary>
    private const double LongestLag = 1;

    /// <summary>0 freezes the game, 1 is normal, above 1 is fast forward.</summary>
    public float Scale
    {
        get;
        set => field = MathF.Max(0, value);
    } = 1;

    /// <summary>A second factor on top of <see cref="Scale"/>, for trying the game out faster or slower.</summary>
    public float Pace
    {
        get;
        set => field = MathF.Max(0, value);
    } = 1;

    /// <summary>The clock and the time zone of this machine, as its owner has set them.</summary>
    public TimeProvider Machine { get; set; } = TimeProvider.System;

    public double Time { get; private set; }

    /// <summary>
    /// Like <see cref="Time"/>, but including the part of long frames that the game doesn't simulate: for countdowns, which must not take
    /// longer on slow machines.
    /// </summary>
    public double FullTime { get; private set; }

    public double RealTime { get; private set; }

    /// <summary>Scaled seconds since the frame before.</summary>
    public float Delta { get; private set; }

    public float RealDelta { get; private set; }

    public int Frame { get; private set; }

    /// <summary>Converts seconds since 1970 to the date and time in this machine's time zone.</summary>
    public DateTimeOffset LocalTimeOf(long seconds) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(seconds), Machine.LocalTimeZone);

    /// <summary>Advances real time by the part of a long frame that the game does not simulate.</summary>
    public void Skip(double seconds)
    {
        RealTime += seconds;
        if (seconds <= LongestLag) FullTime += seconds * Scale * Pace;
    }

    internal void Advance(float seconds)
    {
        RealDelta = seconds;
        Delta = seconds * Scale * Pace;
        RealTime += RealDelta;
        Time += Delta;
        FullTime += Delta;
        Frame++;
    }
}
