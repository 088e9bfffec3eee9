/*
 * Plays duels and battles frame by frame against the test server, with a scripted Duellist as the
 * second player where a test must decide what the other side does. A test calls Enter for a fresh
 * account, opens a lobby, asks for a match and follows it through the states of Duel, Battle and
 * Play. Waiting goes mostly through Pass, which moves the game and the clock by equal steps, and
 * Await does the same for the rival's tasks. A match that is played out goes through AwaitResult
 * and then Leave, and both compare the game's books with the server's.
 */
using GameLib.LocalServer;
using R3;

namespace GameLib.Tests;

/// <summary>
/// Plays whole matches against a real server, from the lobby back to it. Whatever happens in them, the game and the server know the same of
/// the player afterwards.
/// </summary>
public sealed class MatchRoadTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    /// <summary>
    /// Counts the players of all tests here, so that no two share a nickname. It is static because
    /// xUnit makes a new instance for every test, which would start an instance field at 0 again.
    /// </summary>
    private static int players;

    public enum Course
    {
        /// <summary>
        /// The time runs out by Stop, and Finish sends the rival's result.
        /// </summary>
        Played,

        /// <summary>The rival's connection breaks.</summary>
        RivalLost,

        /// <summary>The player's own connection breaks.</summary>
        Lost,
    }

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    private static PvpDuel Duel => Root.pvpDuel;

    private static PvpBattleRoyal Battle => Root.pvpBattleRoyal;

    /// <summary>
    /// The loop plays two duels on one account, first with a score that must win and then with 0,
    /// which must lose. Leave brings the player back to the lobby from which the second round
    /// starts.
    /// </summary>
    [Fact]
    public void DuelsWithResidentsAreBookedAlike()
    {
        const int strong = 400_000;
        Enter();
        foreach (var score in (int[])[strong, 0])
        {
            Open(EMAIN_UI_TYPE.PVP_ONE_VS_ONE);
            Press(static () => ButtonOf("Ranked"));
            // Notes the track while the match is still being prepared. The check after AwaitDuel
            // then shows that the music isn't changed or chosen anew when the board appears.
            Pass(static () => SoundManager.instance.currBgmType == ESOUND_BGM.Ingame && SoundManager.instance.currBgmFileName.Length > 0, "the music");
            var music = SoundManager.instance.currBgmFileName;
            AwaitDuel();
            Assert.Equal(music, SoundManager.instance.currBgmFileName);
            // Writes the score straight into the game, since nobody makes a move. Pass then lets
            // the duel's time run out.
            Play.curScore.Value = score;
            Pass(static () => Duel.duelState.Value > EDuelConnectState.PuzzlePlay, "the end");
            AwaitResult();
            // Reads as (score == strong) == isPlayerWin_: with 400,000 the player must have won,
            // with 0 must have lost. The message gives both sides' scores if that fails.
            Assert.True(score == strong == Find<DuelGamePresenter>().isPlayerWin_, $"{score} {Play.curScore.Value} {Find<DuelGamePresenter>().oneVsOneOtherScore_.Value}");
            Leave("PvP1_1");
        }
    }

    [Theory]
    [InlineData(ENetRoomType.Duel_Ranking, Course.Played)]
    [InlineData(ENetRoomType.Duel_Ranking, Course.RivalLost)]
    [InlineData(ENetRoomType.Duel_Ranking, Course.Lost)]
    [InlineData(ENetRoomType.Duel_Friendly, Course.Played)]
    public void DuelsWithPlayersAreBookedAlike(ENetRoomType kind, Course course)
    {
        Enter();
        Open(EMAIN_UI_TYPE.PVP_ONE_VS_ONE);
        Pass(static () => Root.netChatClient.curChannel.Value > 0, "the chat");
        using var rival = Await(Duellist.Join(Server, $"맞수{++players}"));
        // Friends must be known to the server before the room is created for one of them. In the
        // ranked case both players enter the queue instead, the game by its button and the rival
        // by a request.
        if (kind == ENetRoomType.Duel_Friendly)
        {
            Server.Server.Befriend(PlayerInfo.Instance.playerSN, rival.Player.Number);
            Find<PvpDuelMain>().room.CreateDuelRoom(rival.Player.Number, kind);
        }
        else
        {
            Press(static () => ButtonOf("Ranked"));
            Await(rival.Player.Ask(new FNetProtocol.DuelQueueRegist.Req(1)));
        }
        // The duel can't begin before the rival has answered and reported ready. Await keeps the
        // game running meanwhile, so that it can do its own part.
        Await(GetReady(rival));
        AwaitDuel();
        if (course == Course.Lost)
        {
            Root.netDuelConnector.client.StopClient();
            Until(static () => CommonUIInstance.instance.popup.IsOpen, "the message");
            CommonUIInstance.instance.popup.btnSingleOk.Click();
            AwaitScreen("02.Main");
            // The rival has to play the duel to its end, although the player is gone. Without this
            // result the defeat awaited next might not be booked.
            Await(Finish(rival));
            // The account is new, so this defeat is its first and the count must be exactly 1.
            Pass(static () => PlayerInfo.Instance.detail.duelRecord.lose == 1, "the defeat is known");
            CompareBooks();
            // Closes the day's leaflet, which the menu shows before this message.
            Answer(static () => CommonUIInstance.instance.popup is { IsOpen: true } popup && popup.text.Contains("패배"));
            // Second of two: the server keeps the lost duel as a missed match until the player has
            // read the message. The click below clears it, which shows as a time of 0.
            Assert.Equal(2, Missed().rank);
            CommonUIInstance.instance.popup.btnSingleOk.Click();
            Pass(() => Missed().at == 0, "it was read");
            // The player is told of the defeat only once, however often the record is requested.
            ANetManager.GetPlayerEarnings();
            Open(EMAIN_UI_TYPE.PVP_ONE_VS_ONE);
            Assert.False(CommonUIInstance.instance.popup.IsOpen);
            return;
        }
        // Kept from before the end, because the same object is checked again once the duel is over
        // and must be hidden then.
        var skill = Find<UIPuzzleSkillHud>().Object;
        Assert.True(skill.IsVisible);
        if (kind == ENetRoomType.Duel_Ranking) Play.curScore.Value = 1000;
        // Started but not awaited here: Finish waits for the end of the duel, which Stop brings
        // about below. Awaiting it at this point would let the time run out by small steps
        // instead. A rival whose connection breaks sends no result, so a completed task takes its
        // place.
        var end = course == Course.Played ? Finish(rival) : Task.FromResult(true);
        // A broken connection must end the duel by itself, so the clock is turned forward only in
        // the other case.
        if (course == Course.RivalLost) rival.Match.Dispose();
        else Stop();
        Pass(static () => Duel.duelState.Value > EDuelConnectState.PuzzlePlay, "the end");
        Assert.False(skill.IsVisible);
        // The rival's nickname begins with this word. The notice must name the rival if the
        // connection broke, and mustn't if the duel was played out.
        Assert.Equal(course == Course.RivalLost, CommonUIInstance.instance.noticeWindow.text.Contains("맞수"));
        AwaitResult();
        // The player has won, or both have: a duel among friends can be won without a point.
        Assert.True(Find<DuelGamePresenter>().isPlayerWin_);
        Await(end);
        Leave("PvP1_1");
    }

    /// <summary>The button that ends the search appears under the mouse, where the second click falls.</summary>
    [Theory]
    [InlineData(EMAIN_UI_TYPE.PVP_ONE_VS_ONE, "Ranked")]
    [InlineData(EMAIN_UI_TYPE.BATTLE_ROYAL, "Matching")]
    public void ADoubleClickBeginsASearchAndDoesntEndIt(EMAIN_UI_TYPE lobby, string button)
    {
        Enter();
        OpenLobby(lobby);
        Press(() => ButtonOf(button));
        // It isn't enough that the button exists: the second tap proves something only once the
        // button can be reached by touch.
        Pass(() => ButtonOf("Cancel") is { } cancel && World.Single<UiInput>().CanReach(cancel), "the search");
        // Taps wherever the pointer is after the first press, instead of looking for a button, as
        // the second half of a double click would.
        Hand.Tap(World.Input.Pointer);
        // One condition serves both lobbies, as the match that wasn't asked for doesn't reach its
        // state. Had the tap ended the search, neither state would come and Pass would fail.
        Pass(static () => Duel.duelState.Value == EDuelConnectState.MatchSuccess || Battle.battleRoyalState.Value == EBattleRoyalConnectState.StartCountDown, "others come");
    }

    /// <summary>Otherwise the clocks and the server's invented players would go on alone through all that time.</summary>
    [Theory]
    [InlineData(EMAIN_UI_TYPE.PVP_ONE_VS_ONE, "Ranked")]
    [InlineData(EMAIN_UI_TYPE.BATTLE_ROYAL, "Matching")]
    public void AMatchThatTheMachineSleepsThroughIsOff(EMAIN_UI_TYPE lobby, string button)
    {
        Enter();
        OpenLobby(lobby);
        CompareBooks();
        // Read before the search, so that the comparison at the end also covers a heart that was
        // staked on the match and has to come back.
        var hearts = Player.monetary.heart;
        Press(() => ButtonOf(button));
        // The machine may fall asleep only once the board is idle and in play. Sleeping earlier
        // would test the search or the loading instead.
        Pass(static () => (Duel.duelState.Value == EDuelConnectState.PuzzlePlay || Battle.battleRoyalState.Value == EBattleRoyalConnectState.PuzzlePlay)
            && Play.state.CurrentValue == EPuzzleState.Idle, "it is played");
        Clock.Sleep(TimeSpan.FromMinutes(10));
        Pass(static () => CommonUIInstance.instance.popup.IsOpen, "the message");
        Assert.Contains("취소", CommonUIInstance.instance.popup.text);
        CommonUIInstance.instance.popup.btnSingleOk.Click();
        AwaitScreen("02.Main");
        CompareBooks();
        // The match that was called off costs no heart and isn't counted as a defeat.
        Assert.Equal((hearts, 0), (Player.monetary.heart, Player.detail.duelRecord.lose));
    }

    /// <summary>The server measures a match by a clock that can't be set, and the game's clock follows the server's.</summary>
    [Theory]
    [InlineData(EMAIN_UI_TYPE.PVP_ONE_VS_ONE, "Ranked", -9)]
    [InlineData(EMAIN_UI_TYPE.PVP_ONE_VS_ONE, "Ranked", 9)]
    [InlineData(EMAIN_UI_TYPE.BATTLE_ROYAL, "Matching", -9)]
    public void AMatchIsPlayedThoughTheClockIsSetBeforeIt(EMAIN_UI_TYPE lobby, string button, int hours)
    {
        Enter();
        OpenLobby(lobby);
        Press(() => ButtonOf(button));
        // The clock is changed between the finding of the opponents and the start of play, so the
        // start is reckoned after the jump.
        Pass(static () => Duel.duelState.Value == EDuelConnectState.MatchSuccess || Battle.battleRoyalState.Value == EBattleRoyalConnectState.StartCountDown, "others come");
        Clock.Set(TimeSpan.FromHours(hours));
        // The balance itself doesn't matter. The answer to this request brings the server's time,
        // and the next line waits until the game is less than 60 seconds from it.
        ANetManager.GetPlayerBalance(static () => { });
        Pass(() => Math.Abs(ANetManager.Instance.unixTimeStamp - Clock.Seconds) < 60, "the game hears of it");
        Pass(static () => (Duel.duelState.Value == EDuelConnectState.PuzzlePlay || Battle.battleRoyalState.Value == EBattleRoyalConnectState.PuzzlePlay)
            && Play.state.CurrentValue == EPuzzleState.Idle, "it is played");
        // A jump of 9 hours is 32,400 seconds, so a timer that mixed the old clock with the new
        // would be far outside this range.
        if (lobby == EMAIN_UI_TYPE.PVP_ONE_VS_ONE) Assert.InRange(Find<PuzzlePVPTimer>().GetRemainedTimeSec(), 100, 120);
    }

    /// <summary>The message that a duel begins may come late. The player must still see the same time left as the rival, who got it at once.</summary>
    [Theory]
    [InlineData(3)]
    [InlineData(4.5f)]
    [InlineData(6)]
    public void WhoHearsLateThatADuelBeginsPlaysAsLong(float late)
    {
        Enter();
        var (lines, open) = (World.Single<SockLines>(), World.Single<SockLines>().Open);
        // Wraps the function that opens connections, keeping the real one inside. Just the packet
        // that announces PuzzlePlay is held back; everything else arrives in time. This must come
        // before the search, since lines that are already open aren't wrapped.
        lines.Open = (host, port, packets) => new LateLine(open(host, port, packets), static packet => packet is AckPvpGameState { State: (sbyte)EDuelConnectState.PuzzlePlay }, late);
        Open(EMAIN_UI_TYPE.PVP_ONE_VS_ONE);
        Press(static () => ButtonOf("Ranked"));
        // Sends no requests here, since an answer would set the game's clock.
        Pass(static () => Duel.duelState.Value == EDuelConnectState.PuzzlePlay && Play.state.CurrentValue == EPuzzleState.Idle, "the duel is played");
        var timer = Find<PuzzlePVPTimer>().timeCount;
        List<(long Due, int Shown)> times = [];
        // Notes, whenever the timer shows another number, how many seconds are really left until
        // the end of the duel.
        using var watch = timer.Subscribe(left => times.Add((Duel.playDuelUntil.Value - Clock.Seconds, left)));
        Pass(static () => Duel.duelState.Value > EDuelConnectState.PuzzlePlay, "the end");
        // Guards the next check, which would pass on an empty list. More than 60 entries and a
        // last value of at most 1 prove that the countdown was watched down to its end.
        Assert.True(times.Count > 60 && times[^1].Shown <= 1, $"{times.Count} {times[^1]}");
        // One second of difference is allowed for rounding between frames: 57 shown with 56 due
        // passes, 59 shown with 56 due fails.
        Assert.All(times, static time => Assert.InRange(time.Shown - time.Due, -1, 1));
        AwaitResult();
        Leave("PvP1_1");
    }

    /// <summary>
    /// The board is ready behind the loading screen, where the first opponent was announced. The resident, one of the server's invented
    /// players, has to replace that opponent everywhere.
    /// </summary>
    [Fact]
    public void AResidentTakesThePlaceOfWhoNeverLoads()
    {
        Enter();
        Open(EMAIN_UI_TYPE.PVP_ONE_VS_ONE);
        Pass(static () => Root.netChatClient.curChannel.Value > 0, "the chat");
        using var rival = Await(Duellist.Join(Server, $"느림보{++players}"));
        Press(static () => ButtonOf("Ranked"));
        Await(rival.Player.Ask(new FNetProtocol.DuelQueueRegist.Req(1)));
        // Calls Answer and not GetReady: the rival accepts the match but never reports that the
        // board is loaded, which makes the server look for a replacement.
        Await(Answer(rival));
        AwaitDuel();
        // Checks the list of opponents first and then the name beside the board, which has to be
        // that of the replacement, too.
        Assert.NotEqual(rival.Player.Number, Assert.Single(Duel.dualOtherSnList));
        Assert.Equal(OtherInfo.instance.GetDirectOtherInfo(Duel.dualOtherSnList[0]).avatar.nick, PuzzleRival.Record?.nick);
        Stop();
        AwaitResult();
        Leave("PvP1_1");
    }

    [Fact]
    public void ABattleIsBookedAlike()
    {
        // How many seconds the battle must have run, counted from playFrom, before the player
        // drops out of it.
        const int longEnough = 40;
        Enter();
        Gather();

        // The player goes to another screen while the others gather, which calls off the battle.
        Press(static () => ButtonOf("Matching"));
        Pass(static () => Battle.battleRoyalAliveUserCount.Value > 1, "others come");
        CanvasMain.instance!.UnloadMenu(static () => { });
        // The server notices a moment later than the game that the player has left.
        Pass(() => !HasStake(), "the heart is back");
        Open(EMAIN_UI_TYPE.FRIEND);
        CompareBooks();
        Gather();
        // The first round calls the search off by the room's own way back and expects the count of
        // players to fall to 0. The second lets the search go on into the battle.
        foreach (var isCalledOff in (bool[])[true, false])
        {
            Press(static () => ButtonOf("Matching"));
            Pass(static () => Battle.battleRoyalAliveUserCount.Value > 1, "others come");
            CompareBooks();
            if (!isCalledOff) continue;
            Find<BattleRoyalRoom>().CancelMatching();
            Pass(static () => Battle.battleRoyalAliveUserCount.Value == 0, "the way back");
            CompareBooks();
        }
        Pass(static () => Battle.battleRoyalState.Value == EBattleRoyalConnectState.PuzzlePlay && Play.state.CurrentValue == EPuzzleState.Idle, "the battle is fought");
        CompareBooks();
        Pass(static () => ANetManager.Instance.unixTimeStamp > Battle.playFrom + longEnough && Play.state.CurrentValue == EPuzzleState.Idle, "it has lasted");
        // Puts the player out directly, as no moves are made here that could lose the game. The
        // result must then appear although the battle may go on for others.
        Play.SetState(EPuzzleState.Dead);
        AwaitResult();
        Leave("BattleRoyal");
    }

    /// <summary>
    /// The player asks for a match and leaves, while connections are cut or silent for a while. Whatever match begins then, the player
    /// isn't called into it, and pays nothing.
    /// </summary>
    /// <param name="lobby">Where the player asks for a match.</param>
    /// <param name="button">The button that asks for it.</param>
    /// <param name="wait">After how many seconds the match is about to begin.</param>
    [Theory]
    [InlineData(EMAIN_UI_TYPE.PVP_ONE_VS_ONE, "Ranked", 2)]
    [InlineData(EMAIN_UI_TYPE.BATTLE_ROYAL, "Matching", 19)]
    public void WhoHasLeftIsCalledIntoNoMatch(EMAIN_UI_TYPE lobby, string button, float wait)
    {
        const int tries = 10;
        const float step = 0.05f, longestSilence = 5, untilChatIsBack = 4.1f;
        // Seeded by the lobby, so the same tries are drawn on every run and one that failed can be
        // repeated.
        var luck = new Random((int)lobby);
        var way = new RoughWay(World, luck, []);
        Enter(way);
        var ports = Server.Server.World.Ports;
        for (var i = 0; i < tries; i++)
        {
            OpenLobby(lobby);
            // The try before may have cut the chat, so the next one waits until it is connected
            // again. Otherwise two disturbances would overlap.
            Pass(static () => Root.netChatClient is { isConnected: true, curChannel.Value: > 0 }, "the chat");
            CompareBooks();
            var hearts = Player.monetary.heart;
            var isCut = luck.Next(2) == 0;
            var isNews = luck.Next(2) == 0;
            // After a cut, this is the time until the chat has connected again; otherwise it is a
            // random silence of up to 5 seconds.
            var silence = isCut ? untilChatIsBack : luck.NextSingle() * longestSilence;
            // The player leaves either as the connection comes back, or when the match is about to begin.
            var leaves = isNews ? MathF.Max(0.1f, silence - luck.NextSingle() * 0.2f) : wait - luck.NextSingle() * 3;
            // If isNews, the break comes before the click, and a cut of 4.1 s makes the player
            // leave between 3.9 and 4.1 s. Otherwise it falls between 1.5 s before the leaving and
            // 0.5 s after it: with a wait of 19 and leaving at 17 s, between 15.5 and 17.5 s.
            var breaks = isNews ? -0.1f : leaves + luck.NextSingle() * 2 - 1.5f;
            // Half of the tries get 0 here, and then a silence also covers the requests, as Break
            // shows. The others concern one port, that of the rooms or of the chat.
            Lines!.BlockedPort = luck.Next(2) * (lobby == EMAIN_UI_TYPE.BATTLE_ROYAL ? ports.Rooms : ports.Chat);
            var what = $"{i}: {(isCut ? "cut" : "silent")} {Lines.BlockedPort} from {breaks:0.0} s to {breaks + silence:0.0} s, left after {leaves:0.0} s";
            var (isBroken, hasLeft) = (false, false);
            if (isNews) Break();
            ButtonOf(button)!.Click();
            // Goes on after the leaving for as long as the silence and a whole wait, so that a
            // match which begins late is still noticed.
            for (var time = 0f; time < leaves + silence + wait; time += step)
            {
                if (!isBroken && time >= breaks) Break();
                if (time >= breaks + silence) Lines.IsBlocked = way.IsBlocked = false;
                // Leaves once, when its time has come or when the match has already led out of the
                // menu. While a change of screen is under way it waits for the next step.
                if (!hasLeft && (time >= leaves || Root.sceneType != ESCENE_TYPE.MAIN) && !Ways.instance.IsUnderWay)
                {
                    hasLeft = true;
                    if (Root.sceneType != ESCENE_TYPE.MAIN) CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
                    else if (luck.Next(3) == 0) CanvasMain.instance!.GoToPlace(EMAIN_UI_TYPE.FRIEND);
                    else ButtonOf("Back")!.Click();
                }
                way.Deliver();
                Move(step);
                // Checked at every step, because a player who is called into a match and sent back
                // would look right at the end.
                Assert.True(!hasLeft || Root.sceneType == ESCENE_TYPE.MAIN, $"{what}: {Root.sceneType} after {time:0.0} s");
            }
            // The server may give the stake back a little later. The books are compared after
            // that, and the hearts mustn't be fewer than before the try.
            Pass(() => !HasStake(), what);
            CompareBooks();
            Assert.True(Player.monetary.heart >= hearts, what);

            // Sets isBroken first, so that the loop doesn't break the connection twice. A cut ends
            // connections at once, while a silence lasts until the loop lifts the block.
            void Break()
            {
                isBroken = true;
                if (isCut) Lines.Cut();
                else (Lines.IsBlocked, way.IsBlocked) = (true, Lines.BlockedPort == 0);
            }
        }
    }

    /// <summary>
    /// Combines four places with two kinds of match, which makes eight cases. NONE stands for the
    /// plaza and BATTLE_ROYAL for a lobby with a party of one's own.
    /// </summary>
    public static readonly MatrixTheoryData<EMAIN_UI_TYPE, ENetRoomType> Invitations = new(
        [EMAIN_UI_TYPE.NONE, EMAIN_UI_TYPE.WARDROBE, EMAIN_UI_TYPE.SUPPORT_PACK, EMAIN_UI_TYPE.BATTLE_ROYAL], [ENetRoomType.Duel_Friendly, ENetRoomType.BattleRoyal]);

    /// <summary>This includes the plaza, a lobby where nobody else has come yet, and the moment in which a reward is shown.</summary>
    [Theory]
    [MemberData(nameof(Invitations))]
    public void AFriendsInvitationLeadsAwayFromEveryScreen(EMAIN_UI_TYPE place, ENetRoomType kind)
    {
        Enter();
        if (place == EMAIN_UI_TYPE.BATTLE_ROYAL)
        {
            Gather();
        }
        else if (place != EMAIN_UI_TYPE.NONE)
        {
            Open(place);
        }
        else
        {
            AwaitScreen("02.Main");
            CommonModulesInstance.OpenScene(ESCENE_TYPE.STREET);
            AwaitScreen("04.Street");
        }
        CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.General);
        Pass(static () => Root.netChatClient.curChannel.Value > 0, "the chat");
        RewardShow.Show(new Receipt(new SObtain(EPresentType.DEN, 1)));
        using var host = Await(Duellist.Join(Server, $"주최{++players}"));
        Await(Invite(host, PlayerInfo.Instance.playerSN, kind));
        Pass(static () => CommonUIInstance.instance.roomInvitation.IsOpened(), "the question");
        CommonUIInstance.instance.roomInvitation.acceptButton.Click();
        if (kind == ENetRoomType.Duel_Friendly)
        {
            // The host opened the room but never gets ready, so the game waits behind the loading
            // screen. The host's leaving then has to free the player with a message and lead to
            // the duel lobby.
            Pass(static () => Duel.isLoadComplete, "the board behind the loading screen");
            Assert.False(CommonUIInstance.instance.IsFading || CommonUIInstance.instance.OpenWindow != null);
            host.Match.Dispose();
            Pass(static () => CommonUIInstance.instance.popup.IsOpen, "the message");
            CommonUIInstance.instance.popup.btnSingleOk.Click();
        }
        AwaitScreen(kind == ENetRoomType.Duel_Friendly ? "PvP1_1" : "BattleRoyal");
        // The reward had to close before the player had read it, so it is shown again.
        Pass(static () => CommonUIInstance.instance.OpenWindow is UIMainObtain, "the reward again");
        CompareBooks();
    }

    /// <summary>The friend leaves between the invitation and the player's answer.</summary>
    [Fact]
    public void WhoseFriendHasGoneGathersAnew()
    {
        Enter();
        Gather();
        Pass(static () => Root.netChatClient.curChannel.Value > 0, "the chat");
        using var host = Await(Duellist.Join(Server, $"주최{++players}"));
        Await(Invite(host, PlayerInfo.Instance.playerSN, ENetRoomType.BattleRoyal));
        Pass(static () => CommonUIInstance.instance.roomInvitation.IsOpened(), "the question");
        host.Match.Dispose();
        // Real time, not the game's: the server's threads need a moment to notice that the host is
        // gone. Accepting sooner might still find the party there.
        Thread.Sleep(300);
        CommonUIInstance.instance.roomInvitation.acceptButton.Click();
        Pass(static () => CommonUIInstance.instance.popup.IsOpen, "the message");
        CommonUIInstance.instance.popup.btnSingleOk.Click();
        // The room on the screen and the one of the connection must be the same, or the search
        // below would be asked of a party the player isn't in.
        Pass(() => Root.netRoomConnector.state.CurrentValue == LiveState.Gathering && Find<BattleRoyalRoom>().roomId == Root.netRoomConnector.connInfo.roomID, "a party of one's own");
        Press(static () => ButtonOf("Matching"));
        Pass(static () => Battle.battleRoyalAliveUserCount.Value > 1, "others come");
    }

    /// <summary>
    /// Opens the host's room, waits until the server has confirmed it and then sends the invitation
    /// over the chat with the room's number. The result is always true and exists because Await
    /// takes a Task with a value.
    /// </summary>
    private async Task<bool> Invite(Duellist host, long guest, ENetRoomType kind)
    {
        Server.Server.Befriend(host.Player.Number, guest);
        long number;
        if (kind == ENetRoomType.Duel_Friendly)
        {
            var room = await host.Player.Ask(new FNetProtocol.GetMatchDuelServer.Req((byte)kind));
            host.Match = await SocketPlayer.Duel(host.Player, room.Addr, kind, number = room.DuelNo);
            await host.State(EDuelConnectState.MatchRegist);
        }
        else
        {
            host.Match = await SocketPlayer.Room(host.Player);
            await host.Match.Send(new SndGameRoomEntry((sbyte)kind, 0, 0));
            number = (await host.Match.Next<RcvNetRoomEntry>()).RoomNo;
        }
        await host.Chat.Send(new SndInviteToRoom(1, guest, (sbyte)kind, number, (sbyte)(kind == ENetRoomType.Duel_Friendly ? -1 : 1)));
        return true;
    }

    private void OpenLobby(EMAIN_UI_TYPE lobby)
    {
        if (lobby == EMAIN_UI_TYPE.BATTLE_ROYAL) Gather();
        else Open(lobby);
    }

    /// <summary>Opens a party and its lobby.</summary>
    private void Gather()
    {
        World.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.BattleRoyalFirstHelpExplain), 1);
        Open(EMAIN_UI_TYPE.FRIEND);
        // The lobby is opened in the callback, once there is a party for it to show.
        Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, static () => CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.BATTLE_ROYAL));
        AwaitScreen("BattleRoyal");
    }

    private static async Task<bool> Answer(Duellist rival)
    {
        await rival.Answer();
        await rival.State(EDuelConnectState.MatchSuccess);
        return true;
    }

    private static async Task<bool> GetReady(Duellist rival)
    {
        await Answer(rival);
        await rival.Match.Send(new SndMsgBase(TcpMsgID.REQ_PVP_GAME_READY));
        return true;
    }

    /// <summary>
    /// Waits for the server's answer to the result, so whoever awaits this knows that the result
    /// has been handled.
    /// </summary>
    private static async Task<bool> Finish(Duellist rival)
    {
        await rival.State(EDuelConnectState.PuzzleEnd);
        await rival.Match.Send(new ReqPvpGameResult(0, 0, 0, 1, 0));
        await rival.Match.Next<AckPvpGameResult>();
        return true;
    }

    /// <summary>
    /// Searches all loaded scenes, not just the active one, and throws if none has the component.
    /// Call it after the wait for the screen.
    /// </summary>
    private T Find<T>() where T : Component => World.Scenes.Loaded.Select(static scene => scene.GetBelow<T>()).First(static part => part != null)!;

    /// <summary>
    /// Both conditions are needed: the duel may have begun while the board is still busy.
    /// </summary>
    private void AwaitDuel()
    {
        Pass(static () => Duel.duelState.Value == EDuelConnectState.PuzzlePlay && Play.state.CurrentValue == EPuzzleState.Idle, "the duel is played");
        CompareBooks();
    }

    /// <summary>Lets the time of the duel run out while the game stands still, so that nobody makes a move.</summary>
    private void Stop()
    {
        // One second past the end: with 70 seconds left the clock turns by 71. The game keeps a
        // time of its own, so it is told of the jump on the next line.
        Clock.Turn(TimeSpan.FromSeconds(Duel.playDuelUntil.Value + 1 - Clock.Seconds));
        ANetManager.Instance.RefreshUnixTimeStemp(Clock.Seconds);
        Until(static () => Duel.duelState.Value > EDuelConnectState.PuzzlePlay, "the end");
    }

    private void AwaitResult()
    {
        Pass(static () => ButtonOf("Btn_GoMain")?.Object.IsVisible == true, "the result");
        CompareBooks();
    }

    /// <summary>By the back key, which presses the button.</summary>
    private void Leave(string lobby)
    {
        EscapeManager.instance.EscapePop();
        AwaitScreen(lobby);
        CompareBooks();
    }

    private void AwaitScreen(string scene) =>
        Pass(() => World.Scenes.Find(scene) != null && MainManager.sceneStete.CurrentValue == ESceneStete.Idle && !CommonUIInstance.instance.isSceneLoading, scene);

    /// <summary>Signs up a player who needs no lessons any more, and opens the menu.</summary>
    private void Enter(IApiTransport? wire = null)
    {
        // The callback prepares the account on the server. The sum takes in every step of the
        // enumeration, so a lesson added there later is also marked as done.
        SignUp($"결투{++players}", static call =>
        {
            ReachTheTailor(call);
            call.Store.Run($"UPDATE player SET tutorial = {Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step)} WHERE sn = {call.Player}");
        }, wire);
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
    }

    private T Await<T>(Task<T> task)
    {
        // Blocking on the task would stop the game and the clock, on which the other player may
        // depend. GetResult then hands over the value or throws the task's own exception.
        Pass(() => task.IsCompleted, "the other player");
        return task.GetAwaiter().GetResult();
    }

    private SMissedMatch Missed()
    {
        var missed = default(SMissedMatch);
        Server.As(Player.playerSN, call => missed = call.MissedMatch());
        return missed;
    }

    private bool HasStake()
    {
        // Begins as true, so that a query that didn't run can't pass for a stake that was
        // returned.
        var hasStake = true;
        Server.As(Player.playerSN, call => hasStake = call.Store.Has($"SELECT 1 FROM stake WHERE sn = {call.Player}"));
        return hasStake;
    }

    /// <summary>Lets the game's time and the server's pass together.</summary>
    private void Pass(Func<bool> isThere, string what)
    {
        // Tests the condition before the first step, so no time passes if it already holds. If
        // patience runs out, the message names what was awaited and the states of both kinds of
        // match.
        var patience = new Patience(60);
        while (!isThere())
        {
            Assert.False(patience.IsOver,
                $"never: {what}; {World.Scenes.Active.Name} {Duel.duelState.Value} {Battle.battleRoyalState.Value} {Battle.live.state.CurrentValue} {CommonUIInstance.instance.popup.text}");
            Move(0.1f);
            // Another player's messages are handled by other threads, which need some time, too.
            Thread.Sleep(1);
        }
    }

    private void Move(float seconds)
    {
        // The frame and the clock get the same number of seconds, so ten steps of 0.1 are one
        // second for both. The lines settle last, after the game has had its frame.
        Frame(seconds);
        Clock.Turn(TimeSpan.FromSeconds(seconds));
        Lines!.Settle();
    }
}
