/*
 * Tests the lobbies of parties and duels without a real match server: packets are handed to the
 * room's client by Receive, and states are set directly. OpenLobby prepares the player, hearts and
 * schedule, opens the scene and seats the player with a friend; OpenWithAdverts adds the adverts
 * and can open the duel lobby instead. Tests then press buttons, run some frames and look at what
 * is shown, heard or kept. What arrives by Receive is mostly given a frame or a wait before it is
 * checked.
 */
namespace GameLib.Tests;

/// <summary>A party in its lobby. The test decides what its server says.</summary>
public sealed class PartyTests : GameFixture
{
    /// <summary>
    /// Me has to be the playerSN that OpenLobby sets, since the lobby finds the player's own seat
    /// by that number.
    /// </summary>
    private const long Me = 7, Friend = 8;

    /// <summary>
    /// The client whose Receive takes a packet as if the party's server had sent it.
    /// </summary>
    private static SockClient Room => CommonModulesInstance.instance.netRoomClient;

    /// <summary>Whatever keeps the battle from beginning, the master doesn't have to leave the party to try again.</summary>
    [Theory]
    [InlineData("a member isn't ready after all")]
    [InlineData("the battle's server can't be reached")]
    public void APartyThatCouldNotStartCanTryAgain(string why)
    {
        var lobby = OpenLobby();
        var start = lobby.Object.Find("Matching")!.Get<Button>()!;
        start.Click();
        Assert.False(start.IsInteractable);
        // The first letter picks the case: "a member" gets an error from the party's server, "the
        // battle's server" an address where no battle can be joined.
        if (why.StartsWith('a')) Room.Receive(new RcvNetRoomError(4));
        else Room.Receive(new RcvNetRoomStartMatching("127.0.0.1:1", 5));
        Until(() => start.IsInteractable, "the start of another try");
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "a word to the player");
        // New seats arrive after the failure, as from a server that still keeps the party. The
        // player must count as idle in them, not as still starting.
        Room.Receive(Seats(friend: 0));
        Assert.Equal(EBattleRoyalUserState.Idle, lobby.userController.GetMyState());
    }

    [Fact]
    public void WhoIsReadyCantChangeTheEntry()
    {
        var lobby = OpenLobby();
        // The player sits second here, and the second list says 1 for that seat, which is ready.
        // The same seats with 0 further down make the same click work.
        Room.Receive(new RcvNetRoomTakeRoomInfo(1, (sbyte)ENetRoomType.BattleRoyal, 0, [Friend, Me, 0, 0, 0], [9, 1, -1, -1, -1]));
        Frame();
        var heart = lobby.Object.GetBelow<Toggle>()!;
        heart.Click();
        Assert.True(heart.IsOn);
        Room.Receive(new RcvNetRoomTakeRoomInfo(1, (sbyte)ENetRoomType.BattleRoyal, 0, [Friend, Me, 0, 0, 0], [9, 0, -1, -1, -1]));
        Frame();
        heart.Click();
        Assert.False(heart.IsOn);
    }

    /// <summary>The master may begin the search at any moment. If the player is chatting then, the back key closes the chat first.</summary>
    [Fact]
    public void WhoTalksAsTheSearchBeginsDoesntEndItWithTheChat()
    {
        var (lobby, chat) = (OpenLobby(), CommonUIInstance.instance.chatPresenter);
        chat.OpenMainChatWindow();
        CommonModulesInstance.instance.pvpBattleRoyal.battleRoyalState.Value = EBattleRoyalConnectState.WaitForUserJoin;
        // The first press must close the chat and leave the search on the screen; the second must
        // end the search.
        foreach (var isSearching in (bool[])[true, false])
        {
            PressEscape();
            Assert.Equal((false, isSearching), (chat.mainChatWindow.Object.IsShown, lobby.Object.GetBelow<BattleRoyalMatching>()!.Object.IsShown));
        }
    }

    /// <summary>If it stayed, nothing behind it could be touched.</summary>
    [Theory]
    [InlineData("BattleRoyal", "Kick", 5)]
    [InlineData("BattleRoyal", "Film", 0)]
    [InlineData("PvP1_1", "Film", 0)]
    public void AQuestionIsGoneOnceItIsAnswered(string lobby, string button, int hearts)
    {
        // The hearts decide which buttons there are: the film is offered with none left, so its
        // cases pass 0.
        OpenWithAdverts(lobby, hearts);
        Buttons(button).First().Click();
        var popup = CommonUIInstance.instance.popup;
        Until(() => popup.IsOpen, "the question");
        popup.btnDoubleOk.Click();
        World.Run(1);
        Assert.False(popup.Object.IsShown);
    }

    [Theory]
    [InlineData("BattleRoyal")]
    [InlineData("PvP1_1")]
    public void AFilmIsOfferedUntilAHeartComesBack(string lobby)
    {
        OpenWithAdverts(lobby, hearts: 0);
        Assert.Single(Buttons("Film"));
        // One heart is enough to withdraw the offer. The lobby gets a frame to notice it before
        // the buttons are looked up again.
        Possessions.Instance.Take(new SMonetary { h = 1 });
        Frame();
        Assert.Empty(Buttons("Film"));
    }

    /// <summary>A change that is made by code makes no sound.</summary>
    [Theory]
    [InlineData("BattleRoyal")]
    [InlineData("PvP1_1")]
    public void TheHeartIsHeardOnceATap(string lobby)
    {
        OpenWithAdverts(lobby, hearts: 5);
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var heart = World.Scenes.Active.GetBelow<Toggle>()!;
        var ear = new Ear();
        for (var taps = 1; taps <= 3; taps++)
        {
            // Changed by code first and clicked afterwards, with time after both for a sound to
            // start. The list isn't cleared, so after the second tap it must hold exactly two
            // sounds; a third would come from the code's change.
            heart.IsOn = !heart.IsOn;
            World.Run(1);
            heart.Click();
            World.Run(1);
            Assert.Equal(Enumerable.Repeat("button_Over", taps), ear.Heard);
        }
    }

    [Fact]
    public void AnInvitationIsTakenBackWithASoundAndRunsOutWithoutOne()
    {
        var lobby = OpenLobby();
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var ear = new Ear();
        foreach (var sound in (string[])["button_Press", ""])
        {
            // Invites a third player, who is neither Me nor Friend, into a seat that Seats leaves
            // empty.
            lobby.userController.RefreshInvitationState(2, Friend + 1, EBattleRoyalUserState.Inviting);
            Frame();
            // Several buttons share this name, so the one below "Inviting" is picked. The other
            // round presses nothing and runs the game for 26 seconds, in which the invitation must
            // lapse.
            if (sound != "") Buttons("button_secondary").First(static button => button.Object.Parent!.Name == "Inviting").Click();
            else World.Run(26);
            Assert.False(lobby.userController.IsInviting(Friend + 1));
            Assert.Equal(sound, string.Join(' ', ear.Heard));
            // Cleared so that the second round doesn't find the sound of the first.
            ear.Heard.Clear();
        }
    }

    /// <summary>The dancers stay; nobody can be asked, looked up or put out any more.</summary>
    [Fact]
    public void OnTheWayIntoABattleSeatsShowOnlyDancers()
    {
        // The seat is found once and kept, so both rounds look at the same one. Before the match
        // everything on it is visible; afterwards the avatar alone remains, and no Kick button is
        // left in the scene.
        var seat = OpenLobby().Object.GetBelow<BattleRoyalUserUnit>()!.Object;
        foreach (var isMatched in (bool[])[false, true])
        {
            if (isMatched) Room.Receive(new RcvNetRoomStartMatching("127.0.0.1:1", 5));
            Assert.Equal((true, !isMatched, !isMatched), (seat.GetBelow<AvatarWindow>()!.Object.IsVisible, seat.Find("Player")!.IsVisible, Buttons("Kick").Any()));
        }
    }

    /// <summary>The first to be out is back before the others, and meets them again with what they have won since.</summary>
    [Fact]
    public void WhoComesBackLaterHasTheNewRecord()
    {
        var wins = 3;
        // The answer reads wins when a request comes, not when the handler is set up. Raising it
        // to 4 below therefore changes the next answer, and a record that was kept from before
        // still shows 3.
        new FakeServer().On((FNetProtocol.OtherDetailInfo.Req request) => new FNetProtocol.OtherDetailInfo.Ack
        {
            details = request.snList.ConvertAll(sn => new SOtherDetail { sn = sn, detail = new SDetailInfo { brRecord = new SBattleRoyalRecord(wins, 0) } }),
        });
        var lobby = OpenLobby();
        Room.Receive(Seats(friend: 2));
        Until(() => IsSeen(3), "the record so far");
        wins = 4;
        // The friend's return to readiness must make the lobby ask for the record again.
        Room.Receive(new RcvNetRoomReady(Friend, 1, 0));
        Until(() => IsSeen(4), "the new record");

        bool IsSeen(int count)
        {
            var labels = lobby.userController.Object.AllBelow<Label>();
            // Builds the expected text from the game's own language table, so the check doesn't
            // depend on the wording. Hidden labels don't count.
            return labels.Exists(label => label.Object.IsVisible && label.Text == LanguageDataTable.GetSystemLanguage("SYS_TEXT_REPEAT_COUNT").With(count));
        }
    }

    /// <summary>The others begin the battle, and the server tells everybody, even a player who was too slow.</summary>
    [Fact]
    public void WhoWasTooSlowToLoadBeginsNoBattle()
    {
        var battle = CommonModulesInstance.instance.pvpBattleRoyal;
        GameScenes.Define(World.Scenes);
        World.Scenes.Open("BattleRoyalLoading");
        Frame();
        // The order is the point: the player's time runs out first, and the start of the battle is
        // announced after it. The late announcement mustn't put the player into play.
        battle.battleRoyalState.Value = EBattleRoyalConnectState.LoadingTimeOut;
        battle.battleRoyalState.Value = EBattleRoyalConnectState.PuzzlePlay;
        World.Run(1);
        Assert.False(battle.isPuzzleScenePlay);
    }

    /// <summary>
    /// The lists run side by side, a player's number and that player's state, and 0 with -1 leaves
    /// a seat empty. The parameter sets the friend's state alone.
    /// </summary>
    private static RcvNetRoomTakeRoomInfo Seats(sbyte friend) => new(1, (sbyte)ENetRoomType.BattleRoyal, 0, [Me, Friend, 0, 0, 0], [9, friend, -1, -1, -1]);

    private void OpenWithAdverts(string lobby, int hearts)
    {
        PlayerInfo.Instance.playerSN = Me;
        // The adverts' state must be in place before Init and before the lobby opens.
        AdsManager.instance.advState = [new SAdvState((int)EAdsKey.FREE_DUEL, 0)];
        AdsManager.instance.Init();
        if (lobby == "BattleRoyal")
        {
            OpenLobby(hearts);
        }
        else
        {
            GameScenes.Define(World.Scenes);
            World.Scenes.Open(lobby);
            Frame();
        }
    }

    /// <summary>
    /// Evaluated anew at each call, so a button that has been hidden since no longer counts.
    /// </summary>
    private IEnumerable<Button> Buttons(string name) =>
        World.Scenes.Active.Roots.AllBelow<Button>().Where(button => button.Object.Name == name && button.Object.IsVisible);

    private BattleRoyalMain OpenLobby(int hearts = 5)
    {
        // All this has to be set before the scene opens. The schedule runs from 1 to the largest
        // number, so the battle is open whatever the clock says.
        PlayerInfo.Instance.playerSN = Me;
        Possessions.Instance.Take(new SMonetary { h = hearts });
        CommonModulesInstance.instance.pvpBattleRoyal.schedule = new SSchedule { fr = 1, to = long.MaxValue };
        World.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.BattleRoyalFirstHelpExplain), 1);
        GameScenes.Define(World.Scenes);
        World.Scenes.Open("BattleRoyal");
        var lobby = World.Scenes.Active.GetBelow<BattleRoyalMain>()!;
        Frame();
        // The lobby gets a frame to start before the seats arrive, and another to show them before
        // the test goes on.
        Room.Receive(Seats(friend: 1));
        Frame();
        return lobby;
    }
}
