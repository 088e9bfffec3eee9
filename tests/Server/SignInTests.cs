/*
 * Sends protocol requests to a running server and checks who gets in, who is refused and which
 * player they become. A ServerPlayer is one client with its own address, token and number; Ask
 * stands for a request that must be answered, Refused for one that must fail, and hands back the
 * error. xUnit makes one fixture for the class, so the stored players and the clock carry over
 * from test to test. New tests therefore need nicknames and account ids of their own, and must
 * read the server's address afresh, as some tests restart the server.
 */
namespace GameLib.Tests;

public sealed class SignInTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Theory]
    [InlineData("f", 0)]
    [InlineData("f", 1)]
    [InlineData("m", 2)]
    public async Task ChosenOutfitIsWornAndOwned(string sex, int look)
    {
        using var player = new ServerPlayer(server.Server.Address);
        var guest = (await player.Ask(new FNetProtocol.IssueGuestId.Req())).guestId;
        // The nickname is put together from the case, such as 옷장m2, so that the three cases don't
        // compete for one name on the shared server.
        await player.Ask(new FNetProtocol.SignUp.Req(1, guest, 31, 0, "", "", $"옷장{sex}{look}", sex, 0, look));
        var avatar = (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["avatar"]))).avatar;
        var parts = StarterLooks.Of(sex == "m", look);
        // The five worn slots are pooled, so this shows that a starter part is worn, not in which
        // slot.
        Assert.All(parts, part => Assert.Contains(part, new[] { avatar.h, avatar.j, avatar.p, avatar.s, avatar.c }));
        // Except leaves the starter parts that aren't owned. Owning more than these is no failure.
        Assert.Empty(parts.Except((await player.Ask(new FNetProtocol.GetParts.Req())).owns));
    }

    /// <summary>
    /// Both games stayed open while the server was restarted. One of them had signed in at an earlier version of the server, which asked
    /// less of games, and has to sign in again.
    /// </summary>
    [Fact]
    public async Task OnlyAGameThatTheServerUnderstandsGoesOnAfterARestart()
    {
        using var player = await server.Join("그대로계속");
        using var older = await server.Join("새로받아야");
        older.Token = "1.0-former";
        // The token is changed on both sides. If only the client had it, the refusal would come
        // from an unknown session and say nothing about the token's form.
        server.As(older, call => call.Store.Run($"UPDATE session SET token = {older.Token} WHERE sn = {call.Player}"));
        await server.Restart();
        player.Address = older.Address = server.Server.Address;
        FNetProtocol.GetPlayerBalance.Req look = new(["balance"]);
        // That this is answered is the check: the token from before the restart is still good.
        await player.Ask(look);
        Assert.Equal(ApiError.SessionExpired, await older.Refused(look));
    }

    [Fact]
    public async Task GuestComesBackToTheSamePlayer()
    {
        using var player = new ServerPlayer(server.Server.Address);
        var check = await player.Ask(new FNetProtocol.LauncherCheck.Req(31, GameInfo.Read().buildNumber));
        Assert.Equal(server.Server.Address, check.apiTarget);
        Assert.Equal(ApiError.MustUpdate, await player.Refused(new FNetProtocol.LauncherCheck.Req(31, "1.0")));
        await player.SignUp("새내기", "f");
        var (number, oldToken) = (player.Number, player.Token);
        await player.Ask(new FNetProtocol.UserComment.Req("안녕!"));

        await server.Restart();
        using var again = new ServerPlayer(server.Server.Address);
        // An unknown guest id must not quietly create a player. The same client then gets in with
        // the right id, so a refusal doesn't spoil it.
        Assert.Equal(ApiError.NoPlayer, await again.Refused(new FNetProtocol.SignIn.Req(1, "somebody else", 31, "", "")));
        await again.Ask(new FNetProtocol.SignIn.Req(1, player.GuestId, 31, "", ""));
        Assert.Equal(number, again.Number);
        var info = await again.Ask(new FNetProtocol.GetPlayerInfo.Req(["avatar", "detail"]));
        Assert.Equal(("새내기", "f", "안녕!"), (info.avatar.nick, info.avatar.sex, info.detail.comment));

        // A new session ends the old one.
        again.Token = oldToken;
        Assert.Equal(ApiError.SessionExpired, await again.Refused(new FNetProtocol.GetPlayerInfo.Req(["balance"])));
    }

    [Theory]
    [InlineData("가", "f", 0)]
    [InlineData("가나다라마바사아자", "f", 0)]
    [InlineData("가 나", "f", 0)]
    [InlineData("운영자님", "f", 0)]
    [InlineData("새운영팀", "f", 0)]
    [InlineData("공지해요", "f", 0)]
    [InlineData("Admin7", "f", 0)]
    [InlineData("GM하늘", "f", 0)]
    [InlineData("달콤솜사탕", "f", 0)]
    [InlineData("좋은이름", "x", 0)]
    [InlineData("좋은이름", "m", 3)]
    [InlineData("좋은이름", "m", -1)]
    public async Task ImpossiblePlayersAreRefused(string nick, string sex, int skin)
    {
        using var player = new ServerPlayer(server.Server.Address);
        // The error isn't compared, so a row should have only one flaw; with two, it wouldn't show
        // which rule refused it.
        await player.Refused(new FNetProtocol.SignUp.Req(1, Guid.NewGuid().ToString(), 31, 0, "", "", nick, sex, skin));
        Assert.Empty(player.Token);
    }

    /// <summary>Players can't use the names under which the operators speak. But these are short, and many honest names contain the same letters.</summary>
    [Fact]
    public async Task NamesThatOnlyHoldTheLettersAreFree()
    {
        // "BigMan" holds "gM", which is GM when case is ignored, whereas GM하늘 is refused above.
        using var player = await server.Join("BigMan");
        Assert.NotEqual(0, player.Number);
    }

    [Fact]
    public async Task LostAnswerToASignUpIsHeardTheSecondTime()
    {
        using var player = new ServerPlayer(server.Server.Address);
        var signUp = new FNetProtocol.SignUp.Req(11, "platform-id", 31, 0, "", "", "두번물어", "m", 1);
        await player.Ask(signUp);
        var number = player.Number;
        await player.Ask(signUp);
        Assert.Equal(number, player.Number);
        // The id alone doesn't make a repetition: with another nickname the request is refused
        // instead of being answered with the existing player.
        await player.Refused(signUp with { nick = "다른이름" });
    }

    [Fact]
    public async Task LinkedAccountOpensTheSamePlayerAndNobodyElses()
    {
        using var player = await server.Join("연결하자");
        using var other = await server.Join("남의계정");
        await player.Ask(new FNetProtocol.LinkAccount.Req(16, "apple-1", 31));
        Assert.Equal(ApiError.AccountTaken, await other.Refused(new FNetProtocol.LinkAccount.Req(16, "apple-1", 31)));
        Assert.Equal([16], (await player.Ask(new FNetProtocol.GetAccountInfo.Req())).acntCon);
        // The client is still signed in as somebody else here. Signing in replaces its number,
        // which is why the two numbers can be compared afterwards.
        await other.Ask(new FNetProtocol.SignIn.Req(16, "apple-1", 31, "", ""));
        Assert.Equal(player.Number, other.Number);
    }

    [Fact]
    public async Task WhoLeavesHasTimeForSecondThoughts()
    {
        using var player = await server.Join("떠날까");
        var signIn = new FNetProtocol.SignIn.Req(1, player.GuestId, 31, "", "");
        await player.Ask(new FNetProtocol.AccountDelete.Req());
        // During the delay the error differs from NoPlayer, so the game can tell a player who may
        // still return from one who is gone.
        Assert.Equal(ApiError.AccountLeaving, await player.Refused(signIn));
        // The first answer is lost.
        for (var time = 0; time < 2; time++) await player.Ask(new FNetProtocol.AccountDeleteCancel.Req(1, player.GuestId));
        await player.Ask(signIn);

        await player.Ask(new FNetProtocol.AccountDelete.Req());
        // Eight days are just enough: the next test still finds a leaving player after seven.
        server.Clock.Turn(TimeSpan.FromDays(8));
        Assert.Equal(ApiError.NoPlayer, await player.Refused(signIn));
        var old = player.Number;
        await player.SignUp("떠날까", "f");
        Assert.NotEqual(old, player.Number);
    }

    [Fact]
    public async Task WhoHasLeftIsGoneThoughNobodyNewComes()
    {
        using var leaving = await server.Join("떠난친구");
        using var friend = await server.Join("남은친구");
        await leaving.Ask(new FNetProtocol.AccountDelete.Req());
        // The player is looked up after 0 to 7 days, and must be found each time; the lookup
        // behind the loop comes after the eighth. Nobody signs up meanwhile, so the removal can't
        // depend on a newcomer.
        for (var day = 0; day < 8; day++)
        {
            Assert.Single((await friend.Ask(new FNetProtocol.GetOtherInfo.Req([leaving.Number]))).others);
            await friend.Ask(new FNetProtocol.GetDailyMissionState.Req());
            server.Clock.Turn(TimeSpan.FromDays(1));
            await friend.Ask(new FNetProtocol.SignIn.Req(1, friend.GuestId, 31, "", $"{day}"));
        }
        Assert.Empty((await friend.Ask(new FNetProtocol.GetOtherInfo.Req([leaving.Number]))).others);
    }

    /// <summary>The game fires all of these at once, and waits for each.</summary>
    [Fact]
    public async Task EverythingThatTheGameAsksAtSignInIsAnswered()
    {
        using var player = await server.Join("첫접속");
        // WhenAll runs through the whole sequence before it waits, so the requests are under way
        // together on one session. A single failure fails the test.
        await Task.WhenAll(SignInBurst.Of(player).Select(static ask => ask()));
    }
}
