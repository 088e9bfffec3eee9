/*
 * Reads reward tables from the game_data bundle and turns their differently shaped columns into
 * one list of kinds, values and grades. The map of columns decides which tables count and how each
 * reward column is read; its keys, handed out by Names, are what the public Read expects. That
 * method parses the table's JSON and passes each row with each column entry to the private
 * overload, which knows the two notations.
 */
using System.Globalization;
using System.Text.Json;

namespace GameLib.Tests;

/// <summary>The tables that give, draw or sell something.</summary>
internal static class RewardTables
{
    /// <summary>For each table, its columns with rewards: either a pair for code and value, or one with texts such as "1:500,2:5".</summary>
    private static readonly Dictionary<string, string[]> columns = new()
    {
        ["attendance.tableDayAttendance"] = ["type reward"],
        ["collection.tableCollection"] = ["bonusType bonusValue"],
        ["attendance.tableWeekAttendance"] = ["type rewardMale", "type rewardFemale"],
        ["dailymission.tableDailyMission"] = ["rewardType rewardValue"],
        ["event_pack.tableEventPackSet"] = ["rewardType rewardValue"],
        ["eventstage.tableEventStage"] = ["firstClearT firstClearV", "rewardType rewardValue"],
        ["inapp.tableInAppInfo"] = ["immediatelyReward"],
        ["puzzle.tablePuzzleChapter"] = ["chapterRewardType chapterRewardValue"],
        ["questmission.tableQuest"] = ["questReward rewardValue"],
        ["questmission.tableQuestMission"] = ["rewardType rewardValue"],
        ["seasonpath.tableSeasonPath"] = ["rewardFree", "rewardPass"],
        ["server.tableBlackMarket"] = ["type value"],
        ["server.tableCoupon"] = ["type value"],
        ["server.tableDraw"] = ["type value"],
        ["server.tableFirstClear"] = ["type value"],
        ["server.tableLevelReward"] = ["type value"],
        ["server.tableRankoinShop"] = ["type value"],
        ["server.tableStart"] = ["type value"],
        ["timemission.tableTimeMissionInfo"] = ["rewardType1 rewardValue1", "rewardType2 rewardValue2", "rewardType3 rewardValue3", "rewardType4 rewardValue4"],
        ["worldboss.tableWorldBossReward"] = ["rewardS", "rewardA", "rewardB", "rewardC", "rewardD", "rewardE"],
    };

    public static IEnumerable<string> Names => columns.Keys;

    /// <summary>All rewards in a table. If one can be any thing of a grade, its grade is given.</summary>
    public static List<(SObtain What, int Grade)> Read(string name)
    {
        // The part before the dot names the text in the bundle, the part after it the array inside
        // that JSON. A name without exactly one dot throws.
        var (table, list) = name.Split('.') is [var first, var second] ? (first, second) : throw new ArgumentException(name);
        using var rows = JsonDocument.Parse(Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", "game_data")).Load<string>(table)!);
        // The list is filled while the document is still open; a lazy sequence would read rows
        // after their disposal. A row without a grade gets 0, and rewards of type 0 are dropped.
        return
        [
            .. from row in rows.RootElement.GetProperty(list).EnumerateArray()
               let grade = row.TryGetProperty("grade", out var cell) ? cell.GetInt32() : 0
               from column in columns[name]
               from reward in Read(row, column)
               where reward.giftType != 0
               select (reward, grade),
        ];
    }

    private static IEnumerable<SObtain> Read(JsonElement row, string column)
    {
        // A space in the entry marks two number columns, which make exactly one reward.
        if (column.Split(' ') is [var code, var value]) return [new SObtain(row.GetProperty(code).GetInt32(), row.GetProperty(value).GetInt32())];
        // "1:500,2:5" becomes (1, 500) and (2, 5), and an empty text becomes no reward. A piece
        // without a colon throws once the sequence is read.
        return row.GetProperty(column).GetString()!.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(static text => text.Split(':'))
            .Select(static pair => new SObtain(int.Parse(pair[0], CultureInfo.InvariantCulture), int.Parse(pair[1], CultureInfo.InvariantCulture)));
    }
}
