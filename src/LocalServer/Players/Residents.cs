using System.Globalization;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Invented players, who fill rankings, the plaza and matches. All are made from one seed.</summary>
internal static class Residents
{
    private const int highestLevel = 40, passes = 3;

    /// <summary>The player number of notes that belong to no player.</summary>
    private const long nobody = 0;

    /// <summary>Makes the residents unless they exist. Returns whether it did.</summary>
    public static bool MoveIn(Call call)
    {
        if (call.Store.Has($"SELECT 1 FROM player WHERE resident = 1")) return false;
        var luck = new Random(call.World.Seed);
        var levels = call.Rules.Rows<SLevelExp>("playerlevel.tableLevelExp");
        foreach (var row in call.Rules.Rows<ResidentRow>("server.tableResident"))
        {
            var strength = luck.NextSingle() * luck.NextSingle();
            var level = 1 + (int)(strength * highestLevel);
            var stage = Math.Min(call.Rules.Stages.Count, 1 + 2 * level);
            call.Store.Run(
                $"""
                INSERT OR IGNORE INTO player (nick, sex, grade, look, comment, hearted, seen, resident)
                VALUES ({row.nick}, {row.sex}, {1 + level / 8}, {Profile.ToText(Dress(call, row.sex, luck))}, {row.comment}, {call.Now}, {call.Now - luck.Next(3 * Calendar.Day)}, 1)
                """);
            if (call.Store.Number($"SELECT changes()") == 0) continue;
            var player = call.Store.Number($"SELECT last_insert_rowid()");
            call.Store.Run($"INSERT INTO stock VALUES ({player}, {(int)EPresentType.EXP}, {levels.Find(next => next.level == level).exp})");
            call.Store.Run($"INSERT INTO stock VALUES ({player}, {(int)EPresentType.FASHION_POINT}, {level * luck.Next(10, 60)})");
            foreach (var (number, info) in call.Rules.Stages)
            {
                if (number > stage) continue;
                var score = (int)(info.score_1 + (info.score_3 * 1.2 - info.score_1) * luck.NextSingle());
                call.Store.Run($"INSERT INTO record VALUES ({player}, {(int)PlayMode.Stage}, {number}, {info.StarsFor(score)}, {score})");
            }
        }
        return true;
    }

    /// <summary>When somebody was last here. Residents come by every day, each at hours of their own.</summary>
    public static long LastSeen(this Call call, long player)
    {
        var (seen, isResident) = call.Store.Row($"SELECT seen, resident FROM player WHERE sn = {player}", static row => (row.GetInt64(0), row.GetInt32(1) == 1), default);
        return isResident ? call.Now - (player * 7919 + call.Now) % Calendar.Day : seen;
    }

    /// <summary>Gives the residents their points in a ranking, once for each of its periods.</summary>
    public static void Compete(Call call, string kind, long since) => Compete(call, kind, since, 300 * kind[^1] switch
    {
        'd' => 1,
        'w' => 5,
        _ => 15,
    });

    /// <param name="most">The points that the best of them may have.</param>
    public static void Compete(Call call, string kind, long since, int most)
    {
        var name = string.Create(CultureInfo.InvariantCulture, $"residents {kind} {since}");
        if (call.Note<bool>(nobody, name)) return;
        call.SetNoteOf(nobody, name, true);
        var luck = new Random(call.World.Seed + (int)since);
        foreach (var player in call.Store.Rows($"SELECT sn FROM player WHERE resident = 1", static row => row.GetInt64(0)))
        {
            var points = (int)(luck.NextSingle() * luck.NextSingle() * most) + 1;
            call.Store.Run($"INSERT OR IGNORE INTO score VALUES ({kind}, {since}, {player}, {points})");
        }
    }

    private static SAvatarInfo Dress(Call call, string sex, Random luck)
    {
        var look = new SAvatarInfo { k = luck.Next(call.Rules.Economy.Skins), x = 34199991, y = 34199992, z = 34199993 };
        foreach (var place in (string[])["f", "h", "j", "p", "s", "r", "u", "w"])
        {
            int[] choices = [.. call.Rules.Parts.Values.Where(part => part.parts == place && part.dpType == 1 && part.gender == (part.gender == "p" ? "p" : sex)).Select(static part => part.partsID)];
            // Accessories are worn only sometimes.
            if (choices.Length > 0 && (place is "f" or "h" or "j" or "p" or "s" || luck.Next(passes) == 0)) Outfit.Wear(ref look, place, choices[luck.Next(choices.Length)]);
        }
        return look;
    }
}
