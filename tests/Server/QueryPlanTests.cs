using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>After years with thousands of players a server answers as soon as on its first day.</summary>
public sealed class QueryPlanTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>
    /// Statements that may read a whole table: the search for a part of a name; stakes, which only exist for running matches; notes of an
    /// older server, which are renamed once; and sessions, which are checked at the start.
    /// </summary>
    private static readonly string[] mayScan = ["instr(lower(nick)", "FROM stake", "sqlite_", "pragma_", "'package % %'", "token NOT LIKE"];

    [Fact]
    public async Task PointsThatWereRewardedAreForgotten()
    {
        using var player = await server.Join("점수부자");
        foreach (var days in (int[])[8, 1])
        {
            server.As(player, static call => call.Score("fp", 5));
            server.Clock.Turn(TimeSpan.FromDays(days));
            Assert.True((await player.Ask(new FNetProtocol.RankReward.Req())).fpD.rank > 0);
        }
        server.As(player, static call => Assert.Equal(1, call.Store.Number($"SELECT count(*) FROM score WHERE sn = {call.Player} AND kind = 'fpd'")));
    }

    [Fact]
    public async Task NoRequestReadsAWholeTable()
    {
        using var player = await server.Join("오래된손님");
        foreach (var ask in SignInBurst.Of(player)) await ask();
        foreach (var flag in (string[])["F", "r", "n"]) await player.Ask(new FNetProtocol.GetFriendInfo.Req(flag, "손님"));
        foreach (var friendsOnly in (int[])[0, 1]) await player.Ask(new FNetProtocol.GetRankerList.Req("s", "exp", 1, friendsOnly));
        await player.Ask(new FNetProtocol.GetMailInfo.Req("a"));
        await player.Ask(new FNetProtocol.GetStreetPlayers.Req());
        var world = server.Server.World;
        // Runs all other requests, too, as far as they go without an argument.
        LocalServer.Rehearsal.Run(world, AllRequests.Table, static () => false);
        var scans = from statement in world.Store.Statements.ToArray()
                    where statement.StartsWith("SELECT") || statement.StartsWith("UPDATE") || statement.StartsWith("DELETE") || statement.StartsWith("INSERT")
                    where !Array.Exists(mayScan, statement.Contains)
                    from step in world.Store.Explain(statement)
                    where step.StartsWith("SCAN") && step != "SCAN CONSTANT ROW" || step.Contains("AUTOMATIC")
                    select $"{step}: {statement}";
        Assert.Equal([], scans.Distinct());
    }
}
