/*
 * Runs the game's client against a HomeServer over the network, with the server's data in a
 * temporary folder. A test points the gateway at home.Address, starts the server on that folder,
 * and sends requests through ANetManager. Answers come through callbacks while frames run, so Soon
 * runs frames until a condition holds, and Wait uses it to demand the result 0 of a single
 * request.
 */
using System.Net;
using System.Net.Sockets;

namespace GameLib.Tests;

/// <summary>The game and the server that it brings, without anything between them but the network.</summary>
public sealed class HomeServerTests : GameFixture
{
    private readonly string folder = Directory.CreateTempSubdirectory("encore-home").FullName;

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <summary>
    /// The folder goes last, since whatever the base class disposes of may still be using the
    /// server's files in it.
    /// </summary>
    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void ANewPlayerSignsInPlaysAndTalks()
    {
        var home = World.Single<HomeServer>();
        ANetManager.Instance.gateway = home.Address;
        // Success is 0, so this starts at 1, and a missing answer can't pass for a good one.
        var checking = 1;
        ANetManager.LauncherCheck(31, GameInfo.Read().buildNumber, (code, _) => checking = code);
        // A request that comes too early is answered all the same.
        home.Start(folder, World.Single<BundleFolders>().Installed);
        Soon(() => checking == 0, "the launcher's answer");

        var guest = "";
        ANetManager.IssueGuestId(id => guest = id);
        Soon(() => guest.Length > 0, "a guest's id");
        Wait(done => ANetManager.SignUp(1, guest, 31, "첫손님", "f", 0, done));
        Assert.True(ANetManager.Instance.isOnline);
        Renew();
        Assert.Equal("첫손님", Player.avatar.GetNickname());

        Wait(done => ANetManager.PuzzleStart(1, 0, done));
        Wait(done => ANetManager.PuzzleClear(10, 30000, (code, _) => done(code)));
        // What the client has booked by itself for the cleared puzzle. Renew then fetches the
        // server's figures, and both must agree.
        var counted = Possessions();
        Renew();
        Assert.Equal(Possessions(), counted);

        var chat = CommonModulesInstance.instance.netChatClient;
        var heard = "";
        chat.On<RecvChat>(line => heard = line.ChatMsg!);
        Wait(ANetManager.GetChatServerAddr);
        chat.Connect(ANetManager.Instance.playerSession.chatTargetIP, ANetManager.Instance.playerSession.chatTargetPort);
        // Being connected isn't enough for talking. The channel's number stays 0 or less until the
        // server has assigned one.
        Soon(() => chat.curChannel.Value > 0, "a channel");
        chat.SendMsg(new SendChat("안녕하세요!", 0), static _ => { });
        // Only the handler of RecvChat sets this text, so the line has gone to the server and come
        // back.
        Soon(() => heard == "안녕하세요!", "the own line");
    }

    /// <summary>The server's own file still knows who played here last.</summary>
    [Theory]
    [InlineData(AuthTarget.Google)]
    [InlineData(AuthTarget.Guest)]
    public void WhoseAccountFileIsLostFindsTheOldPlayer(AuthTarget target)
    {
        var (home, auth) = (World.Single<HomeServer>(), UserAuth.Instance);
        ANetManager.Instance.gateway = home.Address;
        home.Start(folder, World.Single<BundleFolders>().Installed);
        Wait(static done => ANetManager.LauncherCheck(31, GameInfo.Read().buildNumber, (code, _) => done(code)));
        Wait(done => auth.Signin(target, done));
        Wait(done => ANetManager.SignUp(auth.GetAcntType(), auth.userUID, 31, "그대로", "f", 0, done));

        // The client forgets its account in the store and, through Init, in memory. The second
        // Signin must then lead to a user that the server knows, since SignIn, unlike SignUp
        // before, is to find an existing player.
        World.Single<AccountStore>().Values.DeleteAll();
        auth.Init(EOSCode.Editor);
        Wait(done => auth.Signin(target, done));
        Wait(done => ANetManager.SignIn(auth.GetAcntType(), auth.userUID, 31, (code, _) => done(code)));
    }

