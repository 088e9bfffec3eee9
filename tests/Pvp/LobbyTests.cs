/*
 * Plays whole games against a local server to check what becomes of parties, duels and invitations
 * when players change screens, lose a connection or ask each other. Each OnlineGame signs in to
 * the server that the class shares. Do runs a step inside that game, Ask brings a value out of it,
 * and Until waits for a condition there. The helpers at the end work on the game whose delegate
 * calls them, so they belong inside such delegates. Invitations travel over the chat, so tests
 * that deliver one wait for a chat channel first.
 */
using R3;

namespace GameLib.Tests;

/// <summary>Nobody is waited for, or called into a match, after they have gone to another screen.</summary>
[Collection<RealTime>]
public sealed class LobbyTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    /// <summary>
    /// Read anew at each use, because a test with two games gets a different instance in each
    /// game's delegates.
    /// </summary>
    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    [Fact]
    public void APartyIsLeftWithItsLobby()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        // The callback opens the lobby for the new room. Tests that pass null get a room without
        // going to its lobby.
        game.Do(static () => Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, static () => Open("BattleRoyal")));
        game.Until(static () => IsOpen<BattleRoyalMain>(), "the lobby");
        game.Do(static () => Open("Collection"));
        // Nothing here leaves the party explicitly. Opening another scene has to end the session,
        // since a connector that is still processing would bar the way into the next party.
        game.Until(static () => !Root.netRoomConnector.IsProcessing(), "the way into another party");
    }

    /// <summary>The next screen replaces the battle that is being loaded. If the player didn't leave the battle, everybody would wait.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoGoesAsTheBattleBeginsHasLeftIt(bool isLoading)
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, static () => Open("BattleRoyal")));
        game.Until(static () => IsOpen<BattleRoyalMain>(), "the lobby");
        // The two cases differ in order. Here the street is asked for first and the battle begins
        // during that change. In the other case the battle's loading scene is already there when
        // the street is asked for.
        if (!isLoading) game.Do(static () => CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET));
        // Sets the end of the countdown by hand, so the test needs neither other players nor the
        // wait for it.
        game.Do(static () => Root.pvpBattleRoyal.battleRoyalState.Value = EBattleRoyalConnectState.StartCountZero);
        if (isLoading)
        {
            game.Until(static () => Root.sceneType == ESCENE_TYPE.BATTLE_ROYAL_LOADING, "the battle loads");
            game.Do(static () => CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET));
        }
        // The street must exist and the loading must have stopped blocking. Only then do the scene
        // type and the connector show where the player has ended up.
        game.Until(static () => World.Current.Scenes.Find("04.Street") != null && !Root.isSceneLoadBlocking_, "the street");
        Assert.Equal(ESCENE_TYPE.STREET, game.Ask(static () => Root.sceneType));
        Assert.False(game.Ask(static () => Root.netRoomConnector.IsProcessing()));
    }

    [Fact]
    public void WhoIsCalledIntoADuelOnTheWayArrivesThereFirst()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        // All three steps share one delegate, so the rival's call comes while the change to the
        // street is still under way.
        game.Do(static () =>
        {
            Open("PvP1_1");
            CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET);
            MeetRival(5);
        });
        // The name comes from the scene type, so the test waits for the duel's loading scene
        // itself and not just for a changed state.
        game.Until(static () => World.Current.Scenes.Find(Root.GetSceneName(ESCENE_TYPE.PVP_LOADING)) != null, "the duel");
        // Two scene changes overlapped here. A block left over from the first would keep the
        // player from going anywhere.
        Assert.False(game.Ask(static () => Root.isSceneLoadBlocking_));
    }

    [Fact]
    public void WhoIsPutOutOnTheWayToTheLobbyFindsBack()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        // Without a callback the party exists while the player is still on the old screen, which
        // is the gap this test needs.
        game.Do(static () => Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, null));
        game.Until(static () => Root.netRoomConnector.connInfo.roomID > 0, "a party");
        game.Do(static () =>
        {
            // Receive hands the client a packet as if the server had sent it. This one says that
            // the player has left, before the lobby is opened.
            Root.netRoomClient.Receive(new RcvNetRoomLeave(PlayerInfo.Instance.playerSN, 0, 1));
            // Puts the current screen into its exit state, as on the way to another. If the lobby
            // then failed to take over, no screen would become idle again.
            Ways.instance.Show(Ways.instance.Here, ESceneStete.Exit);
            Open("BattleRoyal");
        });
        game.Until(static () => MainManager.sceneStete.CurrentValue == ESceneStete.Idle, "a screen that answers");
    }

    [Fact]
    public void WhoseServerIsEndedIsToldSo()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, static () => Open("BattleRoyal")));
        game.Until(static () => IsOpen<BattleRoyalMain>(), "the lobby");
        // The packet is the same as for a player who is put out, except for the last value: -1
        // here, 1 there. This one has to bring up a message.
        game.Do(static () => Root.netRoomClient.Receive(new RcvNetRoomLeave(PlayerInfo.Instance.playerSN, 0, -1)));
        game.Until(static () => CommonUIInstance.instance.popup.IsOpen, "a message");
    }

    /// <summary>The party could be called into a battle while the duel loads.</summary>
    [Fact]
    public void WhoMeetsARivalIsInNoPartyAnyMore()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, static () => Open("BattleRoyal")));
        game.Until(static () => IsOpen<BattleRoyalMain>(), "the lobby");
        game.Do(static () =>
        {
            MeetRival(5);
            // Checked in the same delegate as the rival's call, so the party must be left within
            // that call and not some frames later.
            Assert.False(Root.netRoomConnector.IsProcessing());
        });
    }

    [Theory]
    [InlineData("갈까말까", false)]
    [InlineData("잠깐만요", true)]
    public async Task NobodyIsAskedIntoAPartyThatHasGone(string nick, bool isInBattle)
    {
        // The server lives on from one case to the next, and each case joins with a nick of its
        // own.
        using var guest = await server.Join(nick);
        // The guest is a bare chat connection without a game, so the test can read the invitation
        // packets themselves.
        using var line = await SocketPlayer.Chat(guest);
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.General));
        // The invitation goes over the host's chat, so it can't be sent before a channel is
        // joined.
        game.Until(static () => Root.netChatClient.curChannel.Value > 0, "the chat");
        game.Do(static () => Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, static () => Open("BattleRoyal")));
        game.Until(static () => Lobby<BattleRoyalRoom>() is { roomId: > 0 }, "the party");
        server.Server.Befriend(game.Ask(static () => PlayerInfo.Instance.playerSN), guest.Number);
        game.Do(() => Invite(Lobby<BattleRoyalRoom>()!, guest.Number));
        // InviteType 1 asks the guest, and 0 takes the question back. The guest must receive them
        // in this order.
        Assert.Equal(1, (await line.Next<NtfRoomInvitationArrvied>()).InviteType);
        game.Do(() =>
        {
            // The party can go in two ways: it is called into a battle, or its host opens another
            // screen. Both have to withdraw the question.
            if (isInBattle) Root.netRoomClient.Receive(new RcvNetRoomStartMatching("127.0.0.1:1", 5));
            else Open("Collection");
        });
        Assert.Equal(0, (await line.Next<NtfRoomInvitationArrvied>()).InviteType);
    }

    [Fact]
    public void ADuelWithAFriendIsOffWhenTheHostLeaves()
    {
        // The friend must be there to be asked, or the room closes by itself.
        using var friend = new OnlineGame(server.Server.Address).SignIn();
        // The friend's game must be on the chat before the host asks, since the question reaches
        // it there.
        friend.Do(static () => CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.General));
        friend.Until(static () => Root.netChatClient.curChannel.Value > 0, "the friend");
        var asked = friend.Ask(static () => PlayerInfo.Instance.playerSN);
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Open("PvP1_1"));
        game.Until(static () => IsOpen<PvpDuelMain>() && Root.netChatClient.curChannel.Value > 0, "the lobby");
        server.Server.Befriend(game.Ask(static () => PlayerInfo.Instance.playerSN), asked);
        game.Do(() => Lobby<PvpDuelMain>()!.room.CreateDuelRoom(asked, ENetRoomType.Duel_Friendly));
        friend.Until(static () => CommonUIInstance.instance.roomInvitation.IsOpened(), "the question");
        // Waiting for Gathering makes sure that the room stands open when the host leaves.
        // Earlier, the test would only break off a connection that is still being made.
        game.Until(static () => Root.netDuelConnector.state.CurrentValue == LiveState.Gathering, "the wait for the friend");
        game.Do(static () => Open("Collection"));
        game.Until(static () => !Root.netDuelConnector.IsProcessing(), "the way into another duel");
    }

    /// <summary>Invitations are sent over the chat, which isn't connected here.</summary>
    [Fact]
    public void NobodyWaitsForAFriendWhoCantBeAsked()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Open("PvP1_1"));
        game.Until(static () => IsOpen<PvpDuelMain>() && Root.netChatClient.curChannel.Value > 0, "the lobby");
        game.Do(static () =>
        {
            // The chat is stopped in the same delegate that invites, so it has no time to connect
            // again in between.
            Root.netChatClient.StopClient();
            Lobby<PvpDuelMain>()!.room.CreateDuelRoom(5, ENetRoomType.Duel_Friendly);
        });
        // The attempt has to end by itself in MatchingCancel. Without that, the player would go on
        // waiting for a friend who was never asked.
        game.Until(static () => Root.pvpDuel.duelState.Value == EDuelConnectState.MatchingCancel, "the way back");
        Assert.Equal("초대하지 못했어요.", game.Ask(static () => CommonUIInstance.instance.noticeWindow.text));

        // The same for a party, in a second game. Here the room already exists, and only the
        // invitation fails.
        using var host = new OnlineGame(server.Server.Address).SignIn();
        host.Do(static () => Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, static () => Open("BattleRoyal")));
        host.Until(static () => Lobby<BattleRoyalRoom>() is { roomId: > 0 }, "the party");
        host.Do(static () =>
        {
            Root.netChatClient.StopClient();
            new BattleRoyalAccessingFriend(Lobby<BattleRoyalRoom>()!).SendInvitation(5);
            // A friend who couldn't be reached must not be listed as asked, not even for a moment,
            // so this is checked directly after the attempt.
            Assert.False(Lobby<BattleRoyalRoom>()!.Asks(5));
        });
    }

    /// <summary>
    /// Two friends invite each other in the same moment, or one invites the other instead of answering. Neither has to wait for the other's
    /// answer.
    /// </summary>
    [Theory]
    [InlineData(ENetRoomType.Duel_Friendly, false)]
    [InlineData(ENetRoomType.Duel_Friendly, true)]
    [InlineData(ENetRoomType.BattleRoyal, false)]
    [InlineData(ENetRoomType.BattleRoyal, true)]
    public void TwoWhoAskEachOtherMeet(ENetRoomType kind, bool isAskedBack)
    {
        using var one = new OnlineGame(server.Server.Address).SignIn();
        using var other = new OnlineGame(server.Server.Address).SignIn();
        (OnlineGame Game, OnlineGame Friend)[] both = [(one, other), (other, one)];
        foreach (var (game, _) in both)
        {
            game.Do(static () => CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.General));
            game.Until(static () => Root.netChatClient.curChannel.Value > 0, "the chat");
            if (kind == ENetRoomType.Duel_Friendly) game.Do(static () => Open("PvP1_1"));
            else game.Do(static () => Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, static () => Open("BattleRoyal")));
            // A duel's room is made only when a friend is asked, so the open lobby is enough
            // there. A party has its room from the start, and its number must be known before
            // anybody is invited.
            game.Until(() => kind == ENetRoomType.Duel_Friendly ? IsOpen<PvpDuelMain>() : Lobby<BattleRoyalRoom>() is { roomId: > 0 }, "the lobby");
        }
        // The number at each index is that of the person whom the game at this index asks:
        // friends[0] belongs to other, friends[1] to one.
        var friends = both.Select(static pair => pair.Friend.Ask(static () => PlayerInfo.Instance.playerSN)).ToArray();
        server.Server.Befriend(friends[0], friends[1]);
        if (isAskedBack)
        {
            Ask(0);
            // The second player asks only once the question is on the screen, so the new
            // invitation stands in place of an answer.
            other.Until(static () => CommonUIInstance.instance.roomInvitation.IsOpened(), "the question");
            Ask(1);
        }
        else
        {
            // Both ask at the same time from two threads, so either invitation may reach the
            // server first.
            Parallel.For(0, 2, Ask);
        }
        // Zero means no room, so two zeros don't count as a meeting: 0 and 0 fail, 7 and 8 fail, 7
        // and 7 pass. Two parties begin in different rooms, so at least one player has to move.
        Assert.True(SpinWait.SpinUntil(() => RoomOf(one) is > 0 and var room && room == RoomOf(other), TimeSpan.FromSeconds(60)), $"{RoomOf(one)} and {RoomOf(other)}");

        void Ask(int at) => both[at].Game.Do(() =>
        {
            if (kind == ENetRoomType.Duel_Friendly) Lobby<PvpDuelMain>()!.room.CreateDuelRoom(friends[at], kind);
            else Invite(Lobby<BattleRoyalRoom>()!, friends[at]);
        });

        // A room number counts only while the session gathers or plays. In any other state,
        // connInfo may still carry a number that means nothing, so the result is 0.
        long RoomOf(OnlineGame game) => game.Ask(() => InvitationAgent.GetConnector(kind) is { state.CurrentValue: LiveState.Gathering or LiveState.Playing } session ? session.connInfo.roomID : 0);
    }

    /// <summary>One asks for a duel, the other into a party. Both see a question, and even two answers lead them to the same place.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoWantDifferentThingsMeetAllTheSame(bool areBothWilling)
    {
        using var duellist = new OnlineGame(server.Server.Address).SignIn();
        using var dancer = new OnlineGame(server.Server.Address).SignIn();
        // Both need the chat, as each of them sends one invitation and receives the other.
        foreach (var game in (OnlineGame[])[duellist, dancer])
        {
            game.Do(static () => CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.General));
            game.Until(static () => Root.netChatClient.curChannel.Value > 0, "the chat");
        }
        duellist.Do(static () => Open("PvP1_1"));
        duellist.Until(static () => IsOpen<PvpDuelMain>(), "the lobby");
        dancer.Do(static () => Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, static () => Open("BattleRoyal")));
        dancer.Until(static () => Lobby<BattleRoyalRoom>() is { roomId: > 0 }, "the party");
        var (one, other) = (duellist.Ask(static () => PlayerInfo.Instance.playerSN), dancer.Ask(static () => PlayerInfo.Instance.playerSN));
        server.Server.Befriend(one, other);
        // Nobody waits between the two questions, so they may cross on the way.
        duellist.Do(() => Lobby<PvpDuelMain>()!.room.CreateDuelRoom(other, ENetRoomType.Duel_Friendly));
        dancer.Do(() => Invite(Lobby<BattleRoyalRoom>()!, one));
        Assert.True(SpinWait.SpinUntil(() =>
        {
            // Tried again in each round, because the question may come up at any time. If both are
            // willing, both may accept in the same round and must still not swap places.
            duellist.Do(Accept);
            if (areBothWilling) dancer.Do(Accept);
            // Both numbers have to agree. (0, 7) and (0, 7) is a meeting, but (4, 7) and (0, 7) is
            // not, because one player is still in a duel's room. (0, 0) means that the player is
            // nowhere yet.
            return duellist.Ask(Place) is not (0, 0) and var place && place == dancer.Ask(Place);
        }, TimeSpan.FromSeconds(60)), $"{duellist.Ask(Place)} and {dancer.Ask(Place)}");

        static void Accept()
        {
            // Does nothing until a question with a button is open, so the loop may call it at any
            // time.
            if (CommonUIInstance.instance.roomInvitation is { acceptButton: not null } question && question.IsOpened()) question.acceptButton.Click();
        }
        static (long Duel, long Party) Place() => (NumberOf(Root.netDuelConnector), NumberOf(Root.netRoomConnector));
        // As above, a session that neither gathers nor plays counts as no room.
        static long NumberOf(LiveSession session) => session.state.CurrentValue is LiveState.Gathering or LiveState.Playing ? session.connInfo.roomID : 0;
    }

    /// <summary>The friend is still connected, but the game there stands still.</summary>
    [Fact]
    public async Task WhoWaitsInVainForAFriendToLoadIsToldWhy()
    {
        using var friend = await server.Join("멈췄어요");
        // The friend has connections but no game behind them, so nothing there will ever load the
        // duel.
        using var line = await SocketPlayer.Chat(friend);
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Open("PvP1_1"));
        game.Until(static () => IsOpen<PvpDuelMain>() && Root.netChatClient.curChannel.Value > 0, "the lobby");
        server.Server.Befriend(game.Ask(static () => PlayerInfo.Instance.playerSN), friend.Number);
        game.Do(() => Lobby<PvpDuelMain>()!.room.CreateDuelRoom(friend.Number, ENetRoomType.Duel_Friendly));
        // The invitation carries the address and number of the room. The friend needs both to join
        // it.
        var call = await line.Next<NtfRoomInvitationArrvied>();
        // Joins the room and sends nothing further from the test. The connection is kept until the
        // end, so the host can't take the friend for someone who has left.
        using var idle = await SocketPlayer.Duel(friend, call.RoomAddr!, ENetRoomType.Duel_Friendly, call.RoomNo);
        // The host's own game must be ready first, so that the friend is the only one still
        // missing.
        game.Until(static () => Root.pvpDuel.isLoadComplete, "the game behind the loading screen");
        game.Until(() =>
        {
            // Each look moves the server's clock on by a second, so its time limit runs out
            // without a real wait of that length.
            server.Clock.Turn(TimeSpan.FromSeconds(1));
            return CommonUIInstance.instance.popup.IsOpen;
        }, "a word to the player");
        Assert.Equal("상대가 함께하지 못해 대전이 취소됐어요.", game.Ask(static () => CommonUIInstance.instance.popup.text));
    }

    [Fact]
    public void WhoIsOnTheWayToTheLobbyIsAskedThere()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, null));
        game.Until(static () => Root.netRoomConnector.connInfo.roomID > 0, "a party");
        game.Do(static () =>
        {
            // The question arrives while no lobby is open, and the lobby is opened right
            // afterwards. The question must be kept until it can be shown there.
            Root.netChatClient.Receive(new NtfRoomInvitationArrvied(1, 99, "벌써왔어", (sbyte)ENetRoomType.BattleRoyal, 5, 1, "127.0.0.1:1"));
            Open("BattleRoyal");
        });
        game.Until(static () => CommonUIInstance.instance.roomInvitation.IsOpened(), "the question");
    }

    /// <summary>A second friend may be invited while the room for the first one is still being made.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheFriendWhoIsAskedLastIsInvitedAndNobodyElseWaits(bool isConnecting)
    {
        const long first = 5, last = 6;
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Open("PvP1_1"));
        game.Until(static () => IsOpen<PvpDuelMain>(), "the lobby");
        var friends = game.Ask(static () => new PvpDuelAccessingFriend(Lobby<PvpDuelMain>()!.room));
        game.Do(() =>
        {
            // The watch must be set up before the first invitation, because that one starts the
            // connection. The last friend is then asked in the middle of it. In the other case,
            // both are asked one after the other in the same delegate.
            if (isConnecting) WhenConnecting(() => friends.SendInvitation(last));
            friends.SendInvitation(first);
            if (!isConnecting) friends.SendInvitation(last);
        });
        // A time above zero shows that the friend was invited. The first friend must be back at 0,
        // or their entry would look as if they were still being waited for.
        game.Until(() => friends.GetInvitationTime(last) > 0, "the question");
        Assert.Equal(0, game.Ask(() => friends.GetInvitationTime(first)));
    }

    [Fact]
    public void WhoseRoomIsLostCanBeAskedAgainAtOnce()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Open("PvP1_1"));
        game.Until(static () => IsOpen<PvpDuelMain>(), "the lobby");
        var friends = game.Ask(static () => new PvpDuelAccessingFriend(Lobby<PvpDuelMain>()!.room));
        game.Do(() =>
        {
            // The stop is posted and not called here, so the client can finish its change of state
            // before it is ended.
            WhenConnecting(static () => World.Current.Post(Root.netDuelConnector.client.StopClient));
            friends.SendInvitation(5);
        });
        game.Until(static () => CommonUIInstance.instance.noticeWindow.Object.IsVisible, "a word to the player");
        // Both traces of the invitation must be gone: its time, and the friend whom the room
        // remembers as currently asked. Either one left behind would stand for an invitation that
        // no longer exists.
        Assert.Equal((0, 0), game.Ask(() => (friends.GetInvitationTime(5), Lobby<PvpDuelMain>()!.room.currInvitationFriendSn)));
    }

    /// <summary>Acts as soon as the connection begins. A few frames later, the room may be ready.</summary>
    private static void WhenConnecting(Action act) => Root.netDuelConnector.client.state.Subscribe(state =>
    {
        // Acts each time the client enters this state. The subscription ends with the lobby to
        // which it is added.
        if (state == SockClient.State.AttemptingToConnect) act();
    }).AddTo(Lobby<PvpDuelMain>()!);

    /// <summary>
    /// Once the player has asked for a duel, the fee can't be changed any more, even if the chat is still connecting and the search hasn't
    /// begun.
    /// </summary>
    [Fact]
    public void WhatADuelCostsIsSettledWhenItIsAskedFor()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Open("PvP1_1"));
        game.Until(static () => IsOpen<PvpDuelMain>(), "the lobby");
        game.Do(static () =>
        {
            // With the chat down, the search can't begin at once. That leaves the moment between
            // asking and searching in which the fee might still be changed.
            Root.netChatClient.StopClient();
            var lobby = Lobby<PvpDuelMatchingReady>()!.Object;
            var box = lobby.GetBelow<Toggle>()!;
            lobby.Find("Ranked")!.GetBelow<Button>()!.Click();
            // This click comes after the duel was asked for, so it must change nothing: the box
            // stays on and the fee stays a heart.
            box.Click();
            Assert.Equal((MatchFee.Heart, true), (Root.pvpDuel.usingHaertType, box.IsOn));
        });
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoHasNoHeartLeftLearnsThatNoneIsNeeded(bool isBattle)
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(() =>
        {
            if (isBattle) Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, static () => Open("BattleRoyal"));
            else Open("PvP1_1");
        });
        // Waits for the part that holds the button and not just for the scene, as the button is
        // looked up below it.
        game.Until(() => isBattle ? IsOpen<BattleRoyalHome>() : IsOpen<PvpDuelMatchingReady>(), "the lobby");
        game.Do(() =>
        {
            // Replaces what the server gave the player. Only the maximum and hRemain are set, so
            // the other values keep their defaults and no hearts are left.
            Possessions.Instance.Take(new SMonetary { hMax = 5, hRemain = 600 });
            var lobby = isBattle ? Lobby<BattleRoyalHome>()!.Object : Lobby<PvpDuelMatchingReady>()!.Object;
            lobby.Find(isBattle ? "Matching" : "Ranked")!.GetBelow<Button>()!.Click();
        });
        game.Until(static () => CommonUIInstance.instance.popup.IsOpen, "a word to the player");
        Assert.Contains("하트 없이도 할 수 있어요.", game.Ask(static () => CommonUIInstance.instance.popup.text));
    }

    [Fact]
    public void NobodySearchesOnWhenTheServerCanCallThemNoMore()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.General));
        game.Do(static () => Open("PvP1_1"));
        game.Until(static () => IsOpen<PvpDuelMain>() && Root.netChatClient.curChannel.Value > 0, "the lobby");
        // The callback runs once the queue is joined and shows the search, which the next step
        // waits for.
        game.Do(static () => Root.pvpDuel.JoinQueue(static _ => Lobby<PvpDuelMain>()!.Matching()));
        game.Until(static () => Lobby<PvpDuelMatchingProgress>()!.IsSearching, "the search");
        game.Do(static () =>
        {
            Root.netChatClient.StopClient();
            // Read right after the chat is stopped, so the player must be taken off the queue
            // within that call. The call into a match comes over this connection.
            Assert.False(Root.pvpDuel.isRankQueueRegist);
        });
    }

    /// <summary>The game is ready behind the loading screen by then, and notices the lost connection as well.</summary>
    [Fact]
    public void ALossDuringTheLoadingLeadsBackOnceItIsRead()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Open("PvP1_1"));
        game.Until(static () => IsOpen<PvpDuelMain>(), "the lobby");
        // A duel with an NPC needs no second player, so 0 is given in place of a friend's number.
        game.Do(static () => Lobby<PvpDuelMain>()!.room.CreateDuelRoom(0, ENetRoomType.Duel_Npc));
        game.Until(static () => Root.pvpDuel.isLoadComplete, "the game behind the loading screen");
        game.Do(static () => Root.netDuelConnector.client.StopClient());
        game.Until(static () => CommonUIInstance.instance.popup.IsOpen, "a word to the player");
        // The message must come first, while the scene is still the duel. Only reading it may lead
        // back to the main screen.
        Assert.Equal(ESCENE_TYPE.INGAME, game.Ask(static () => Root.sceneType));
        game.ReadMessage();
        game.Until(static () => Root.sceneType == ESCENE_TYPE.MAIN, "the way back");
        // The duel's play type must not outlast it, or it would still apply on the main screen.
        Assert.Equal(EPuzzlePlayType.Normal, game.Ask(static () => PlayerInfo.Instance.puzzle.gameType));
    }

    /// <summary>
    /// Hands the duel's client a packet that reports a match with this rival, so no second player
    /// and no search are needed.
    /// </summary>
    private static void MeetRival(long rival) => Root.pvpDuel.live.client.Receive(new AckPvpGameState(
        1, (byte)ENetRoomType.Duel_Friendly, (sbyte)EDuelConnectState.MatchSuccess, ANetManager.Instance.unixTimeStamp, 0, new Dictionary<long, bool> { [rival] = true }, null, 1));

    private static void Invite(BattleRoyalRoom party, long friend)
    {
        // Sends the invitation first and then marks the friend as being invited in the lobby's
        // list.
        party.BattleRoyalInviteToRoom(friend, 1);
        party.main.userController.RefreshInvitationState(1, friend, EBattleRoyalUserState.Inviting);
    }

    private static void Open(string scene)
    {
        // Open finds a scene by its name, so the game's scenes are defined in the current world
        // first. This is repeated on each call, as each game has a world of its own.
        GameScenes.Define(World.Current.Scenes);
        World.Current.Scenes.Open(scene);
    }

    /// <summary>
    /// True as soon as the active scene holds such a part. A scene that is still loading therefore
    /// counts as not open.
    /// </summary>
    private static bool IsOpen<T>() where T : Component => Lobby<T>() != null;

    /// <summary>
    /// Looks only in the active scene and gives null if the part isn't there. Callers that use the
    /// result with "!" must have waited for the part before.
    /// </summary>
    private static T? Lobby<T>() where T : Component => World.Current.Scenes.Active.GetBelow<T>();
}
