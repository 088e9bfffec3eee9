/*
 * Holds the server's tables, pages and file against each other, mostly from inside the server with
 * a Call or its store instead of requests. The tables' offers and looks must exist for whoever
 * gets them, and a server started on an old or damaged file must put itself right. Two tests
 * change the file through Restart, and one of them loses everything in it. As the server is shared
 * by the class, no test may count on players that another has joined.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

public sealed class ServerRulesTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Theory]
    [InlineData("f")]
    [InlineData("m")]
    public async Task EverythingThatIsDrawnOrSoldExistsForBothSexes(string sex)
    {
        // Both cases run on the same server, so each needs a nick of its own.
        using var player = await server.Join(sex == "f" ? "다뽑는다" : "다산다", sex);
        server.Server.World.Store.Transact(() =>
        {
            var call = new Call(server.Server.World, player.Number, "");
            // The three tables have rows of different types, so each is reduced to type, value and
            // grade before they are joined.
            var offers = call.Rules.Rows<DrawRow>("server.tableDraw").Select(static row => (row.type, row.value, row.grade))
                .Concat(call.Rules.Rows<MarketRow>("server.tableBlackMarket").Select(static row => (row.type, row.value, row.grade)))
                .Concat(call.Rules.Rows<RankoinRow>("server.tableRankoinShop").Select(static row => (row.type, row.value, row.grade)));
            // The value is asked for on behalf of the player who joined, so that it is worked out
            // for that player's sex.
            foreach (var (type, value, grade) in offers)
                Assert.True(Draws.ValueOf(call, (EPresentType)type, value, grade) > 0);
            // A page tells players how likely each reward is.
            var odds = Portal.Find(call.Rules, "cafe/support-pack", "", "", 0)!;
            Assert.Contains("- 의상 S등급 4%", odds);
            // A brace left over would be a placeholder that was never filled in.
            Assert.DoesNotContain("{", odds);
            // Each kind of reward has a name there.
            Assert.DoesNotContain("-  ", odds);
            // Each week has its own news.
            foreach (var page in (string[])["AppMainNotice.aspx", "cafe"])
            {
                // Weeks 0 to 3 give four texts, and two equal ones would leave fewer than four
                // distinct ones.
                string[] news = [.. Enumerable.Range(0, 4).Select(week => Portal.Find(call.Rules, page, "", "", week)!)];
                Assert.Equal(news.Length, news.Distinct().Count());
                Assert.All(news, static text => Assert.DoesNotContain("{", text));
            }
            return true;
        });
    }

    /// <summary>The server's file may be from before its invented players had looks and words, and a player may have the name of one of them.</summary>
    [Fact]
    public async Task ResidentsWearAndSayWhatTheirTableSays()
    {
        const string taken = "달콤솜사탕";
        server.Server.Settle();
        await server.Restart(static file =>
        {
            using var store = new Database(file);
            // The comparison gives 1 for all residents but the one with the taken nick, who gets 0
            // and so becomes an ordinary player. The doubled braces stand for an empty JSON
            // object.
            store.Run($"UPDATE player SET look = '{{}}', comment = '', resident = nick <> '{taken}' WHERE resident = 1; DELETE FROM note WHERE sn = 0");
        });
        server.Server.Settle();
        server.As(0, static call =>
        {
            foreach (var row in call.Rules.Rows<ResidentRow>("server.tableResident"))
            {
                var (number, comment) = call.Store.Row($"SELECT sn, comment FROM player WHERE nick = {row.nick}", static found => (found.GetInt64(0), found.GetString(1)), default);
                var look = call.Avatar(number);
                // An id of 0 means that nothing is worn in that place, and is dropped before the
                // parts are looked up.
                var parts = EEnumsAvatar.enumParts.Values.Select(look.PartsToFiledValue).Where(static id => id != 0).Select(id => call.Rules.Parts[id]).ToArray();
                // The player with the taken nick keeps the empty comment, as the server must not
                // overwrite a real player.
                Assert.Equal(row.nick == taken ? "" : row.comment, comment);
                // Both sides are sorted, because the table needn't list parts in the order of the
                // avatar's places.
                Assert.Equal(row.nick == taken ? [] : row.wears.Split(',').Order(), parts.Select(static part => $"{part.partsID}").Order());
                // Parts marked p fit both sexes.
                Assert.All(parts, part => Assert.True(part.gender == "p" || part.gender == row.sex, $"{row.nick} can't wear {part.partsID}."));
                // One part can cover several places. If two parts share one, it is counted twice
                // and shows up here.
                Assert.Equal([], parts.SelectMany(EEnumsAvatar.GetOccupySlot).CountBy(static place => place).Where(static place => place.Value > 1));
            }
        });
    }

    [Fact]
    public async Task DamagedFileIsKeptAsideAndTheServerStartsAfresh()
    {
        using var player = await server.Join("사라질까");
        await server.Restart(static file =>
        {
            // The copy is spoiled too, so that the server has nothing left to go on with.
            foreach (var each in (string[])[file, file + ".good"]) File.WriteAllText(each, "no database at all, but long enough to be read as one");
        });
        Assert.Contains(server.Notes, static note => note.Contains("afresh"));
        server.Notes.Clear();
        // The same nick as before can be taken again, since its first owner went with the damaged
        // file.
        using var next = await server.Join("사라질까");
    }
}
