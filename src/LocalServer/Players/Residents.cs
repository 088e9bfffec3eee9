using System.Globalization;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Invented players, who fill rankings, the plaza and matches.</summary>
internal static class Residents
{
    /// <summary>Makes the residents unless they exist. Returns whether it made them.</summary>
    public static bool MoveIn(Call call)
    {
        var isFirst = !call.Store.Has($"SELECT 1 FROM player WHERE resident = 1");
        if (isFirst) Settle(call);
        Dress(call);
        // The best residents have won every stage, so that each stage has a whole ranking.
        foreach (var resident in By(call, EPresentType.EXP).TakeLast(SPuzzleRank.Shown))
        {
            foreach (var (number, info) in call.Rules.Stages)
                Win(call, resident, number, info, new ResidentDay(resident, default).Luck("stage", number));
        }

        return isFirst;
    }

    private static void Settle(Call call)
    {
        var luck = new Random(call.World.Seed);
        var levels = call.Rules.Rows<SLevelExp>("playerlevel.tableLevelExp");
        foreach (var row in call.Rules.Rows<ResidentRow>("server.tableResident"))
        {
            var stage = Math.Min(call.Rules.Stages.Count, 1 + 2 * row.level);
            call.Store.Run(
                $"""
                INSERT OR IGNORE INTO player (nick, sex, grade, look, hearted, seen, resident)
                VALUES ({row.nick}, {row.sex}, {1 + row.level / 8}, '', {call.Now}, {call.Now - luck.Next(3 * Calendar.SecondsOfADay)}, 1)
                """);
            if (call.Store.Number($"SELECT changes()") == 0) continue;
            var player = call.Store.Number($"SELECT last_insert_rowid()");
            call.Store.Run($"INSERT INTO stock VALUES ({player}, {(int)EPresentType.EXP}, {levels.Find(next => next.level == row.level).exp})");
            call.Store.Run($"INSERT INTO stock VALUES ({player}, {(int)EPresentType.FASHION_POINT}, {row.fp})");
            foreach (var (number, info) in call.Rules.Stages)
                if (number <= stage) Win(call, player, number, info, luck.NextSingle());
        }
    }

    /// <summary>The numbers of all residents, ordered by how much they have of something, the least first.</summary>
    public static List<long> By(Call call, EPresentType present) =>
        call.Store.Rows($"SELECT sn FROM player JOIN stock USING (sn) WHERE resident = 1 AND code = {(int)present} ORDER BY amount, sn", static row => row.GetInt64(0));

    /// <summary>Notes that players meet a resident, in a match or by a whisper. Returns false for players.</summary>
    public static bool Meet(this ServerWorld world, long resident) =>
        world.Store.Run($"UPDATE player SET seen = {world.Clock.GetUtcNow().ToUnixTimeSeconds()} WHERE sn = {resident} AND resident = 1") > 0;

    /// <summary>When somebody was last here. Residents come by every day at their own hours, and whenever players meet them.</summary>
    public static long LastSeen(this Call call, long player)
    {
        var (seen, isResident) = call.Store.Row($"SELECT seen, resident FROM player WHERE sn = {player}", static row => (row.GetInt64(0), row.GetInt32(1) == 1), default);
        return isResident ? Math.Max(Math.Max(seen, call.World.Presence.Heard.GetValueOrDefault(player)), ResidentPoints.LastPlay(call, player)) : seen;
    }

    private static void Win(Call call, long resident, int stage, SPuzzleStageInfo info, float luck)
    {
        var score = (int)(info.score_1 + (info.score_3 * 1.2 - info.score_1) * luck);
        call.Store.Run($"INSERT OR IGNORE INTO record VALUES ({resident}, {(int)PlayMode.Stage}, {stage}, {info.StarsFor(score)}, {score})");
    }

    /// <summary>Gives the residents the clothes and comments of today's table, as most files were made with an older one.</summary>
    private static void Dress(Call call)
    {
        const string dressed = "dressed residents";
        var rows = call.Rules.Rows<ResidentRow>("server.tableResident");
        var table = string.Join('\n', rows.Select(static row => $"{row.nick},{row.skin},{row.wears},{row.comment}"));
        if (call.GetNote<string>(dressed) == table) return;
        foreach (var row in rows)
        {
            var look = new SAvatarInfo { k = row.skin, x = StarterDances.First, y = StarterDances.Second, z = StarterDances.Third };
            foreach (var part in row.wears.Split(',').Select(id => call.Rules.Parts[int.Parse(id, CultureInfo.InvariantCulture)]))
                Outfit.Wear(ref look, part.parts!, part.partsID);
            // A player may already have the name.
            call.Store.Run($"UPDATE player SET look = {Profile.ToText(look)}, comment = {row.comment} WHERE nick = {row.nick} AND resident = 1");
        }
        call.SetNote(dressed, table);
    }
}
