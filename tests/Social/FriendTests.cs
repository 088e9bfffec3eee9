/*
 * Tests how friends are kept, sorted and shown, from the lists the server sends to the friend
 * screen, the chat and the duel invitation. The constructor runs before each test case: it sets
 * the game clock, gives the fake server its answers and waits until friends 1, 2 and 3 are known.
 * Tests then replace single answers with server.On, act through PlayerInfo, NetHelper or the
 * buttons of a screen, and let game time pass with Until or World.Run, since answers arrive later.
 * They assert on shared state: the friend list, the player records in OtherInfo and the one popup.
 */
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

public sealed class FriendTests : GameFixture
{
    /// <summary>
    /// Seconds of Unix time. Tests that need outdated player records move the clock on from here,
    /// and last visits are given relative to it.
    /// </summary>
    private const long Now = 1_800_000_000;

    /// <summary>The player's own number, which is 0 since nobody has signed in.</summary>
    private const int Me = 0;

    /// <summary>
    /// Presents and partings in the order in which the server got them, one entry for a request, so
    /// a test can also show that no request was sent.
    /// </summary>
    private readonly List<string> asked = [];
    private readonly FakeServer server;

    public FriendTests()
    {
        // The clock has to be set before the first records arrive, because their age is measured
        // against it later.
        ANetManager.Instance.RefreshUnixTimeStemp(Now);
        // Flag "f" asks for the player's friends; other flags get player 4. The records of 1, 2
        // and 3 are sent whatever numbers were requested, so a test that needs another player must
        // replace the second answer too.
        server = new FakeServer()
            .On((GetFriendInfo.Req request) => new GetFriendInfo.Ack { friends = request.flag == "f" ? [1, 2, 3] : [4], unfollowCount = 9 })
            .On((GetOtherInfo.Req _) => new GetOtherInfo.Ack
            {
                others =
                [
                    new() { sn = 1, lastTs = 50, bSend = 1, fType = 1, avatar = new() { nick = "나", grade = 1, exp = 5 } },
                    new() { sn = 2, lastTs = 0, fType = 1, avatar = new() { nick = "가", grade = 3, exp = 5 } },
                    new() { sn = 3, lastTs = 90, fType = 1, avatar = new() { nick = "다", grade = 2, exp = 9 } },
                ],
            })
            .On((SendPresent.Req request) =>
            {
                // One entry stands for the whole request, however many friends get a present.
                // Sending the list back tells the game that the server accepted all of them.
                asked.Add("present");
                return new SendPresent.Ack { bSendSn = request.snList };
            })
            .On((UnFollowFriend.Req request) =>
            {
                asked.Add($"part {request.sn}");
                return new UnFollowFriend.Ack();
            });
        // The list comes with a later answer, so the test may only go on once the callback has
        // run.
        var isKnown = false;
        PlayerInfo.Instance.SetFriendInfo("f", "", () => isKnown = true);
        Until(() => isKnown, "the friends");
    }

    private static SFriend Friends => PlayerInfo.Instance.friend;

    /// <summary>
    /// The popup is shared by the whole game, so this is the text of whichever message was set
    /// last.
    /// </summary>
    private static string Message => CommonUIInstance.instance.popup.text;

    /// <summary>
    /// The sequence 2 3 1 agrees with last visits of 0, 90 and 50, where 0 means online, and also
    /// with grades 3, 2 and 1. The names 가, 나 and 다 belong to 2, 1 and 3, which gives 2 1 3 rising
    /// and 3 1 2 falling.
    /// </summary>
    [Theory]
    [InlineData(0, "2 3 1")]
    [InlineData(1, "3 1 2")]
    [InlineData(2, "2 3 1")]
    [InlineData(3, "2 1 3")]
    public void FriendsAreSorted(int order, string expected)
    {
        // The records are still fresh, so the list is sorted when the call returns and no callback
        // is needed.
        Friends.SortFriendInfoForDropdown(order, null);
        Assert.Equal(expected, string.Join(' ', Friends.SnList));
    }

