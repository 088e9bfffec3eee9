using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Invented players, who fill rankings, the plaza and matches. All are made from one seed.</summary>
internal static class Residents
{
    private const int HighestLevel = 40, Passes = 3;

    /// <summary>Makes the residents unless they exist. Returns whether it did.</summary>
    public static bool MoveIn(Call call)
    {
        var isFirst = !call.Store.Has($"SELECT 1 FROM player WHERE resident = 1");
        if (isFirst) Settle(call);
        // The best have won every stage, so that each has a whole ranking.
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
            var strength = luck.NextSingle() * luck.NextSingle();
            var level = 1 + (int)(strength * HighestLevel);
            var stage = Math.Min(call.Rules.Stages.Count, 1 + 2 * level);
            call.Store.Run(
                $"""
                INSERT OR IGNORE INTO player (nick, sex, grade, look, comment, hearted, seen, resident)
                VALUES ({row.nick}, {row.sex}, {1 + level / 8}, {Profile.ToText(Dress(call, row.sex, luck))}, {row.comment},
                    {call.Now}, {call.Now - luck.Next(3 * Calendar.SecondsOfADay)}, 1)
                """);
            if (call.Store.Number($"SELECT changes()") == 0) continue;
            var player = call.Store.Number($"SELECT last_insert_rowid()");
            call.Store.Run($"INSERT INTO stock VALUES ({player}, {(int)EPresentType.EXP}, {levels.Find(next => next.level == level).exp})");
            call.Store.Run($"INSERT INTO stock VALUES ({player}, {(int)EPresentType.FASHION_POINT}, {level * luck.Next(10, 60)})");
            foreach (var (number, info) in call.Rules.Stages)
                if (number <= stage) Win(call, player, number, info, luck.NextSingle());
        }
    }

    /// <summary>The numbers of all residents, from the one who has the least of something on.</summary>
    public static List<long> By(Call call, EPresentType present) =>
        call.Store.Rows($"SELECT sn FROM player JOIN stock USING (sn) WHERE resident = 1 AND code = {(int)present} ORDER BY amount, sn", static row => row.GetInt64(0));

    /// <summary>Notes that players meet a resident, in a match or in the chat. False for anybody else.</summary>
    public static bool Meet(this ServerWorld world, long resident) =>
        world.Store.Run($"UPDATE player SET seen = {world.Clock.GetUtcNow().ToUnixTimeSeconds()} WHERE sn = {resident} AND resident = 1") > 0;

    /// <summary>When somebody was last here. Residents come by every day, each at hours of their own, and whenever players meet them.</summary>
    public static long LastSeen(this Call call, long player)
    {
        var (seen, isResident) = call.Store.Row($"SELECT seen, resident FROM player WHERE sn = {player}", static row => (row.GetInt64(0), row.GetInt32(1) == 1), default);
        return isResident ? Math.Max(seen, ResidentPoints.LastPlay(call, player)) : seen;
    }

    private static void Win(Call call, long resident, int stage, SPuzzleStageInfo info, float luck)
    {
        var score = (int)(info.score_1 + (info.score_3 * 1.2 - info.score_1) * luck);
        call.Store.Run($"INSERT OR IGNORE INTO record VALUES ({resident}, {(int)PlayMode.Stage}, {stage}, {info.StarsFor(score)}, {score})");
    }

    private static SAvatarInfo Dress(Call call, string sex, Random luck)
    {
        var look = new SAvatarInfo { k = luck.Next(call.Rules.Economy.Skins), x = 34199991, y = 34199992, z = 34199993 };
        foreach (var place in (string[])["f", "h", "j", "p", "s", "r", "u", "w"])
        {
            int[] choices =
            [
                .. call.Rules.Parts.Values
                    .Where(part => part.parts == place && part.dpType == 1 && part.gender == (part.gender == "p" ? "p" : sex))
                    .Select(static part => part.partsID),
            ];
            // Accessories are worn only sometimes.
            if (choices.Length > 0 && (place is "f" or "h" or "j" or "p" or "s" || luck.Next(Passes) == 0)) Outfit.Wear(ref look, place, choices[luck.Next(choices.Length)]);
        }
        return look;
    }
}
