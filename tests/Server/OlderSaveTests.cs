/*
 * Rebuilds a save from an embedded SQL script, starts the server on it and checks through ordinary
 * requests that purchases, ranks, contests, mails and clothes are still there. Open does the
 * groundwork for each test: it sets the clock to the moment of saving, swaps the database while
 * the server is stopped and signs in. The tests share the server and its clock, so none may rely
 * on what another left behind.
 */
using GameLib.LocalServer;
using Microsoft.Data.Sqlite;

namespace GameLib.Tests;

/// <summary>Whoever has played for long finds everything again after an update.</summary>
public sealed class OlderSaveTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>
    /// Monday 14:40 UTC is 23:40 on the same day in Seoul and 6:40 in Los Angeles, but 3:40 on
    /// Tuesday in Auckland, which is 13 hours ahead in December.
    /// </summary>
    private static readonly DateTimeOffset saved = new(2026, 12, 28, 14, 40, 0, TimeSpan.Zero);

    /// <summary>The file was saved on a Monday. In the easternmost of these time zones it was Tuesday already, and contests had other numbers.</summary>
    [Theory]
    [InlineData("Asia/Seoul", 5948, true)]
    [InlineData("America/Los_Angeles", 5948, true)]
    [InlineData("Pacific/Auckland", 5946, false)]
    public async Task WhatWasBegunGoesOn(string zone, int contest, bool isSameDay)
    {
        server.Clock.SetLocalTimeZone(Zones.Find(zone));
        // The contest numbers are swapped in the script's text, the lower one first: for 5946,
        // 5948 becomes 5946 and then 5949 becomes 5947. A contest of 5949 would break this, since
        // the second step would catch the result of the first.
        using var player = await Open(save => save.Replace("5948", $"{contest}").Replace("5949", $"{contest + 1}"));

        var products = (await player.Ask(new FNetProtocol.GetInAppProducts.Req())).products.ToDictionary(static product => product.pid);
        Assert.Equal((0, 1, 1, 0), (products[20].state, products[5].pCnt, products[6].pCnt, products[8].state));
        Assert.Equal(isSameDay ? 1 : 0, products[7].pCnt);
        Assert.Equal(1, (await player.Ask(new FNetProtocol.GetSeasonPathState.Req())).seasonPathCurr[0].pass);

        var ranks = (await player.Ask(new FNetProtocol.GetTopRanker.Req())).myRank;
        Assert.Equal((30, 30, 5000), (ranks.fpW.pt, ranks.fpS.pt, (await player.Ask(new FNetProtocol.WorldBossState.Req())).bossInfo.score));
        Assert.All((await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList, static contest => Assert.Equal(1, contest.entryState));
        var rewards = await player.Ask(new FNetProtocol.RankReward.Req());
        Assert.Equal((isSameDay, 0, 0), (rewards.fpD.rank == 0, rewards.fpW.rank, rewards.fpS.rank));
        Assert.Empty((await player.Ask(new FNetProtocol.WorldBossReward.Req())).reward);

        Assert.Equal(isSameDay ? 1 : 0, (await player.Ask(new FNetProtocol.VendorProductInfo.Req(0))).sold);
        Assert.Equal(0, (await player.Ask(new FNetProtocol.GetOtherInfo.Req([102]))).others[0].bSend);
        Assert.Equal(isSameDay ? 1 : 0, (await player.Ask(new FNetProtocol.GetFriendInfo.Req("f", ""))).unfollowCount);
        Assert.Equal(8, (await player.Ask(new FNetProtocol.BlackMarketList.Req())).products.Count);

        server.Clock.Turn(TimeSpan.FromDays(7));
        Assert.Single((await player.Ask(new FNetProtocol.WorldBossReward.Req())).reward);
        Assert.Equal(2, (await player.Ask(new FNetProtocol.ContestList.Req(-1))).contestList.Count(static contest => contest.entryState == 1));
        // The gifts of a package for its second to seventh day.
        Assert.Equal(6, (await player.Ask(new FNetProtocol.GetMailInfo.Req("g"))).mails.Count(static mail => mail.titleCode == "inbox_package"));
        server.Clock.SetLocalTimeZone(TimeZoneInfo.Utc);
    }

    [Fact]
    public async Task WhatIsNoLongerSewnIsOwnedInstead()
    {
        const int inTheMaking = 31300431, unsewn = 31200001, sewn = 31300451;
        using var player = await Open(static save => save);
        var style = await player.Ask(new FNetProtocol.GetStyleShopInfo.Req());
        Assert.Equal([70200441, 70300062], style.blueprint.Select(static blueprint => blueprint.bpId).Order());
        Assert.Equal([0, 70300062], style.slots.Take(2).Select(static slot => slot.bpId));
        // The first argument is the superset: the player may own more, but not lack one of these
        // three.
        Assert.Subset((await player.Ask(new FNetProtocol.GetParts.Req())).owns.ToHashSet(), new HashSet<int> { inTheMaking, unsewn, sewn });
    }

    private async Task<ServerPlayer> Open(Func<string, string> change)
    {
        // The difference is negative after a test that turned the clock forward, so this also
        // turns it back.
        server.Clock.Turn(saved - server.Clock.GetUtcNow());
        await server.Restart(file =>
        {
            // The whole folder is emptied, since SQLite may keep journal files beside the database
            // that don't belong to the new one.
            foreach (var part in Directory.GetFiles(Path.GetDirectoryName(file)!)) File.Delete(part);
            // Without pooling the file is let go when the connection is disposed, before the
            // server opens it.
            using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
            connection.Open();
            using var script = new StreamReader(typeof(OlderSaveTests).Assembly.GetManifestResourceStream("older.sql")!);
            using var command = connection.CreateCommand();
            command.CommandText = change(script.ReadToEnd());
            command.ExecuteNonQuery();
        });
        var player = new ServerPlayer(server.Server.Address);
        await player.Ask(new FNetProtocol.SignIn.Req(1, "dcbf", 31, "", ""));
        return player;
    }
}