    /// <summary>A folder stands where the server's file should be. The player reads the reason and the place, removes the folder, and presses OK.</summary>
    [Fact]
    public void AFolderThatCantBeWrittenIsNoLostConnection()
    {
        var home = World.Single<HomeServer>();
        var inTheWay = Path.Combine(folder, "server.db");
        Directory.CreateDirectory(inTheWay);
        home.Start(folder, World.Single<BundleFolders>().Installed);
        ANetManager.Instance.gateway = home.Address;
        var code = 1;
        ANetManager.LauncherCheck(31, GameInfo.Read().buildNumber, (result, _) => code = result);
        var popup = CommonUIInstance.instance.popup;
        Soon(() => popup.IsOpen, "the explanation");
        Assert.Contains(folder, popup.text);
        Directory.Delete(inTheWay);
        // For a moment, another program uses the server's port.
        using (var other = new TcpListener(IPAddress.Loopback, new Uri(home.Address).Port))
        {
            // The folder is out of the way by now, so the taken port is the only thing left that
            // keeps Restart from succeeding. Trouble must report this too.
            other.Start();
            World.Single<OwnServer>().Restart();
            Assert.NotNull(World.Single<OwnServer>().Trouble());
        }
        // The port is free again. The test sends no second request: the click must lead to an
        // answer for the LauncherCheck above, whose callback sets the code.
        popup.btnSingleOk.Click();
        Soon(() => code == 0, "an answer");
    }

    /// <summary>The player can't mend a fault in the server itself, so after the third message the game gives up.</summary>
    [Fact]
    public void AFaultOfTheServerIsNoTroubleWithFiles()
    {
        var home = World.Single<HomeServer>();
        // Adds a request whose handler throws an exception that has nothing to do with files or
        // the network.
        home.Adjust = static options => options with
        {
            MoreRequests = static requests => requests.On<Faulty, Nothing>(static (_, _) => throw new InvalidOperationException()),
        };
        home.Start(folder, World.Single<BundleFolders>().Installed);
        ANetManager.Instance.gateway = home.Address;
        var isIn = false;
        GuestSignIn.Run(() => isIn = true);
        Soon(() => isIn, "the player");
        // Leaves the launcher first, so that the launcher at the end proves that the game has gone
        // back to it.
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        ANetManager.Ask(new Faulty(), static (_, _) => { });
        for (var i = 0; i < 3; i++)
        {
            Soon(() => CommonUIInstance.instance.popup.IsOpen, "a message");
            CommonUIInstance.instance.popup.btnSingleOk.Click();
        }
        Soon(() => CommonModulesInstance.instance.sceneType == ESCENE_TYPE.LAUNCHER, "the launcher");
    }

    [Command("test/fault")]
    private sealed record Faulty : FReq<Nothing>;

    private sealed record Nothing : FAck;

    /// <summary>
    /// A text is a snapshot, which a later Renew can't change, and a failed comparison shows all
    /// three amounts.
    /// </summary>
    private static string Possessions() =>
        $"{Player.monetary.heart} hearts, {Player.monetary.den} den, {Player.monetary.aToken} rubies";

    /// <summary>
    /// GetPlayerInfo's callback brings no code, so its coming counts as 0.
    /// </summary>
    private void Renew() => Wait(static done => ANetManager.GetPlayerInfo(() => done(0)));

    /// <summary>Runs frames no faster than real time, since the client hangs up on a server that is silent for long.</summary>
    private void Soon(Func<bool> condition, string what) => Until(condition, what, 0.001f);

    private void Wait(Action<Action<int>> ask)
    {
        // Null means that no answer has come, as 0 is already success. A code such as 5 ends the
        // waiting at once and fails the comparison, instead of running into the time limit.
        int? result = null;
        ask(code => result = code);
        Soon(() => result != null, "an answer");
        Assert.Equal(0, result);
    }
}