    [Fact]
    public void FriendsWhoComeLateStayAmongTheFriends()
    {
        // Their records are old by now and have to be fetched again.
        ANetManager.Instance.RefreshUnixTimeStemp(Now + 600);
        // Four steps overlap here: a sort that waits for records, a new friend list, a switch to
        // the suggestions and their list. The late answers for friends must not end up in the list
        // that is shown by then.
        var isSorted = false;
        Friends.SortFriendInfoForDropdown(0, () => isSorted = true);
        PlayerInfo.Instance.SetFriendInfo("f", "", null);
        Friends.SortOtherInfoForFlag(SFriend.RECOM_FRIEND_FLAG);
        PlayerInfo.Instance.SetFriendInfo("r", "", null);
        // Three list requests cut the log into four pieces: one from the constructor and two from
        // this test.
        Until(() => isSorted && server.Asked.Split("friend/list").Length == 4, "all answers");
        // Leaves time for anything that still follows the last answer and could disturb the list.
        World.Run(0.2f);
        Assert.Equal([4], Friends.SnList);
    }

    /// <summary>
    /// An empty followSn means that the server took nobody. Otherwise the relation in the player's
    /// new record decides: 2 is a request that waits for an answer, 1 is a friendship.
    /// </summary>
    [Theory]
    [InlineData(0, 0, "지금은 친구가 될 수 없어요")]
    [InlineData(4, 2, "라님에게 친구 신청을 보냈어요")]
    [InlineData(4, 1, "라님과 친구가 되었어요")]
    public void ARequestTellsWhatBecameOfIt(long taken, int relation, string said)
    {
        // These answers replace the constructor's, so the record of player 4 carries the relation
        // under test.
        server.On((FollowFriend.Req _) => new FollowFriend.Ack { followSn = taken == 0 ? [] : [taken] })
            .On((GetOtherInfo.Req _) => new GetOtherInfo.Ack { others = [new() { sn = 4, fType = relation, avatar = new() { nick = "라" } }] });
        NetHelper.AskToBeFriends([4], "SYS_POPUP_FRINEND_REQUEST");
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "word of it");
        Assert.StartsWith(said, Message, StringComparison.Ordinal);
        // Only relation 1 may put the player among the friends. A request that was merely sent
        // must not.
        Assert.Equal(relation == 1, Friends.IsFriend(4));
    }

    /// <summary>
    /// Units are cut off, not rounded: 45 days are 1 month and 90 minutes are 1 hour. 0.98 minutes
    /// become 58 whole seconds, which is told as 0 minutes, as there is no smaller unit here.
    /// </summary>
    [Theory]
    [InlineData(400, 0, "YEARS", 1)]
    [InlineData(45, 0, "MONTHS", 1)]
    [InlineData(2, 5, "DAYS", 2)]
    [InlineData(0, 90, "HOURS", 1)]
    [InlineData(0, 0.98, "MINUTES", 0)]
    public void TheLastVisitIsToldInItsLargestUnit(int days, double minutes, string unit, int count) => Assert.Equal(
        LanguageDataTable.GetSystemLanguage($"SYS_TEXT_BEFOR_{unit}_JOIN").With(count), ItemFriend.LastSeen(Now - (days * 86400) - (long)(minutes * 60)));

    /// <summary>Suggested players stay until they were asked, or until the screen is opened again, since somebody new may have joined meanwhile.</summary>
    [Fact]
    public void ThereAreAlwaysNewFriendsToAsk()
    {
        // Player 4 is suggested before the screen exists. When 5 is on the stage later, this shows
        // that opening the screen has asked the server again.
        var isSuggested = false;
        PlayerInfo.Instance.SetFriendInfo("r", "", () => isSuggested = true);
        Until(() => isSuggested, "the suggestion");
        // The answer below reads this variable at each request, so assigning a new list changes
        // what the server suggests from then on.
        List<long> suggested = [5];
        server.On((GetFriendInfo.Req request) => new GetFriendInfo.Ack { friends = request.flag == "f" ? [1, 2, 3] : suggested })
            .On((GetOtherInfo.Req request) => new GetOtherInfo.Ack { others = request.snList.ConvertAll(static sn => new SOtherInfo { sn = sn, avatar = new() { nick = $"{sn}번" } }) })
            .On((FollowFriend.Req request) => new FollowFriend.Ack { followSn = request.snList });
        var screen = Open();
        var tabs = screen.Object.GetBelow<TabBar>()!.Object.AllBelow<Button>();
        AssertSuggests(5);
        // The records of the suggested players are too old by now.
        ANetManager.Instance.RefreshUnixTimeStemp(Now + 600);
        // The server would now suggest 6, but 5 wasn't asked yet and has to stay, even though its
        // record must be fetched again.
        suggested = [6];
        AssertSuggests(5);
        // Once 5 was asked, nobody is left to suggest, and the next visit to the tab has to bring
        // 6. The single button is tried the same way with 7.
        screen.Object.Find("Ask all")!.Get<Button>()!.Click();
        AssertSuggests(6);
        suggested = [7];
        screen.Object.Find("Ask")!.Get<Button>()!.Click();
        AssertSuggests(7);

        void AssertSuggests(int player)
        {
            // A tab doesn't react for a moment after a press.
            World.Run(1);
            // Going to the friends first puts friend 1 on the stage. Without this detour, the wait
            // below could be satisfied by a player who still stood there from the last time.
            tabs[0].Click();
            Until(() => screen.select.avatar.nick == "1번", "the first friend");
            tabs[1].Click();
            Until(() => screen.select.avatar.nick == $"{player}번", $"player {player} on the stage");
        }
    }

    /// <summary>Friends who are online come first, even if others are better dancers or have left only a moment ago.</summary>
    [Fact]
    public void WhoIsHereStandsFirst()
    {
        // Grades are 8, 7 and 6 for players 1, 2 and 3, and the others were here this very second.
        // Player 3 can therefore come first only for being online, which lastTs 0 says.
        server.On((GetOtherInfo.Req request) => new GetOtherInfo.Ack
        {
            others = request.snList.ConvertAll(static sn => new SOtherInfo { sn = sn, lastTs = sn == 3 ? 0 : Now, avatar = new() { nick = $"{sn}번", grade = 9 - (int)sn } }),
        });
        var screen = Open();
        Until(() => screen.select.sn != 0, "the first friend");
        Assert.Equal(3, screen.select.sn);
    }

    /// <summary>
    /// A search may only find somebody whose name contains the one that was looked for. It is then repeated the next time, as the right
    /// player may have joined meanwhile.
    /// </summary>
    [Fact]
    public void WhoWasntFoundIsLookedForAgain()
    {
        List<long> found = [4];
        // Player 4 has a name that merely contains the search text, while the name of 5 equals it.
        server.On((GetFriendInfo.Req _) => new GetFriendInfo.Ack { friends = found })
            .On((GetOtherInfo.Req request) => new GetOtherInfo.Ack { others = request.snList.ConvertAll(static sn => new SOtherInfo { sn = sn, avatar = new() { nick = sn == 4 ? "달님" : "달" } }) });
        var finder = new SceneObject("Canvas").Add(new Canvas()).AddPart(new ChatTalkerFinder(CommonUIInstance.instance.chatPresenter.mainChatWindow));
        finder.Object.GetBelow<TextField>()!.Text = "달";
        Assert.Equal(1, Search());
        found = [5, 4];
        Assert.Equal(2, Search());
        // The second search found the exact name, so a third one for the same text must be
        // answered without the server. The count is taken in between to show this.
        var asked = server.Calls.Count;
        Search();
        Assert.Equal(asked, server.Calls.Count);

        int Search()
        {
            finder.Search();
            // Gives the answers time to arrive and fill the list before its entries are counted.
            World.Run(0.5f);
            return finder.Object.GetBelow<ListView<UIChatTalkerItem>>()!.Count;
        }
    }

    /// <summary>The search finds nobody, only a friend, only the player, or both of these.</summary>
    [Theory]
    [InlineData("chat_find_nobody")]
    [InlineData("friend_already", 1)]
    [InlineData("chat_find_only_me", Me)]
    [InlineData("friend_already", Me, 1)]
    public void ASearchThatListsNobodySaysWhy(string reason, params int[] found)
    {
        // Flag "n" is the search by name. Friend 1 must stay in the other lists, or finding 1
        // wouldn't count as finding a friend.
        server.On((GetFriendInfo.Req request) => new GetFriendInfo.Ack { friends = request.flag == "n" ? [.. found] : [1, 4] });
        var screen = Open();
        Until(() => screen.select.sn != 0, "the first friend");
        screen.Object.GetBelow<TabBar>()!.Object.AllBelow<Button>()[1].Click();
        World.Run(1);
        screen.Object.GetBelow<TextField>()!.Text = "없는사람";
        screen.Object.Find("Search")!.Get<Button>()!.Click();
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "word of it");
        // Besides the reason, the button that asks everybody must be off, since nobody is listed
        // whom it could ask.
        Assert.Equal((LanguageDataTable.GetUILanguage(reason), false), (Message, screen.Object.Find("Ask all")!.Get<Button>()!.IsInteractable));
    }

    /// <summary>The line was written by a friend, by somebody who was asked already, or by a stranger.</summary>
    [Theory]
    [InlineData(1, 1, false, false)]
    [InlineData(5, 2, true, false)]
    [InlineData(6, 0, true, true)]
    public void BesideAChatLineOnlyStrangersCanBeAsked(int writer, int relation, bool isShown, bool isLive)
    {
        // Answers with a record for the very player who was requested, so the relation belongs to
        // the writer of the line.
        server.On((GetOtherInfo.Req request) => new GetOtherInfo.Ack { others = [new() { sn = request.snList[0], fType = relation, avatar = new() { nick = "마" } }] });
        var line = new SceneObject("Canvas").Add(new Canvas()).AddPart(new UIMainChatItem());
        line.Setup(new(SChatMsgInfo.MsgType.Channel_User, writer, "마", 1, "안녕!", 0));
        line.ShowOptions(true);
        // The sign depends on the writer's record, which may have to be fetched first.
        World.Run(0.2f);
        var sign = line.Object.Find("friends")!;
        Assert.Equal((isShown, isLive), (sign.IsShown, sign.Get<Button>()!.IsInteractable));
    }

    /// <summary>
    /// The player may have no friends, only friends who are in the party already, or only friends who are elsewhere. Friend 2 can be
    /// invited.
    /// </summary>
    [Theory]
    [InlineData("duel_no_friends")]
    [InlineData("duel_nobody_left", 1L)]
    [InlineData("duel_neighbours", 1L, 3L)]
    [InlineData("", 1L, 2L)]
    public void WhoCanInviteNobodyReadsWhy(string reason, params long[] friends)
    {
        // Friends 1 and 3 have last visits of 50 and 90 in the constructor's records and so count
        // as elsewhere. Friend 2 has 0 and is online.
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        server.On((GetFriendInfo.Req _) => new GetFriendInfo.Ack { friends = [.. friends] });
        // Having everybody in the party already is imitated by a filter that lets no friend
        // through.
        var window = new SceneObject("Canvas").Add(new Canvas()).AddPart(new PvpFriendInvitation(reason == "duel_nobody_left" ? new Gathered() : new PvpAccessingFriend()));
        window.Set(0);
        World.Run(0.5f);
        var labels = window.Object.AllBelow<Label>();
        // Joins whichever of the three reasons can be seen. An empty result means that none is
        // shown, and two at once would fail as well.
        Assert.Equal(reason, string.Join(' ', ((string[])["duel_no_friends", "duel_nobody_left", "duel_neighbours"]).Where(text =>
            labels.Exists(label => label.Object.IsVisible && label.Text == LanguageDataTable.GetUILanguage(text)))));
    }

    [Fact]
    public void PresentsAndPartingsCountOnceTheServerHasThem()
    {
        var screen = Open();
        Until(() => screen.select.sn == 2, "the first friend");
        Press("Present all");
        Until(static () => Message == LanguageDataTable.GetSystemLanguage("SYS_POPUP_PRESENT_SEND_ALL_FRIEND"), "word of the presents");
        // The message alone isn't enough: the game must also have noted that nothing is left to
        // send.
        Assert.False(PlayerInfo.Instance.isFriendPresentSendPossible);

        // One parting is left for today. The one below uses it up, which is why the last press is
        // refused.
        Assert.Equal(1, Friends.unfollowCount);
        Press("Part");
        Answer();
        Until(static () => Friends.friendSNs.Count == 2, "the parting");
        // The stage is empty after the parting, and the server got exactly one request of each
        // kind.
        Assert.Equal((0L, "present part 2"), (screen.select.sn, string.Join(' ', asked)));
        // If the friendship was ended by mistake, the other player can be asked again.
        Assert.False(OtherInfo.instance.IsFollowFriend(2));
        // Without a chosen friend, the button does nothing. With one, it says that no more friendships can be ended today.
        Press("Part");
        // Chooses friend 1 directly, as the parting left nobody chosen.
        screen.select = OtherInfo.instance.GetDirectOtherInfo(1);
        Press("Part");
        Frame();
        // The count is still 2, so the refusal came without a request to the server.
        Assert.Equal((LanguageDataTable.GetSystemLanguage("SYS_POPUP_TODAY_NOT_DELETED_FRIEND"), 2), (Message, asked.Count));

        void Press(string name)
        {
            World.Run(1.5f);
            // An older popup must be closed before the click, or the wait in Answer could end on
            // it and confirm the wrong question.
            CommonUIInstance.instance.popup.ForceExit();
            screen.Object.Find(name)!.Get<Button>()!.Click();
        }

        void Answer()
        {
            Until(static () => CommonUIInstance.instance.popup.IsOpen, "the question");
            CommonUIInstance.instance.popup.btnDoubleOk.Click();
        }
    }

    /// <summary>
    /// Friends may end their friendship and begin it again on the same day. The day's present was sent already, so the player isn't told of
    /// another.
    /// </summary>
    [Fact]
    public void NobodyIsToldOfAPresentThatWasNotSent()
    {
        // The answer names nobody who got a present. The callback must then stay silent, yet
        // friend 1 must no longer count as somebody who can get one today.
        server.On((SendPresent.Req _) => new SendPresent.Ack());
        Assert.True(OtherInfo.instance.IsDailyPresent(1));
        NetHelper.SendFriendPresent([1], static () => Assert.Fail("There was no present."));
        Until(static () => !OtherInfo.instance.IsDailyPresent(1), "the answer");
    }

    /// <summary>
    /// Lets no friend through, as if all of them were in the party.
    /// </summary>
    private sealed class Gathered : PvpAccessingFriend
    {
        protected override List<long> FilterAccessingFriendSn(List<long> _sns) => [];
    }

    /// <summary>The list is open and empty when somebody accepts.</summary>
    [Fact]
    public void TheFirstFriendStepsOnTheStageAtOnce()
    {
        // Replaces the three friends from the constructor by an empty list, which must have
        // arrived before the screen opens.
        server.On((GetFriendInfo.Req _) => new GetFriendInfo.Ack { friends = [] });
        var isKnown = false;
        PlayerInfo.Instance.SetFriendInfo("f", "", () => isKnown = true);
        Until(() => isKnown, "nobody");
        var screen = Open();
        World.Run(0.5f);
        Assert.Equal(0, screen.select.sn);
        // The number is added first and the change announced afterwards, so that the open screen
        // finds the friend when it looks at the list again.
        Friends.AddFriendSN(2);
        Friends.OthersHaveChangedIt();
        Until(() => screen.select.sn == 2, "the friend on the stage");
    }

    /// <summary>
    /// Opens the friend screen from its scene. The common UI is read beforehand only so that it
    /// exists, as the tests read its popup.
    /// </summary>
    private MainUIFriend Open()
    {
        GameScenes.Define(World.Scenes);
        _ = CommonUIInstance.instance;
        return World.Scenes.Open("Friend").GetBelow<MainUIFriend>()!;
    }
}
