using GameLib.LocalServer;

namespace GameLib.Tests;

public sealed class ServerRulesTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Theory]
    [InlineData("f")]
    [InlineData("m")]
    public async Task EverythingThatIsDrawnOrSoldExistsForBothSexes(string sex)
    {
        using var player = await server.Join(sex == "f" ? "다뽑는다" : "다산다", sex);
        server.Server.World.Store.Transact(() =>
        {
            var call = new Call(server.Server.World, player.Number, "");
            var offers = call.Rules.Rows<DrawRow>("server.tableDraw").Select(static row => (row.type, row.value, row.grade))
                .Concat(call.Rules.Rows<MarketRow>("server.tableBlackMarket").Select(static row => (row.type, row.value, row.grade)))
                .Concat(call.Rules.Rows<RankoinRow>("server.tableRankoinShop").Select(static row => (row.type, row.value, row.grade)));
            foreach (var (type, value, grade) in offers)
                Assert.True(Draws.ValueOf(call, (EPresentType)type, value, grade) > 0);
            // Players can read how likely each of them is.
            var odds = Portal.Find(call.Rules, "cafe/support-pack", "", "", 0)!;
            Assert.Contains("- 의상 S등급 4%", odds);
            Assert.DoesNotContain("{", odds);
            // Each week has its own news.
            foreach (var page in (string[])["AppMainNotice.aspx", "cafe"])
            {
                string[] news = [.. Enumerable.Range(0, 4).Select(week => Portal.Find(call.Rules, page, "", "", week)!)];
                Assert.Equal(news.Length, news.Distinct().Count());
                Assert.All(news, static text => Assert.DoesNotContain("{", text));
            }
            return true;
        });
    }

    [Fact]
    public async Task DamagedFileIsKeptAsideAndTheServerStartsAfresh()
    {
        using var player = await server.Join("사라질까");
        await server.Restart(static file =>
        {
            foreach (var each in (string[])[file, file + ".good"]) File.WriteAllText(each, "no database at all, but long enough to be read as one");
        });
        Assert.Contains(server.Notes, static note => note.Contains("afresh"));
        server.Notes.Clear();
        using var next = await server.Join("사라질까");
    }
}
