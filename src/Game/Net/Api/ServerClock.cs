using GameLib.Foundation;

namespace GameLib.Net;

/// <summary>
/// The server's clock, as far as the game knows it. Only answers set it, because whoever asked knows how old they can be. Whatever else tells a time, such as a
/// match, may have waited on its way for any while.
/// </summary>
public sealed class ServerClock
{
    private const int Day = 86400;

    /// <summary>Answers correct the game's clock by less than that.</summary>
    private const int CorrectionSeconds = 60;

    /// <summary>What it showed at a moment of real time. Until a server has answered, that is this machine's time.</summary>
    private (double Seconds, double At) known = (GameConfiguration.GetCurrTimeStamp(), RealTime);

    /// <summary>As the last answer told it; 0 before the first one.</summary>
    private long toldDayEnd;

    private static double RealTime => World.Current.Clock.RealTime;

    /// <summary>In whole seconds since 1970.</summary>
    public long Now => (long)Exactly;

    /// <summary>When the server said what is being heard; the present second otherwise. The machine can have slept since.</summary>
    public long SaidAt => RecordBook.Instance.Stamp.At is > 0 and var at ? at : Now;

    /// <summary>The next midnight where the server stands; this machine's until a server has told.</summary>
    public long DayEnd
    {
        get
        {
            var now = Now;
            if (toldDayEnd == 0) return new DateTimeOffset(DateTimeOffset.FromUnixTimeSeconds(now).LocalDateTime.Date.AddDays(1)).ToUnixTimeSeconds();
            return toldDayEnd > now ? toldDayEnd : toldDayEnd + ((now - toldDayEnd) / Day + 1) * Day;
        }
    }

    /// <summary>Whether the server's clock was set back while something was awaited: it is further away than the whole wait.</summary>
    public bool WasSetBack(long moment, long wait) => moment > Now + wait + CorrectionSeconds;

    /// <summary>A moment that a match tells. Its own clock goes on evenly when the server's is set.</summary>
    /// <param name="moment">By the match's clock.</param>
    /// <param name="saidAt">What that one showed then.</param>
    public long OfMatch(long moment, long saidAt) => Math.Abs(Now - saidAt) < CorrectionSeconds ? moment : moment + Now - saidAt;

    private double Exactly => known.Seconds + RealTime - known.At;

    public void Set(double seconds) => known = (seconds, RealTime);

    /// <summary>Corrects the clock by an answer, where the two can't both be right.</summary>
    /// <param name="seconds">What it showed when the server answered, without the part of a second that had passed.</param>
    /// <param name="age">How many seconds ago that may have been at most. The machine can have slept meanwhile.</param>
    /// <param name="dayEnd">The next midnight where the server stands.</param>
    public void Hear(long seconds, double age, long dayEnd)
    {
        toldDayEnd = dayEnd;
        const double half = 0.5;
        if (seconds <= 0 || Exactly >= seconds && Exactly <= seconds + age + 1) return;
        // What ended by a clock that was ahead may last on.
        if (Exactly > seconds + age + CorrectionSeconds) RecordBook.Instance.Doubt();
        Set(Math.Clamp(Exactly, seconds + half, seconds + age + half));
    }
}
