/*
 * Stamps a player's attendance board at most once a day and gives the reward. The note holds the
 * number of stamps, while the daily mark under the same name decides whether one is due.
 */
using System.Globalization;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The attendance board, with a stamp a day. A full one begins anew.</summary>
internal static class Attendance
{
    private const string Name = "attendance";
    private const int Week = 7;

    private sealed record Board(int Stamps);

    public static bool IsDue(Call call) => !call.HasBegun(Name, call.Today());

    public static FNetProtocol.Attendance.Ack Stamp(Call call, FNetProtocol.Attendance.Req request)
    {
        var stamps = call.GetNote<Board>(Name)?.Stamps ?? 0;
        // A second call on the same day gives nothing and returns the stored count.
        if (!call.TryBegin(Name, call.Today())) return new() { day = stamps };

        var days = call.Rules.Rows<SDayAttendance>("attendance.tableDayAttendance");
        // Wraps after the table's highest day: if that is 28, 27 stamps lead to day 28, and 28
        // lead to day 1.
        var day = stamps % days.Max(static row => row.day) + 1;
        call.SetNote(Name, new Board(day));
        call.Count(EMissionType.Attendance, 1);

        List<SObtain> gains = [.. from row in days where row.day == day select new SObtain(row.type, row.reward)];
        var month = call.World.Clock.Local(call.Now).ToString("yyyyMM", CultureInfo.InvariantCulture);
        // Day 14, for example, adds the gifts of week 2 in the current local month.
        if (day % Week == 0)
        {
            gains.AddRange(from row in call.Rules.Rows<SWeekAttendance>("attendance.tableWeekAttendance")
                           where row.ym == month && row.week == day / Week
                           select new SObtain(row.type, call.Sex() == "m" ? row.rewardMale : row.rewardFemale));
        }
        return new() { day = day, obtains = call.Give(gains) };
    }
}
