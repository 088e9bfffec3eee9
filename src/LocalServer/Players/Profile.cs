using System.Text.Json;
using GameLib.Wire;
using Microsoft.Data.Sqlite;

namespace GameLib.LocalServer;

/// <summary>The looks and records of players.</summary>
internal static class Profile
{
    public static bool Exists(this Call call, long player) => call.Store.Has($"SELECT 1 FROM player WHERE sn = {player}");

    public static bool IsVip(this Call call) => call.Store.Number($"SELECT vip FROM player WHERE sn = {call.Player}") > call.Now;

    public static string Sex(this Call call) => call.Store.Text($"SELECT sex FROM player WHERE sn = {call.Player}")!;

    public static int Grade(this Call call) => (int)call.Store.Number($"SELECT grade FROM player WHERE sn = {call.Player}");

    public static int Level(this Call call)
    {
        var exp = call.Stock(EPresentType.EXP);
        return call.Rules.Rows<SLevelExp>("playerlevel.tableLevelExp").Where(row => row.exp <= exp).Max(static row => row.level);
    }

    /// <summary>
    /// The experience from which a player's presents and votes reach others on a shared server. It takes won stages, which accounts made by
    /// the dozen don't have.
    /// </summary>
    public static int ExpToCount(this Call call, int level) =>
        call.World.IsShared ? call.Rules.Rows<SLevelExp>("playerlevel.tableLevelExp").Find(row => row.level == level).exp : 0;

    public static int FashionLevel(this Call call)
    {
        var points = call.Stock(EPresentType.FASHION_POINT);
        return call.Rules.Rows<SLevelFp>("playerlevel.tableLevelFp").Where(row => row.fp <= points).Max(static row => row.level);
    }

    /// <summary>The highest stage of the chapter map that the player has cleared.</summary>
    public static int LastStage(this Call call, long player) =>
        (int)call.Store.Number($"SELECT max(stage) FROM record WHERE sn = {player} AND mode = {(int)PlayMode.Stage}");

    public static SAvatarInfo Avatar(this Call call, long player) => call.Store.Row(
        $"""
        SELECT look, nick, sex, grade,
            (SELECT amount FROM stock WHERE sn = player.sn AND code = {(int)EPresentType.EXP}),
            (SELECT amount FROM stock WHERE sn = player.sn AND code = {(int)EPresentType.FASHION_POINT})
        FROM player WHERE sn = {player}
        """,
        Read, default);

    /// <summary>Stores how the asking player is dressed, and leaves name, sex and achievements as they are.</summary>
    public static void Dress(this Call call, SAvatarInfo look) => call.Store.Run($"UPDATE player SET look = {ToText(look)} WHERE sn = {call.Player}");

    public static string ToText(SAvatarInfo look) => JsonSerializer.Serialize(look, WireJson.Options);

    private static SAvatarInfo Read(SqliteDataReader row)
    {
        var avatar = JsonSerializer.Deserialize<SAvatarInfo>(row.GetString(0), WireJson.Options);
        avatar.nick = row.GetString(1);
        avatar.sex = row.GetString(2);
        avatar.grade = row.GetInt32(3);
        avatar.exp = row.IsDBNull(4) ? 0 : row.GetInt32(4);
        avatar.fp = row.IsDBNull(5) ? 0 : row.GetInt32(5);
        return avatar;
    }
}
