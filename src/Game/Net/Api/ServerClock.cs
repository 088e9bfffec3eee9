using GameLib.Foundation;

namespace GameLib.Net;

/// <summary>
/// The server's clock, as far as the game knows it. Only answers to requests set it, because the game knows how old they can be. Other
/// messages that tell a time, such as those of a match, may have been under way for any length of time.
/// </summary>
public sealed class ServerClock
{
    private const int Day = 86400;

    /// <summary>Smaller differences between two clocks are ordinary inaccuracies. A larger one means that a clock was set.</summary>
    private const int CorrectionSeconds = 60;

    /// <summary>What the server's clock showed at a moment of real time. Until a server has answered, that is this machine's time.</summary>
    private (double Seconds, double At) known = (GameConfiguration.GetCurrTimeStamp(), RealTime);

    /// <summary>The end of the day, as the last answer told it; 0 before the first one.</summary>
    private long toldDayEnd;

    private static double RealTime => World.Current.Clock.RealTime;

    /// <summary>In whole seconds since 1970.</summary>
    public long Now => (long)Exactly;

    /// <summary>
    /// When the server sent the answer that is being handled; the present second at other times. The two differ if the machine has slept
    /// since.
    /// </summary>
    public long SaidAt => RecordBook.Instance.Stamp.At is > 0 and var at ? at : Now;

    /// <summary>The next midnight in the server's time zone; until a server has answered, in that of this machine.</summary>
    public long DayEnd
    {
        get
        {
            var now = Now;
            if (toldDayEnd == 0) return new DateTimeOffset(DateTimeOffset.FromUnixTimeSeconds(now).LocalDateTime.Date.AddDays(1)).ToUnixTimeSeconds();
            return toldDayEnd > now ? toldDayEnd : toldDayEnd + ((now - toldDayEnd) / Day + 1) * Day;
        }
    }

    /// <summary>Whether the server's clock was set back while a moment was awaited: the moment is now further away than the whole wait.</summary>
    public bool WasSetBack(long moment, long wait) => moment > Now + wait + CorrectionSeconds;

    /// <summary>Converts a moment of a match to the server's clock. The match's own clock goes on evenly when the server's is set.</summary>
    /// <param name="moment">The moment, by the match's clock.</param>
    /// <param name="saidAt">What the match's clock showed when the moment was told.</param>
    public long OfMatch(long moment, long saidAt) => Math.Abs(Now - saidAt) < CorrectionSeconds ? moment : moment + Now - saidAt;

    private double Exactly => known.Seconds + RealTime - known.At;

    public void Set(double seconds) => known = (seconds, RealTime);

    /// <summary>Corrects the clock by an answer, if the two can't both be right.</summary>
    /// <param name="seconds">The server's time when it answered, in whole seconds.</param>
    /// <param name="age">How many seconds ago the server may have answered at most. The machine can have slept meanwhile.</param>
    /// <param name="dayEnd">The next midnight where the server stands.</param>
    public void Hear(long seconds, double age, long dayEnd)
    {
        toldDayEnd = dayEnd;
        const double half = 0.5;
        if (seconds <= 0 || Exactly >= seconds && Exactly <= seconds + age + 1) return;
        // The game's clock was ahead, so things that seemed to have ended may still last.
        if (Exactly > seconds + age + CorrectionSeconds) RecordBook.Instance.Doubt();
        Set(Math.Clamp(Exactly, seconds + half, seconds + age + half));
    }
}
