/*
 * Sends a server random bytes, malformed requests, and well-formed requests for impossible things,
 * and checks that the players own the same afterwards. Each test takes the State of its players as
 * a text before and after, and compares the two. The tests share the server of the class fixture,
 * so each joins with players of its own.
 */
using System.Text;

namespace GameLib.Tests;

public sealed class HostileTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Fact]
    public async Task NonsenseOnSocketsReachesNobodyElse()
    {
        using var victim = await server.Join("평화롭게");
        using var attacker = await server.Join("심술쟁이");
        // Stays open during the whole run, so the whisper afterwards tests a connection that has
        // lived through the nonsense, not a new one.
        using var chat = await SocketPlayer.Chat(victim);
        var before = await State(victim, attacker);
        string[] addresses = [(await victim.Ask(new FNetProtocol.GetChatServerInfo.Req())).addr, (await victim.Ask(new FNetProtocol.GetGameRoomServer.Req())).addr];

        await HostileRun.Run(addresses, attacker.Token, frames: 100_000, seed: 1);

        // The victim whispers to its own number, which is answered with -2. That an answer comes
        // at all shows that the server still serves this connection.
        await chat.Send(new ReqWhisp(victim.Number, "아직 있지?", 0));
        Assert.Equal(-2, (await chat.Next<AckWhisp>()).ResCd);
        Assert.Equal(before, await State(victim, attacker));
    }

    [Fact]
    public async Task NonsenseInRequestsIsRefusedAndChangesNothing()
    {
        using var player = await server.Join("꼼꼼하게");
        var before = await State(player);
        // The fixed seed gives the same noise in each run, so a failure can be repeated.
        var luck = new Random(1);
        // None of these is a complete JSON object, so every request must refuse them. The last one
        // opens 5000 arrays, which tests how deep the parser goes.
        string[] bodies = ["", "null", "[]", "{", "\0", new('[', 5000)];
        string[] objects = ["{}", "{\"stage\":\"1\"}", "{\"stage\":1e99}", "{\"snList\":null}", "{\"snList\":[null]}", "{\"putOn\":[null]}"];
        foreach (var (path, hasFields) in Requests())
        {
            // The objects have missing or wrong fields, which means nothing to a request without
            // fields: it could rightly accept even {}. Such requests get only the bodies.
            foreach (var body in hasFields ? [.. bodies, .. objects] : bodies)
            {
                await player.Send(path, Encoding.UTF8.GetBytes(body));
                Assert.True(player.Code != 0, $"{path} took {body}");
            }
            // The length is 0 to 199, so the noise may also be empty.
            var noise = new byte[luck.Next(200)];
            luck.NextBytes(noise);
            await player.Send(path, noise);
            Assert.True(player.Code != 0, $"{path} took noise");
        }
        // An unknown path, and nulls inside lists whose neighbouring fields are filled in, which
        // the general objects above don't cover for these requests.
        foreach (var (path, body) in ((string, string)[])[("no/such", "{}"), ("inbox/obtain", "{\"category\":\"g\",\"mailIDList\":[null],\"lastSendTs\":0}"),
            ("contest/vote", "{\"aNum\":1,\"voteList\":[null]}")])
        {
            await player.Send(path, Encoding.UTF8.GetBytes(body));
            Assert.True(player.Code != 0, $"{path} took {body}");
        }
        Assert.Equal(before, await State(player));
    }

    [Fact]
    public async Task ImpossibleWishesAreRefused()
    {
        const int aura = 31300001;
        using var player = await server.Join("욕심쟁이");
        server.Give(player, (int)EPresentType.PARTS, aura);
        // Taken after the gift, which would otherwise count as a change.
        var before = await State(player);
        await player.Refused(new FNetProtocol.BuyPuzzleItem.Req(20, -5, 0));
        await player.Refused(new FNetProtocol.BuyPuzzleItem.Req(2, 5, 0));
        // Multiplied by 2 or more, int.MaxValue no longer fits into 32 bits, and a wrapped price
        // could look affordable.
        await player.Refused(new FNetProtocol.MonetaryExchange.Req(1, int.MaxValue, 0));
        await player.Refused(new FNetProtocol.MonetaryExchange.Req(2, 100, 0));
        // The same part twice in one purchase.
        await player.Refused(new FNetProtocol.BuyParts.Req(2, 0, 10, [10300101, 10300101]));
        await player.Refused(new FNetProtocol.BuyParts.Req(1, 0, 10, [20300201]));
        await player.Refused(new FNetProtocol.BuyParts.Req(2, 1, 10, [20300201]));
        // Here the reason matters as well: the wish must fail for lack of rubies, not because
        // something else about it is wrong.
        Assert.Equal(ApiError.NotEnoughRubies, await player.Refused(new FNetProtocol.BuyParts.Req(2, 210, 10, [20300301])));
        await player.Refused(new FNetProtocol.PutOnClothes.Req([new SPutOn("j", 20300201)]));
        await player.Refused(new FNetProtocol.PutOnClothes.Req([new SPutOn("h", 20300101)]));
        await player.Refused(new FNetProtocol.PutOnClothes.Req([new SPutOn("nick", 0)]));
        // If the server checked each entry by itself, one part could be taken apart twice.
        await player.Refused(new FNetProtocol.PartsDisassembly.Req([20300101, 20300101]));
        // An aura gives no fabric, so the player would lose it for nothing.
        await player.Refused(new FNetProtocol.PartsDisassembly.Req([aura]));
        await player.Refused(new FNetProtocol.SupportPackOpen.Req(100, 1000, 0, 0));
        await player.Refused(new FNetProtocol.SupportPackOpen.Req(1, 1, 0, 1));
        await player.Refused(new FNetProtocol.MissionClear.Req(1, 1001));
        await player.Refused(new FNetProtocol.AddDailyMissionCount.Req([new(50, int.MaxValue)]));
        await player.Refused(new FNetProtocol.AddDailyMissionCount.Req([new(100, 5)]));
        await player.Refused(new FNetProtocol.PuzzleStageStarReward.Req(1));
        await player.Refused(new FNetProtocol.LicenseUpgradeStageBegin.Req(2, 1, 1));
        Assert.Equal(before, await State(player));
    }

    /// <summary>
    /// Finds the requests by reflection, so a new command is tested without being listed here. Each
    /// public type nested in FNetProtocol must have a nested Req, or this throws. GetConstructors
    /// returns only public constructors, so a record's copy constructor doesn't count as having
    /// fields.
    /// </summary>
    private static IEnumerable<(string Path, bool HasFields)> Requests() =>
        from command in typeof(FNetProtocol).GetNestedTypes()
        let request = command.GetNestedType("Req")!
        select (FReq.PathOf(request), request.GetConstructors().Any(static constructor => constructor.GetParameters().Length > 0));

    /// <summary>All that players own, in one text.</summary>
    private static async Task<string> State(params ServerPlayer[] players)
    {
        // The text depends on the order of the players, so both calls of a comparison must name
        // them alike. Only what these four requests report is compared: a new kind of possession
        // that they leave out would go unnoticed.
        var state = new StringBuilder();
        foreach (var player in players)
        {
            state.Append(Encoding.UTF8.GetString(WireJson.Write(await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["avatar", "balance", "tutorial", "detail", "vip", "buffs"])))));
            state.Append(Encoding.UTF8.GetString(WireJson.Write(await player.Ask(new FNetProtocol.GetParts.Req()))));
            state.Append(Encoding.UTF8.GetString(WireJson.Write(await player.Ask(new FNetProtocol.GetStyleShopInfo.Req()))));
            state.Append(Encoding.UTF8.GetString(WireJson.Write(await player.Ask(new FNetProtocol.PuzzleChapterInfo.Req(0)))));
        }
        return state.ToString();
    }
}
