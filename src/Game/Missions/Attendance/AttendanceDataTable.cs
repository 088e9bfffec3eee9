/*
 * Looks up what a day of attendance brings, from two lists of rows that Index turns into
 * dictionaries. Daily rows are found by day number alone, weekly rows by month and week together,
 * so the weekly bonus changes with the calendar month while the daily rewards don't. Lookups read
 * the dictionaries, except the one for the whole month, which filters the list.
 */
using System.Globalization;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>The rewards for daily attendance. The month is that of this machine's clock.</summary>
public sealed class AttendanceDataTable : DataTable<AttendanceDataTable>, IDataTable<AttendanceDataTable>
{
    private const int DaysInWeek = 7;

    private Dictionary<int, SDayAttendance> tableDayAttendanceDic_ = [];
    private Dictionary<string, SWeekAttendance> tableWeekAttendanceDic_ = [];

    public List<SDayAttendance> tableDayAttendance = [];
    public List<SWeekAttendance> tableWeekAttendance = [];

    /// <summary>
    /// Must have the form of the rows' ym. The invariant culture keeps the Gregorian year; a
    /// culture with another calendar would match no row.
    /// </summary>
    private static string ThisMonth => World.Current.Clock.Machine.GetLocalNow().ToString("yyyyMM", CultureInfo.InvariantCulture);

    public static AttendanceDataTable? Load() => ResourcesLoader.LoadTable<AttendanceDataTable>("attendance");

    /// <summary>The reward of a day, and after every seventh the bonus for the week.</summary>
    public static SObtain[] GetAttendanceReward(int _day)
    {
        var table = instance;
        var rewards = new List<SObtain>(2);
        if (table.tableDayAttendanceDic_.TryGetValue(_day, out var day)) rewards.Add(new SObtain { giftType = day.type, giftValue = day.reward });
        // Day 14 gives week 2 with no remainder, so the bonus is added second; day 15 leaves 1,
        // and day 0 fails the first test.
        if (_day / DaysInWeek != 0 && _day % DaysInWeek == 0 && table.tableWeekAttendanceDic_.TryGetValue(Key(ThisMonth, _day / DaysInWeek), out var week))
        {
            var isMale = PlayerInfo.Instance.avatar.avatarInfo_.isMale;
            rewards.Add(new SObtain { giftType = week.type, giftValue = isMale ? week.rewardMale : week.rewardFemale });
        }
        return [.. rewards];
    }

    public static SWeekAttendance[] GetCurrDateWeekAttendanceReward()
    {
        // Read once, so that all rows are compared with the same month.
        var month = ThisMonth;
        return [.. instance.tableWeekAttendance.Where(row => row.ym == month).OrderBy(static row => row.week)];
    }

    protected override void Index()
    {
        tableDayAttendanceDic_ = tableDayAttendance.By(static row => row.day);
        tableWeekAttendanceDic_ = tableWeekAttendance.By(static row => Key(row.ym, row.week));
    }

    private static string Key(string month, int week) => $"{month}_{week}";
}
