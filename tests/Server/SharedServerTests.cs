/*
 * Checks a server in shared mode, where the games that connect may claim anything: results are
 * held to what time allows, requests are limited, and reports, notes and kept answers must not
 * grow without end. Other tests cover friends, presents, chat and the operator's commands. Most go
 * through a joined player's requests or a chat socket, while those on shares of server time use
 * the classes directly. xUnit makes a new instance of the class for each test, so each has its own
 * fixture, whose clock is turned by hand instead of waiting. Where lines are counted in chat, a
 * marker message is sent last, because messages arrive in order.
 */
using System.Net;
using System.Text;
using GameLib.LocalServer;
using Microsoft.Extensions.Time.Testing;

namespace GameLib.Tests;

/// <summary>A server on which strangers play, some of them with games of their own making.</summary>
public sealed class SharedServerTests : IAsyncLifetime
{
    /// <summary>
    /// Shared mode is set when the fixture is made, before InitializeAsync starts the server with
    /// it.
    /// </summary>
    private readonly ServerFixture server = new() { IsShared = true };

    public ValueTask InitializeAsync() => server.InitializeAsync();

    public ValueTask DisposeAsync() => server.DisposeAsync();

    [Fact]
    public async Task WinsTakeTimeAndScoresStayPossible()
    {
        using var player = await server.Join("순식간에");
        var key = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
        var clear = new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 0, int.MaxValue);
        // No time has passed since the begin, so the win is refused. The play goes on, though: the
        // same key is accepted half a minute later.
        await player.Refused(clear);
        server.Clock.Turn(TimeSpan.FromSeconds(30));
        await player.Ask(clear);
        var stage = (await player.Ask(new FNetProtocol.PuzzleChapterInfo.Req(1))).chapters[0].stages![0];
        // The impossible score is cut down and not refused. The lower limit makes sure that an
        // honest good play of this length isn't cut as well.
        Assert.InRange(stage.score, 100_000, 600_000);
        // A friend is listed among the best, however good the server's invented players are.
        using var friend = await server.Join("느긋하게");
        server.As(friend, static call => Plays.Record(call, PlayMode.Stage, 1, 1, 1));
        var ranks = (await player.Ask(new FNetProtocol.PuzzleNormalRank.Req([1]))).ranks[0].ranks!;
        // The friend's score of 1 is the lowest possible here, so the friend comes last, yet takes
        // one of the places without making the list longer.
        Assert.Equal((SPuzzleRank.Shown, friend.Number), (ranks.Count, ranks[^1].sn));
    }

    [Fact]
    public async Task ResidentsLeaveRoomAmongTheFriends()
    {
        using var player = await server.Join("모두좋아");
        // The suggestions are asked for anew in each round, so further residents could be followed
        // if the server still offered any.
        for (var i = 0; i < 3; i++) await player.Ask(new FNetProtocol.FollowFriend.Req(await List("r"), 0));
        Assert.Equal(40, (await List("f")).Count);
        using var friend = await server.Join("내일올게");
        // With forty residents as friends, no more of them are suggested, and only the new player
        // is left.
        Assert.Equal([friend.Number], await List("r"));
        server.Server.Befriend(player.Number, friend.Number);
        // The real friend comes on top of the forty, so residents don't use up the places for
        // people.
        Assert.Equal(41, (await List("f")).Count);

        async Task<List<long>> List(string flag) => (await player.Ask(new FNetProtocol.GetFriendInfo.Req(flag, ""))).friends;
    }

    /// <summary>
    /// A changed game could win every few seconds, all night long. Its wins aren't refused, but bring nothing when no player could keep up
    /// that pace.
    /// </summary>
    [Theory]
    [InlineData("밤새돌려", 5, 150, false)]
    [InlineData("손이빨라", 25, 150, true)]
    public async Task NobodyEarnsFasterThanAnyHand(string nick, int seconds, int wins, bool isPaid)
    {
        using var player = await server.Join(nick);
        var den = 0;
        // Only the last win's pay is kept. At 5 seconds each, 150 wins take 750 seconds and end
        // unpaid, while at 25 seconds they take 3750 and are still paid.
        for (var win = 0; win < wins; win++) den = await Win();
        Assert.Equal(isPaid, den > 0);
        server.Clock.Turn(TimeSpan.FromMinutes(5));
        // A pause of five minutes is enough for wins to pay again, so nobody is shut out for good.
        Assert.True(await Win() > 0);

        async Task<int> Win()
        {
            // Hearts don't run out over 150 rounds, because a win gives back the one that its
            // begin took.
            var key = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
            server.Clock.Turn(TimeSpan.FromSeconds(seconds));
            return (await player.Ask(new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 0, 1000))).den;
        }
    }

    [Fact]
    public async Task NoScoreAgainstABossIsHigherThanAPlayAllows()
    {
        using var player = await server.Join("한방의신");
        var key = (await player.Ask(new FNetProtocol.WorldBossPuzzleBegin.Req())).beginKey;
        server.Clock.Turn(TimeSpan.FromSeconds(100));
        var end = await player.Ask(new FNetProtocol.WorldBossPuzzleDone.Req(1, int.MaxValue, key));
        // After 100 seconds the claim is cut to what such a play could reach. The lower limit
        // guards against cutting honest players too hard.
        Assert.InRange(end.high, 500_000, 2_400_000);
    }

    /// <summary>
    /// The game counts at once what it reports, but the server may believe only a part. Its answer then tells of no change, so that the
    /// game asks for the true count.
    /// </summary>
    [Fact]
    public async Task AnAnswerThatTheGameWouldMisreadTellsOfNoChange()
    {
        using var player = await server.Join("허풍쟁이");
        // Ten plays are booked first, so that the server has grounds to believe a part of the
        // hundred rockets reported below.
        server.As(player, static call => SeasonPathRequests.CountPlay(call, played: 10));
        await player.Ask(new FNetProtocol.GetPlayerBalance.Req(["balance"]));
        // The count is remembered as the game knows it after an ordinary answer, so that a jump
        // can be seen later.
        var known = player.Changes.After;
        await player.Ask(new FNetProtocol.AddSeasonPathMissionCount.Req((int)ESeasonPathType.BattleRoyal, [new((int)EMissionType.UseRocketBomb, 100)]));
        // The count has risen above the known one, so a part was booked. The answer gives equal
        // figures before and after, which leaves a gap between the game's count and the server's.
        Assert.True(player.Changes.Before > known && player.Changes.Before == player.Changes.After);
    }

    /// <summary>
    /// The sender has won a single stage. The receiver is told of the present at once, and can still take it after the sender's account has
    /// ended.
    /// </summary>
    [Fact]
    public async Task APresentOutlivesWhoSentIt()
    {
        using var friend = await server.Join("고마웠어");
        using var player = await server.Join("받는사람");
        using var chat = await SocketPlayer.Chat(player);
        var key = (await friend.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
        server.Clock.Turn(TimeSpan.FromSeconds(30));
        await friend.Ask(new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 0, 1000));
        await friend.Ask(new FNetProtocol.FollowFriend.Req([player.Number], 0));
        // Being followed is announced with the same message as a present. It has to be read here,
        // or the check after the present would be satisfied by this one.
        Assert.Equal(TcpMsgID.RECV_GM_GIFT_REGISTERED, (await chat.Next<PacketBase>()).MsgId);
        await player.Ask(new FNetProtocol.FollowFriend.Req([friend.Number], 0));
        await friend.Ask(new FNetProtocol.SendPresent.Req([player.Number]));
        Assert.Equal(TcpMsgID.RECV_GM_GIFT_REGISTERED, (await chat.Next<PacketBase>()).MsgId);

        await friend.Ask(new FNetProtocol.AccountDelete.Req());
        // The present is looked for only after eight days and a new sign-up by the sender, so that
        // it can't depend on the old account.
        server.Clock.Turn(TimeSpan.FromDays(8));
        await friend.SignUp("새출발해", "f");
        await player.Ask(new FNetProtocol.SignIn.Req(1, player.GuestId, 31, "", ""));
        // Other mail may be waiting as well, so only presents from friends are counted.
        var present = Assert.Single((await player.Ask(new FNetProtocol.GetMailInfo.Req("g"))).mails, static mail => mail.attachType == (int)EPresentType.FRIEND_GIFT_BOX);
        Assert.NotEmpty((await player.Ask(new FNetProtocol.ObtainItem.Req("g", [new("g", present.num)], 0))).obtains);
    }

    /// <summary>A line may come from a file, which can begin with a byte order mark, or from a Korean Windows console.</summary>
    [Theory]
    [InlineData(65001, "notice 곧 점검이에요", "")]
    [InlineData(65001, "notice 곧 점검이에요", "\uFEFF")]
    [InlineData(949, "notice 곧 점검이에요", "")]
    public void OperatorsAreReadHoweverTheyWrite(int codePage, string line, string mark)
    {
        // .NET knows code page 949 only through this provider. Asking the provider itself avoids
        // registering it for the whole process.
        var console = CodePagesEncodingProvider.Instance.GetEncoding(949)!;
        // Read gets only the bytes and the console's encoding, and must find out for itself which
        // of the two was used. A mark at the beginning must not become part of the command.
        Assert.Equal(line, OperatorConsole.Read((codePage == 949 ? console : Encoding.UTF8).GetBytes(mark + line), console));
    }

    [Fact]
    public async Task OperatorsReachEverybodyOnce()
    {
        using var here = await server.Join("접속중");
        using var away = await server.Join("자는중");
        using var chat = await SocketPlayer.Chat(here);
        var world = server.Server.World;
        OperatorConsole.Do(world, "notice 곧 점검이에요");
        // The spaces around the text are there on purpose, and the message must arrive without
        // them. The number tells the two commands apart: 0 for a notice, 1 for an urgent one.
        OperatorConsole.Do(world, "urgent  지금 점검해요 ");
        Assert.Equal(new RecvUrgentNotice("곧 점검이에요", 0), await chat.Next<RecvUrgentNotice>());
        Assert.Equal(new RecvUrgentNotice("지금 점검해요", 1), await chat.Next<RecvUrgentNotice>());

        Assert.Contains("201 random blueprint", OperatorConsole.Do(world, "help"));
        string[] wrong =
        [
            "gift", "gift 2", "gift 2 0", "gift 9999 5", "gift 10 77", "gift 80 30", "gift 2 -5", "gift 4 1", "gift 103 1", "gift 205 1", "gift 241 1",
            "gift 201 1000", "notice", "hello",
        ];
        // A wrong command is answered in a single line. None of them may give anything either: a
        // present sent by mistake would make the search for a single gift below fail.
        Assert.All(wrong, line => Assert.DoesNotContain("\n", OperatorConsole.Do(world, line)));
        OperatorConsole.Do(world, "gift 2 100");
        Assert.Equal(TcpMsgID.RECV_GM_GIFT_REGISTERED, (await chat.Next<PacketBase>()).MsgId);
        // One player had a chat connection when the gift was made and the other had none, but both
        // must find it exactly once.
        foreach (var player in (ServerPlayer[])[here, away])
        {
            await player.Ask(new FNetProtocol.TakeGmGift.Req());
            var gift = Assert.Single((await player.Ask(new FNetProtocol.GetMailInfo.Req("g"))).mails, static mail => mail.titleCode == "inbox_operator");
            Assert.Equal((2, 100), (gift.attachType, gift.attachValue));
        }
    }

    [Fact]
    public async Task NobodyIsGivenWhatOnlyOthersCanWear()
    {
        const int suit = 10300301;
        using var man = await server.Join("신사", "m");
        using var woman = await server.Join("숙녀");
        // The same suit is given under four codes. Code 11 stands for its blueprint, whose number
        // is the suit's plus an offset.
        foreach (var code in (int[])[10, 11, 91, 92]) OperatorConsole.Do(server.Server.World, $"gift {code} {(code == 11 ? suit + ItemNumber.BlueprintOffset : suit)}");
        // Only the man can wear the suit, so he gets all four gifts and the woman none.
        Assert.Equal((4, 0), (await Gifts(man), await Gifts(woman)));

        static async Task<int> Gifts(ServerPlayer player) => (await player.Ask(new FNetProtocol.GetMailInfo.Req("g"))).mails.Count(static mail => mail.titleCode == "inbox_operator");
    }

    [Fact]
    public async Task NobodyAsksForMoreThanAGameShows()
    {
        using var player = await server.Join("다물어봐");
        await player.Refused(new FNetProtocol.OtherDetailInfo.Req([.. Enumerable.Range(0, 1700).Select(static i => (long)i)]));
    }

    /// <summary>A client that has used up its share of the server's time has to wait, and is served again.</summary>
    [Fact]
    public void SharesComeBackWithTime()
    {
        var clock = new FakeTimeProvider();
        var share = new Allowance(clock, burst: 1, perSecond: 0.05);
        Assert.True(share.TryTake(0.1, out _));
        // Taking 0.1 and spending 1.9 brings the share from 1 down to -1. At 0.05 a second it
        // takes 20 seconds to get back to 0, and from there a request is granted again.
        share.Spend(1.9);
        Assert.False(share.TryTake(0.1, out var wait));
        Assert.InRange(wait.TotalSeconds, 20, 21);
        clock.Advance(wait);
        Assert.True(share.TryTake(0.1, out _));
        // The request just granted has put the share below zero again, so the next one has to
        // wait.
        Assert.False(share.TryTake(0.1, out _));
    }

    /// <summary>Whoever is alone may use all of the server's time, and others come first when they are there.</summary>
    [Fact]
    public async Task WhoHasUsedUpAShareWaitsOnlyForOthers()
    {
        var shares = new Shares { IsCounting = true };
        using var other = new ManualResetEventSlim();
        var others = Serve("other", IPAddress.Loopback, other.Wait);
        // The other request must be in service before the greedy one begins, or there would be
        // nobody to wait for.
        Assert.True(SpinWait.SpinUntil(() => shares.IsServing, TimeSpan.FromSeconds(30)));
        // This request is still served, as the share is overdrawn only by what it spends while
        // running.
        await Serve("greedy", IPAddress.Any, () => shares.Spend("greedy", 1, 100));
        var waiting = Serve("greedy", IPAddress.Any, static () => { });
        await Task.Delay(200, TestContext.Current.CancellationToken);
        // The other request is still held by its event, so the greedy one must be waiting. Once
        // the event is set, it has to finish within seconds, although the debt of 100 was never
        // paid back.
        Assert.False(waiting.IsCompleted);
        other.Set();
        await Task.WhenAll(others, waiting).WaitAsync(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken);

        // The answers block their thread, so each request runs on the pool and leaves the test
        // free to go on.
        Task Serve(string token, IPAddress address, Action answer) => Task.Run(() => shares.Serve(token, address, () => { answer(); return 0; }, default));
    }

    /// <summary>However many connections somebody opens, others find a thread and the server free.</summary>
    [Theory]
    [InlineData("known")]
    [InlineData("")]
    public async Task FewRequestsOfOnePlayerAreWorkedOnAtATime(string token)
    {
        const int most = 4;
        var shares = new Shares();
        // Spending something makes the token known to the shares. The case without a token skips
        // this.
        if (token.Length > 0) shares.Spend(token, 1, 0);
        using var end = new ManualResetEventSlim();
        var (now, highest) = (0, 0);
        // With a known token each request comes from another address, so the limit must hold for
        // the token. Without a token they share one address, and the limit must hold for that.
        var crowd = Enumerable.Range(0, 500).Select(i => Task.Run(() => shares.Serve(token, token.Length > 0 ? new IPAddress(i) : IPAddress.Loopback, () =>
        {
            // Raising the count and comparing it happen under one lock, so a short peak can't be
            // missed.
            lock (end) highest = Math.Max(highest, Interlocked.Increment(ref now));
            end.Wait();
            return Interlocked.Decrement(ref now);
        }, default))).ToArray();
        Assert.True(SpinWait.SpinUntil(() => now == most, TimeSpan.FromSeconds(30)));
        // Four requests are held and 496 are queued at this moment, and a stranger must still be
        // answered.
        Assert.Equal(7, await shares.Serve("somebody else", IPAddress.Any, static () => 7, default).WaitAsync(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken));
        end.Set();
        await Task.WhenAll(crowd).WaitAsync(TimeSpan.FromSeconds(30), TestContext.Current.CancellationToken);
        // This is checked only after all 500 are done, so it also covers the rush after the event
        // was set.
        Assert.Equal(most, highest);
    }

    [Fact]
    public async Task TwoServersDontShareAFile()
    {
        var bundles = Path.Combine(AppContext.BaseDirectory, "bundles");
        // The fixture's server already has the file open, and the message must name the file so
        // that the operator knows which one is taken.
        var fault = await Assert.ThrowsAsync<IOException>(() => GameServer.Start(new ServerOptions { DataFile = server.DataFile, Bundles = bundles, IsShared = true }));
        Assert.Contains(server.DataFile, fault.Message);
        // Windows lets only administrators make links.
        if (OperatingSystem.IsWindows()) return;
        var link = server.DataFile + ".link";
        File.CreateSymbolicLink(link, server.DataFile);
        // The link has another path but leads to the same file, so comparing paths wouldn't be
        // enough to notice it.
        await Assert.ThrowsAsync<IOException>(() => GameServer.Start(new ServerOptions { DataFile = link, Bundles = bundles, IsShared = true }));
    }

    /// <summary>Friends get the address in a messenger, and click it.</summary>
    [Fact]
    public async Task ABrowserIsToldToStartTheGame()
    {
        using var page = await ServerPlayer.Direct.GetAsync(server.Server.Address, TestContext.Current.CancellationToken);
        // The charset has to be named, or a browser might guess wrongly and garble the Korean
        // text.
        Assert.Equal("text/plain; charset=utf-8", $"{page.EnsureSuccessStatusCode().Content.Headers.ContentType}");
        Assert.Contains("게임으로 들어와 주세요", await page.Content.ReadAsStringAsync(TestContext.Current.CancellationToken));
    }

    /// <summary>The operator reads what goes wrong in the players' games, and nobody can fill the disk or pass for somebody else by it.</summary>
    [Fact]
    public async Task ReportsOfGamesAreKept()
    {
        // A time zone nine hours from UTC shows that entries carry the operator's local time.
        server.Clock.SetLocalTimeZone(TimeZoneInfo.CreateCustomTimeZone("far", TimeSpan.FromHours(9), "", ""));
        await Report("1.0(3)|닉네임|hash|PC|Linux|It broke|at Board\nat Play\u001b[2J");
        var book = server.DataFile + ".errors";
        // A line break inside a report is followed by four spaces, so that no part of a report can
        // look like an entry of its own. The escape character becomes a space, which keeps a
        // report from steering the operator's terminal.
        Assert.Equal(
            $"{server.Clock.GetLocalNow():yyyy-MM-dd HH:mm:ss} 1.0(3)|닉네임|hash|PC|Linux|It broke|at Board\n    at Play [2J\n",
            await File.ReadAllTextAsync(book, TestContext.Current.CancellationToken));
        // Together these are 4.5 million characters. Each report is answered with success, whether
        // or not it is still kept.
        for (var i = 0; i < 150; i++) await Report(new string('x', 30_000));
        // The limit allows for two files, each of which may pass the full mark by one last report.
        Assert.InRange(Directory.GetFiles(Path.GetDirectoryName(book)!, "*.errors*").Sum(static file => new FileInfo(file).Length), ErrorBook.FullFile,
            2 * (ErrorBook.FullFile + ErrorBook.LongestReport));

        async Task Report(string line)
        {
            using var answer = await ServerPlayer.Direct.PutAsync($"{server.Server.Address}/log/put", new StringContent(line), TestContext.Current.CancellationToken);
            answer.EnsureSuccessStatusCode();
        }
    }

    /// <summary>The operator is told a few times of each rule, without anything that the player has sent.</summary>
    [Fact]
    public async Task TheOperatorLearnsWhichRuleRefusesAGame()
    {
        const string secret = "아무도 몰라야 해";
        using var player = await server.Join("고친게임");
        // Nine characters repeated fifty times make 450, which breaks the same rule 150 times.
        for (var i = 0; i < 150; i++) await player.Refused(new FNetProtocol.UserComment.Req(string.Concat(Enumerable.Repeat(secret, 50))));
        await player.Refused(new FNetProtocol.InputCoupon.Req(secret));
        // These bytes are no request at all, so this case fails while the body is being read and
        // not at a rule.
        await player.Send(new FNetProtocol.UserComment.Req("").cmd, [.. Encoding.UTF8.GetBytes(secret)]);
        var book = await File.ReadAllLinesAsync(server.DataFile + ".errors", TestContext.Current.CancellationToken);
        // The note ends with the broken condition as it stands in the code, which tells the
        // operator which rule it was.
        Assert.InRange(book.Count(static line => line.EndsWith("request.comment.Length <= FNetProtocol.UserComment.Longest", StringComparison.Ordinal)), 1, 5);
        Assert.InRange(book.Length, 2, 10);
        // The player's token must stay out of the book too, since whoever read it there could pass
        // for the player.
        Assert.DoesNotContain(book, line => line.Contains(secret, StringComparison.Ordinal) || line.Contains(player.Token, StringComparison.Ordinal));
    }

    /// <summary>When something goes wrong again and again, notes and unfinished copies must not fill the disk.</summary>
    [Fact]
    public void TroubleLeavesNoRubbish()
    {
        var world = server.Server.World;
        for (var i = 0; i < 1000; i++) world.Log("again");
        // A thousand equal messages leave about a hundred notes at most, but not so few that the
        // trouble could be overlooked.
        Assert.InRange(server.Notes.Count, 50, 101);
        server.Notes.Clear();
        // The notes are also stored, since the operator's window may be closed by the time somebody asks.
        Assert.Contains("again", File.ReadAllText(server.DataFile + ".errors"));

        // The server keeps its first copy soon after the start.
        server.Server.Settle();
        File.Delete(server.DataFile + ".good");
        // A directory that isn't empty now stands where the copy belongs, so putting the finished
        // copy in its place fails at the last step.
        Directory.CreateDirectory(server.DataFile + ".good/in the way");
        Assert.ThrowsAny<Exception>(() => SafeCopy.Renew(world.Store, server.DataFile));
        // The server may be making a copy of its own at this moment.
        Assert.True(SpinWait.SpinUntil(() => !File.Exists(server.DataFile + ".copying"), TimeSpan.FromSeconds(30)));
        // The way is cleared again, so that later copies find their place free.
        Directory.Delete(server.DataFile + ".good", recursive: true);
    }

    [Fact]
    public async Task KeptAnswersDontPileUp()
    {
        using var player = await server.Join("끝없이");
        for (var i = 0; i < 200; i++) await player.Ask(new FNetProtocol.UserComment.Req($"{i}"));
        var store = server.Server.World.Store;
        // Of 200 answers at most 70 stay, so old ones are dropped while the player goes on asking.
        Assert.InRange(store.Transact(() => store.Number($"SELECT count(*) FROM answer")), 1, 70);
        // What is kept of a request is 32 long and not the request itself, so long requests take
        // no more room.
        Assert.Equal(32, store.Transact(() => store.Number($"SELECT max(length(body)) FROM answer")));
        // An older server may have stored the whole request, and ended before its answer was heard. The repeated request must still be recognised.
        var coupon = new FNetProtocol.InputCoupon.Req("DANCE");
        await player.Ask(coupon);
        // This puts the full request where the short form stood, for this player and this command
        // only.
        server.As(player, call => call.Store.Run($"UPDATE answer SET body = {WireJson.Write<object>(coupon)} WHERE sn = {call.Player} AND path = {coupon.cmd}"));
        await player.AskAgain(coupon);
    }

    [Fact]
    public async Task ClientsAreToldTheAddressThatTheyKnow()
    {
        // The client version has to be the current build, so it is read from the game's own
        // information instead of being written down here.
        using var request = new HttpRequestMessage(HttpMethod.Put, $"{server.Server.Address}/launcher/check")
        {
            Content = new StringContent($$"""{"os":31,"clientVer":"{{GameInfo.Read().buildNumber}}"}"""),
        };
        // The request goes to the server's real address but names another host, as happens behind
        // a forwarded port. The answer must use the name that the client used.
        request.Headers.Host = "play.example.org:8080";
        using var answer = await ServerPlayer.Direct.SendAsync(request, TestContext.Current.CancellationToken);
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
        // The name changes after the chat was opened, so the connection must not go on using the
        // one it began with.
        await player.Ask(new FNetProtocol.NicknameChage.Req("조용해짐", 50));
        for (var i = 0; i < 100; i++) await chat.Send(new SendChat($"{i}\n[공지] 속지 마세요", 0));
        var first = await ears.Next<RecvChat>();
        // The line break has become a space. Otherwise the second half would stand on a line of
        // its own and could pass for an official notice.
        Assert.Equal(("조용해짐", "0 [공지] 속지 마세요"), (first.Nick, first.ChatMsg));
        // When this answer has come, the server has taken all lines. The whisper then arrives after those that got through.
        await chat.Send(new SndMsgBase(TcpMsgID.REQ_PING));
        while ((await chat.Next<PacketBase>()).MsgId != TcpMsgID.ACK_PONG) { }
        // The listener's own whisper comes back to the listener as something other than a chat
        // line, which ends the count below.
        await ears.Send(new ReqWhisp(player.Number, "끝?", 0));
        // The first line has already been read above, so counting begins at 1.
        var lines = 1;
        while (await ears.Next() is RecvChat) lines++;
        // Some of the hundred lines must get through and most must not.
        Assert.InRange(lines, 5, 40);
    }

    [Fact]
    public async Task WhoHangsUpMayNotSayMore()
    {
        using var player = await server.Join("끊고또말해");
        using var listener = await server.Join("다들려요");
        using var ears = await SocketPlayer.Chat(listener);
        // Five connections send 15 lines each, 75 in all. If a new connection brought a new
        // allowance, they would all arrive.
        for (var time = 0; time < 5; time++)
        {
            using var chat = await SocketPlayer.Chat(player);
            for (var i = 0; i < 15; i++) await chat.Send(new SendChat($"{time} {i}", 0));
            await chat.Send(new SndMsgBase(TcpMsgID.REQ_PING));
            // Waiting for the answer makes sure that the server has taken all lines before the
            // connection closes, so none is lost merely by hanging up.
            while ((await chat.Next<PacketBase>()).MsgId != TcpMsgID.ACK_PONG) { }
        }
        await ears.Send(new SendChat("끝", 0));
        var lines = 0;
        while ((await ears.Next<RecvChat>()).ChatMsg != "끝") lines++;
        // The first connection's 15 lines get through, and reconnecting four times adds hardly
        // any.
        Assert.InRange(lines, 15, 20);
    }
}
