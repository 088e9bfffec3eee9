using System.Text;

namespace GameLib.Tests;

/// <summary>A server on which strangers play, some of them with games of their own making.</summary>
public sealed class SharedServerTests : IAsyncLifetime
{
    private readonly ServerFixture server = new() { IsShared = true };

    public ValueTask InitializeAsync() => server.InitializeAsync();

    public ValueTask DisposeAsync() => server.DisposeAsync();

    [Fact]
    public async Task WinsTakeTimeAndScoresStayPossible()
    {
        using var player = await server.Join("순식간에");
        var key = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
        var clear = new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 0, int.MaxValue);
        await player.Refused(clear);
        server.Clock.Turn(TimeSpan.FromSeconds(30));
        await player.Ask(clear);
        var stage = (await player.Ask(new FNetProtocol.PuzzleChapterInfo.Req(1))).chapters[0].stages![0];
        Assert.InRange(stage.score, 100_000, 1_000_000);
    }

    [Fact]
    public async Task NobodyAsksForMoreThanAGameShows()
    {
        using var player = await server.Join("다물어봐");
        await player.Refused(new FNetProtocol.OtherDetailInfo.Req([.. Enumerable.Range(0, 1700).Select(static i => (long)i)]));
        var asked = 0;
        while (asked < 2000 && await Look()) asked++;
        Assert.InRange(asked, 100, 1000);

        async Task<bool> Look()
        {
            await player.Send("user/info", Encoding.UTF8.GetBytes("""{"fields":["balance"]}"""));
            return player.Code == 0;
        }
    }

    [Fact]
    public async Task KeptAnswersDontPileUp()
    {
        using var player = await server.Join("끝없이");
        for (var i = 0; i < 200; i++) await player.Ask(new FNetProtocol.UserComment.Req($"{i}"));
        var store = server.Server.World.Store;
        Assert.InRange(store.Transact(() => store.Number($"SELECT count(*) FROM answer")), 1, 70);
    }

    [Fact]
    public async Task ClientsAreToldTheAddressThatTheyKnow()
    {
        using var http = new HttpClient();
        using var request = new HttpRequestMessage(HttpMethod.Put, $"{server.Server.Address}/launcher/check") { Content = new StringContent("""{"os":31,"clientVer":"1.0"}""") };
        request.Headers.Host = "play.example.org:8080";
        using var answer = await http.SendAsync(request, TestContext.Current.CancellationToken);
        Assert.Contains("http://play.example.org:8080", await answer.Content.ReadAsStringAsync(TestContext.Current.CancellationToken));
    }

    [Fact]
    public async Task ChatIsCalmAndKnowsTheNewName()
    {
        using var player = await server.Join("떠버리야");
        using var listener = await server.Join("듣는사람");
        using var chat = await SocketPlayer.Chat(player);
        using var ears = await SocketPlayer.Chat(listener);
        server.Give(player, 2, 5000);
        await player.Ask(new FNetProtocol.NicknameChage.Req("조용해짐", 50));
        for (var i = 0; i < 100; i++) await chat.Send(new SendChat($"{i}\n[공지] 속지 마세요", 0));
        var first = await ears.Next<RecvChat>();
        Assert.Equal(("조용해짐", "0 [공지] 속지 마세요"), (first.Nick, first.ChatMsg));
        // The whisper comes after all lines that got through.
        await ears.Send(new ReqWhisp(player.Number, "끝?", 0));
        var lines = 1;
        while (await ears.Next() is RecvChat) lines++;
        Assert.InRange(lines, 5, 40);
    }
}
