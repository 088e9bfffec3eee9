using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Makes a server's file as a thousand players leave it behind after some years.</summary>
public static class OldServer
{
    private const int Players = 1000, Days = 3 * 365, Day = 86400;

    private static readonly (char Name, int Days)[] periods = [('d', 1), ('w', 7), ('s', 30)];

    public static async Task Make(string file)
    {
        // The server itself makes the tables and its invented players.
        using (var server = await ServerProcess.Start(file))
        using (var first = new ServerPlayer(server.Address)) await first.SignUp("단골손님", "f");
        using var store = new Database(file);
        var (now, today) = (DateTimeOffset.Now.ToUnixTimeSeconds(), DateOnly.FromDateTime(DateTime.Now).DayNumber);
        store.Transact(() =>
        {
            store.Run(
                $"""
                INSERT INTO player (nick, sex, look, hearted, seen)
                WITH RECURSIVE n(i) AS (VALUES (1) UNION ALL SELECT i + 1 FROM n WHERE i < {Players})
                SELECT '단골' || i, sex, look, {now}, {now} - i * {Day} FROM n, (SELECT sex, look FROM player WHERE nick = '단골손님')
                """);
            foreach (var kind in (string[])["exp", "fp", "bsp"])
            {
                foreach (var period in periods)
                    Play(store, kind + period.Name, today, period.Days);
            }
            return true;
        });
    }

    /// <summary>Everybody had points in every period, and was rewarded for most of them.</summary>
    private static void Play(Database store, string kind, int today, int length)
    {
        store.Run(
            $"""
            INSERT INTO score
            WITH RECURSIVE n(since) AS (VALUES ({today - length}) UNION ALL SELECT since - {length} FROM n WHERE since > {today - Days})
            SELECT {kind}, since, sn, 1 + abs(random()) % 1000 FROM n, player WHERE resident = 0
            """);
        store.Run($"INSERT INTO claim SELECT sn, 'rank ' || kind, since FROM score WHERE kind = {kind} AND since < {today - 2 * length}");
    }
}
