using System.Globalization;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>
/// Renames days, weeks and seasons in older files, which called them by their first second in the time zone of that moment. Today they are
/// called by their date.
/// </summary>
internal static class FormerPeriods
{
    private const int PastAnyZone = 2 * Calendar.SecondsOfADay;

    /// <summary>How far ahead of UTC the first time zone is in which a day begins.</summary>
    private const int FarEastSeconds = 14 * 3600;

    private static readonly string[] ofContests = ["contest", "dealt", "votes", "next vote", "verdicts", "judged"];

    public static void Rename(Database store, TimeProvider clock, GameRules rules)
    {
        if (IsDone(store)) return;
        store.Define("dayNumber", (string period, long second) => (long)DateOf(clock, period, second).DayNumber);
        store.Define("dateText", (string period, long second) => DateOf(clock, period, second).ToString("O", CultureInfo.InvariantCulture));
        store.Transact(() =>
        {
            // Two games may open the same file, and the other one may have done this already.
            if (IsDone(store)) return false;
            store.Run(
                """
                CREATE TEMP TABLE renamed AS
                    SELECT kind, dayNumber(kind, since) AS since, sn, CASE kind WHEN 'boss' THEN max(points) ELSE sum(points) END AS points
                    FROM score WHERE kind <> 'contest' GROUP BY 1, 2, 3;
                DELETE FROM score WHERE kind <> 'contest';
                INSERT INTO score SELECT kind, since, sn, points FROM renamed;
                DROP TABLE renamed;

                UPDATE OR REPLACE claim SET id = dayNumber(kind, id) WHERE kind LIKE 'rank %' OR kind IN ('boss reward', 'pass');
                UPDATE tie SET present = dayNumber('moment', present), heart = dayNumber('moment', heart);

                UPDATE note SET value = json_quote(dateText('season', value)) WHERE name = 'path season';
                UPDATE note SET value = json_set(value, '$.Day', dateText('d', json_extract(value, '$.Day')))
                    WHERE name IN ('vendor', 'unfollows', 'presents') OR name LIKE 'judged %';
                UPDATE note SET value = json_set(value, '$.Day', dateText('moment', json_extract(value, '$.State.paidResetTs') - 1)) WHERE name = 'black market';
                UPDATE note SET value = json_set(value, '$.Since', dateText('d', json_extract(value, '$.Since')))
                    WHERE name LIKE 'package %' AND json_type(value, '$.Since') = 'integer';
                UPDATE note SET value = json_array(dayNumber(name, json_extract(value, '$[0]')), dayNumber('d', json_extract(value, '$[1]')),
                        json_extract(value, '$[2]'), json_extract(value, '$[3]'))
                    WHERE name LIKE 'place %';
                """);
            RenamePackages(store, clock, rules);
            RenumberContests(store, clock);
            store.Run(Schema.Stamp);
            return true;
        });
    }

    private static bool IsDone(Database store) => store.State > 0;

    /// <summary>
    /// The date of a period that an older file names by its first second, in any time zone. For weeks and seasons a later moment is looked
    /// up, at which all zones agree; days have none.
    /// </summary>
    private static DateOnly DateOf(TimeProvider clock, string period, long second) => period switch
    {
        "moment" => clock.DayOf(second),
        "boss" or "boss reward" => clock.WeekOf(second + PastAnyZone),
        "pass" or "season" => clock.SeasonOf(second + PastAnyZone),
        _ => period[^1] switch
        {
            'd' => clock.StartOf(clock.DayOf(second)) == second ? clock.DayOf(second) : DateOnly.FromDateTime(DateTimeOffset.FromUnixTimeSeconds(second + FarEastSeconds - 1).UtcDateTime),
            'w' => clock.WeekOf(second + PastAnyZone),
            _ => clock.SeasonOf(second + PastAnyZone),
        },
    };

    /// <summary>Renames the notes on how often a package was bought, whose names contain the period.</summary>
    private static void RenamePackages(Database store, TimeProvider clock, GameRules rules)
    {
        foreach (var name in store.Rows($"SELECT DISTINCT name FROM note WHERE name LIKE 'package % %' AND name NOT LIKE '% 0'", static row => row.GetString(0)))
        {
            var (id, since) = name.Split(' ') is [_, var first, var second]
                ? (int.Parse(first, CultureInfo.InvariantCulture), long.Parse(second, CultureInfo.InvariantCulture))
                : default;
            var period = rules.Rows<SInAppInfo>("inapp.tableInAppInfo").Find(row => row.packageId == id).cond1 switch
            {
                PackageKind.PerDay => "d",
                PackageKind.Weekly => "w",
                _ => "s",
            };
            store.Run($"UPDATE OR REPLACE note SET name = {Packages.NameOf(id, DateOf(clock, period, since).DayNumber)} WHERE name = {name}");
        }
    }

    /// <summary>Corrects the numbers of contests. Where clocks are more than half a day ahead of UTC, they had those of the week before.</summary>
    private static void RenumberContests(Database store, TimeProvider clock)
    {
        const int week = 7 * Calendar.SecondsOfADay;
        foreach (var number in store.Rows($"SELECT DISTINCT since FROM score WHERE kind = 'contest' ORDER BY since DESC", static row => row.GetInt32(0)))
        {
            var later = Contest.WeekOf(number).AddDays(7);
            var (former, present) = ((int)((clock.StartOf(later) + week / 2) / week), Contest.FirstOf(later) / 2);
            if (former == present) continue;
            var next = number + 2;
            store.Run($"UPDATE score SET since = {next} WHERE kind = 'contest' AND since = {number}");
            store.Run($"UPDATE claim SET id = {next} WHERE kind = 'contest reward' AND id = {number}");
            var (before, after) = (number.ToString(CultureInfo.InvariantCulture), next.ToString(CultureInfo.InvariantCulture));
            foreach (var name in ofContests) store.Run($"UPDATE note SET name = {name + " " + after} WHERE name = {name + " " + before}");
        }
    }
}
