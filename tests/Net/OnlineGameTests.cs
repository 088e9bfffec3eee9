/*
 * Runs whole games on threads of their own against a real local server, and checks what players
 * see of each other and what survives the loss of a server or a game. The tests act on a game
 * through methods such as Do, Ask and Until, which work inside its frames. A test may stop the
 * server and call StartServer again. The folder and the port stay the same for that, so the new
 * server finds the old data and the games find the new server.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Whole games and the server that ships with them.</summary>
[Collection<RealTime>]
public sealed class OnlineGameTests : IAsyncLifetime
{
    private readonly string folder = Directory.CreateTempSubdirectory("encore-online").FullName;
    private readonly int port = FreePorts.Find();
    private GameServer server = null!;

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    public async ValueTask InitializeAsync() => await StartServer();

    public async ValueTask DisposeAsync()
    {
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void TwoGamesMeetInChatAndInARoom()
    {
        using var one = new OnlineGame(server.Address).SignIn();
        // Stands on a line of its own, because the caller's line number is the seed and the two
        // games need different ones.
        using var other = new OnlineGame(server.Address).SignIn();
        foreach (var game in (OnlineGame[])[one, other])
        {
            game.Do(static () => Chat.mainChatPreview.Open(EChatChannelType.General));
            game.Until(static () => Root.netChatClient.curChannel.Value > 0, "a chat channel");
        }
        var (host, guest) = (one.Ask(static () => Player.avatar.GetNickname()), other.Ask(static () => Player.playerSN));
        one.Do(static () => Chat.SendPublicMsg("안녕"));
        other.Until(() => Chat.channelLines.Lines.Any(line => line.nickname == host && line.msg == "안녕"), "the greeting");
        one.Do(() =>
        {
            Chat.mainChatWindow.MoveToPrivateTab(new STargetTalkerInfo(guest, "", 1));
            Chat.mainChatWindow.Send(5);
        });
        one.Until(static () => Chat.rooms.Active!.Lines.Lines.Any(static line => SockClient.IsMe(line.uid) && line.emoticon == 5), "the own whisper");
        // The pattern matches exactly one private room, so a whisper that opened two would let the
        // wait run out.
        other.Until(() => Chat.rooms.All is [{ HasNews: true } room] && room.Talker.nick == host, "the whisper");

        one.Do(static () => Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, null));
        one.Until(static () => Root.netRoomConnector.connInfo.roomID > 0, "a room");
        server.Befriend(one.Ask(static () => Player.playerSN), guest);
        one.Do(() => Root.netChatClient.SendMsg(new SndInviteToRoom(
            1, guest, (sbyte)ENetRoomType.BattleRoyal, Root.netRoomConnector.connInfo.roomID, 1)));
        other.Until(static () => CommonUIInstance.instance.roomInvitation.IsOpened(), "the invitation");
        var isIn = false;
        other.Do(() => Root.invitationAgent.AcceptRoomInvitation(ENetRoomType.BattleRoyal, () => isIn = true));

        // Filled and read within frames of the host's game, since the condition of Until runs
        // there too. The handler has to be in place before the request for the room's state goes
        // out.
        var seats = new List<long>();
        one.Do(() => Root.netRoomClient.On<RcvNetRoomTakeRoomInfo>(room => seats = [.. room.User!]));
        other.Until(() => isIn, "a seat");
        one.Do(static () => Root.netRoomClient.SendMsg(new SndMsgBase(TcpMsgID.SND_NETROOM_TAKE_ROOM_INFO)));
        one.Until(() => seats.Contains(guest), "both in the room");

        // The guest is put out of the party while no lobby is open, as can happen in a battle, and must be able to enter another party.
        one.Do(() => Root.netRoomClient.SendMsg(new SndKickOutOfRoom(guest, (sbyte)seats.IndexOf(guest))));
        other.Until(static () => !Root.netRoomConnector.IsProcessing(), "the end of the visit");
    }

    [Fact]
    public async Task AServerThatGoesAndComesBackCostsNoWin()
    {
        // Holds the code plus one: 0 means that no answer has come, 1 that the clear was accepted
        // with code 0.
        var result = 0;
        using var game = new OnlineGame(server.Address).SignIn();
        Begin(game);
        await server.DisposeAsync();
        game.Do(() => ANetManager.PuzzleClear(12, 100_000, (code, _) => Player.puzzle.RequestRefresh(() => result = code + 1)));
        game.Until(static () => CommonUIInstance.instance.popup.IsOpen, "the message");
        // The server has to be back before the message is closed, since closing it sends the lost
        // request again.
        await StartServer();
        game.ReadMessage();
        game.Until(() => result == 1, "the clear");
        Assert.Equal(2, LastStage(game));
    }

    [Fact]
    public async Task TheChatComesBackWithItsServer()
    {
        using var game = new OnlineGame(server.Address).SignIn();
        game.Do(static () => Chat.mainChatPreview.Open(EChatChannelType.General));
        game.Until(static () => Root.netChatClient.curChannel.Value > 0, "a chat channel");
        await server.DisposeAsync();
        // Seeing the failure first proves that the game noticed the loss before the server
        // returns.
        game.Until(static () => Root.netChatClient.state.CurrentValue == SockClient.State.FailedToConnect, "an attempt in vain");
        await StartServer();
        game.Until(static () => Root.netChatClient.curChannel.Value > 0, "a channel again");
    }

    [Fact]
    public async Task AWonPlayOutlivesTheGame()
    {
        LocalStore accounts, settings;
        // The first game ends with this block, before the server is back, so it can't deliver the
        // clear itself. Only the two stores carry it over to the next game.
        using (var game = new OnlineGame(server.Address).SignIn())
        {
            (accounts, settings) = (game.Accounts, game.Settings);
            Begin(game);
            await server.DisposeAsync();
            game.Do(static () => ANetManager.PuzzleClear(12, 100_000, static (_, _) => { }));
            // Each closed message leads to another attempt in vain, and the third one ends at the
            // launcher.
            for (var i = 0; i < 3; i++) game.ReadMessage();
            game.Until(static () => Root.sceneType == ESCENE_TYPE.LAUNCHER, "the way back");
        }
        await StartServer();
        using var next = new OnlineGame(server.Address, accounts, settings).SignIn();
        Assert.Equal(2, LastStage(next));
    }

    private static void Begin(OnlineGame game)
    {
        var isBegun = false;
        game.Do(() => ANetManager.PuzzleStart(1, 0, code => isBegun = code == 0));
        // A refused start leaves isBegun false, so it shows up here as a timeout.
        game.Until(() => isBegun, "the play");
    }

    private static int LastStage(OnlineGame game)
    {
        var isKnown = false;
        // Asks the server anew, so that the stage read afterwards is what the server has booked.
        game.Do(() => PlayerInfo.SetPuzzleInfo(() => isKnown = true));
        game.Until(() => isKnown, "the stages");
        return game.Ask(static () => Player.puzzle.lastStage);
    }

    private async Task StartServer() => server = ServerFixture.Know(await GameServer.Start(new ServerOptions
    {
        DataFile = Path.Combine(folder, "server.db"),
        Bundles = Path.Combine(AppContext.BaseDirectory, "bundles"),
        Port = port,
        Seed = 1,
    }));
}
