using System.Globalization;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>A stamp a day. A full board begins anew.</summary>
internal static class Attendance
{
    private const string name = "attendance";
    private const int week = 7;

    private sealed record Board(int Stamps);

    public static bool IsDue(Call call) => !call.HasBegun(name, call.Today());

    public static FNetProtocol.Attendance.Ack Stamp(Call call, FNetProtocol.Attendance.Req request)
    {
        var stamps = call.Note<Board>(name)?.Stamps ?? 0;
        if (!call.Begins(name, call.Today())) return new() { day = stamps };

        var days = call.Rules.Rows<SDayAttendance>("attendance.tableDayAttendance");
        var day = stamps % days.Max(static row => row.day) + 1;
        call.SetNote(name, new Board(day));
        call.Count(EMissionType.Attendance, 1);

        List<SObtain> gains = [.. from row in days where row.day == day select new SObtain(row.type, row.reward, 0)];
        var month = call.World.Clock.Local(call.Now).ToString("yyyyMM", CultureInfo.InvariantCulture);
        if (day % week == 0)
        {
            gains.AddRange(from row in call.Rules.Rows<SWeekAttendance>("attendance.tableWeekAttendance")
                           where row.ym == month && row.week == day / week
                           select new SObtain(row.type, call.Sex() == "m" ? row.rewardMale : row.rewardFemale, 0));
        }
        return new() { day = day, obtains = call.Give(gains) };
    }
}
