/*
 * Checks that the red dots of the menu agree with the state of the server. The test changes that
 * state step by step, and after each step Compare returns to the front page and waits until both
 * sides agree. Shown reads the dots from the buttons and houses, while Due works out the reasons
 * for them from the server's data and its answers to the game's own requests. Both pass through
 * Describe, so that they can be compared as texts. Changes made through Server.As go past the
 * game, which has to fetch them itself or through Renew.
 */
using GameLib.LocalServer;
using PackSets = GameLib.LocalServer.PackSets;

namespace GameLib.Tests;

/// <summary>A place of the menu has a red dot exactly while the server has something there for the player.</summary>
public sealed class RedDotTests(ServerFixture server) : LessonFixture(server), IClassFixture<ServerFixture>
{
    /// <summary>The places on the front page's bar, in their order.</summary>
    private static readonly EMAIN_UI_TYPE[] bar =
    [
        EMAIN_UI_TYPE.QUEST, EMAIN_UI_TYPE.INBOX, EMAIN_UI_TYPE.FRIEND, EMAIN_UI_TYPE.RANKING, EMAIN_UI_TYPE.WARDROBE, EMAIN_UI_TYPE.COLLECTION, EMAIN_UI_TYPE.LICENSE_CENTER,
        EMAIN_UI_TYPE.SUPPORT_PACK, EMAIN_UI_TYPE.BATTLE_PATH, EMAIN_UI_TYPE.SHOPPING_MALL,
    ];

    private static long Me => PlayerInfo.Instance.playerSN;

    [Fact]
    public void DotsFollowTheServer()
    {
        // Both are filled while SignUp runs the setup, and the steps below rely on them.
        var set = default(SEventPackSet);
        int[] parts = [];
        SignUp("빨간점", call =>
        {
            ReachTheTailor(call);
            call.Store.Run($"UPDATE player SET tutorial = {Enum.GetValues<ETutorialNumbering>().Sum(static step => (int)step)} WHERE sn = {call.Player}");
            // First throws if no set is on sale, so the test needs at least one.
            set = PackSets.Of(call).First(row => IsSold(call, row));
            // A zero is an empty place of the set. The player gets all parts but the first, which
            // comes by mail later: from a, 0, b, c the list becomes a, b, c, and the player owns b
            // and c.
            parts = [.. PackSets.PartsOf(set).Where(static part => part != 0)];
            foreach (var part in parts[1..]) call.Own(part);
        });
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
        Until(static () => FrontPage.instance?.buttons.Object.IsVisible == true && !CommonUIInstance.instance.isSceneLoading, "the menu");
        Compare("at first");

        // With the count at its goal, a mission is done but its reward is not yet fetched.
        Server.As(Me, static call => call.Store.Run($"UPDATE mission SET curr = goal WHERE sn = {call.Player} AND kind <> {(int)EMissionType.DailyMissionClear}"));
        Compare("missions are done");
        Server.As(Me, call => Mails.Send(call, call.Player, MailKind.Gift, new SObtain(EPresentType.PARTS, parts[0]), "inbox_gift", 0));
        Compare("a gift has come");
        TakeMail();
        Compare("it completes a set");
        var isRewarded = false;
        // Once the claim is booked, Due no longer counts this set, so its reason for the dot of
        // the packs is gone.
        ContentInfo.Instance.supportPack.RequestSetReward(set.setId, hasCome => isRewarded = hasCome);
        Until(() =>
        {
            TakeNote();
            return isRewarded;
        }, "its reward");
        Compare("the set is rewarded");

        Server.As(Me, static call =>
        {
            Friends.Follow(call, call.Store.Number($"SELECT min(sn) FROM player WHERE resident = 1"));
            foreach (var contest in Contest.Running(call)) Entries.Add(call, contest, call.Player, call.Avatar(call.Player), "", call.World.Luck);
            call.Score("fp", 5);
            // The time is only 60 past the server's now, so the first turn of the clock by a day
            // goes beyond it.
            Tailor.Add(call, new Tailor.Making(1, 70300062, call.Now + 60, Lesson: true));
        });
        Renew();
        Compare("more has begun");
        foreach (var days in (int[])[1, 7, 31])
        {
            Clock.Turn(TimeSpan.FromDays(days));
            Server.As(Me, static call => call.TryBegin("attendance", call.Today()));
            Compare($"{days} days later");
        }
    }

    /// <summary>Makes the game fetch friends, belongings and contests again, since the test has changed them on the server without it.</summary>
    private void Renew()
    {
        // Each of the three answers takes one off. Another request here needs a higher number, or
        // the wait would end too early.
        var left = 3;
        PlayerInfo.Instance.SetFriendInfo("f", "", () => left--);
        PlayerInfo.Instance.SetInventoryInfo(() => left--);
        ContentInfo.Instance.contest.Renew(() => left--);
        Until(() => left == 0, "the news");
    }

    private void TakeMail()
    {
        var isTaken = false;
        // The flag is set only when Possessions has taken in what the mail held, not already when
        // the answer comes. The next comparison needs the part among the belongings.
        ANetManager.ObtainItem(MailKind.Gift, [new SMailID(MailKind.Gift, 0)], long.MaxValue, (_, answer) => Possessions.Receive(answer!.obtains, () => isTaken = true));
        Until(() =>
        {
            TakeNote();
            return isTaken;
        }, "the mail is taken");
    }

    /// <summary>
    /// Goes back to the front page, and checks that its red dots are those that the server gives a reason for. Late answers may change them
    /// for a moment.
    /// </summary>
    private void Compare(string when)
    {
        CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.MAIN);
        // Limits the waiting, so dots that stay wrong end in the failed check below with the last
        // pair that was read.
        var patience = new Patience(20);
        string shown, due;
        do
        {
            Frame();
            // Gives other threads a moment to run between two frames.
            Thread.Sleep(1);
            TakeNote();
            (shown, due) = (Shown(), Due());
        }
        while (shown != due && !patience.IsOver);
        Assert.True(shown == due, $"{when}:\nshown {shown}\ndue   {due}");
    }

    private static string Shown()
    {
        // The first button below the bar has no entry in the list, hence the shift by one: bar[0],
        // the quests, is buttons[1], and bar[9], the shopping mall, is buttons[10].
        var buttons = FrontPage.instance!.buttons.Object.AllBelow<MenuButton>();
        var town = FrontPage.instance.town.Object.AllBelow<PerspectiveMainButton>();
        return Describe([
            .. bar.Where((_, i) => buttons[i + 1].HasNews),
            .. town.Where(static house => house.HasNews && house.place != null).Select(static house => house.place!.Type),
        ]);
    }

    private string Due()
    {
        // The collection is on the bar, but gets no reason here and is not left out by Describe,
        // so a dot there fails the test.
        var due = new List<EMAIN_UI_TYPE>();
        Server.As(Me, call =>
        {
            var (quest, day) = (Ask(call, new FNetProtocol.GetQuestInfo.Req()).ms, Ask(call, new FNetProtocol.GetDailyMissionState.Req()).dmsCurr);
            // A list whose missions are all in state 2 counts as well, but not an empty one, for
            // which TrueForAll would be true. States 2, 2 give a reason, while 2, 0 give none.
            Add(EMAIN_UI_TYPE.QUEST, quest.Exists(static mission => mission.state == 1) || quest.Count > 0 && quest.TrueForAll(static mission => mission.state == 2)
                || day.Exists(static mission => mission.state == 1) || Ask(call, new FNetProtocol.BootyState.Req()).bossState.Exists(static booty => booty.state == 1));
            Add(EMAIN_UI_TYPE.INBOX, Mails.Of(call, "a").Count > 0);
            Add(EMAIN_UI_TYPE.FRIEND, Ask(call, new FNetProtocol.GetOtherInfo.Req(Ties.Of(call, call.Player))).others.Exists(static friend => friend.bSend == 1));
            Add(EMAIN_UI_TYPE.RANKING, RankReward.IsWaiting(call));
            Add(EMAIN_UI_TYPE.LICENSE_CENTER, Ask(call, new FNetProtocol.LicenseCurrent.Req()).possible == 1);
            // Either the mileage reaches 500, or a set that is on sale and not yet claimed is
            // complete. Empty places count as owned.
            Add(EMAIN_UI_TYPE.SUPPORT_PACK, call.Stock(EPresentType.PACK_MILEAGE) >= 500 || PackSets.Of(call).Exists(row =>
                IsSold(call, row) && !call.HasClaimed("pack set", row.setId) && PackSets.PartsOf(row).All(part => part == 0 || call.Owns(part))));
            Add(EMAIN_UI_TYPE.BATTLE_PATH, Ask(call, new FNetProtocol.GetSeasonPathState.Req()).seasonPathCurr.Exists(static path =>
                path.ms.Exists(static step => step.freeState == 1 || step.passState == 1)));
            Add(EMAIN_UI_TYPE.TAILOR_SHOP, Ask(call, new FNetProtocol.GetStyleShopInfo.Req()).slots.Exists(static slot => slot.state == 2));
            // Below the opening level there is never a reason. The two requests look at different
            // things: entries in state 1, and bonus votes whose time has passed. A negative time
            // means no reason, while 0 lies in the past and is one.
            Add(EMAIN_UI_TYPE.CONTEST, call.Level() >= OpeningLevels.Contest && (Ask(call, new FNetProtocol.ContestList.Req(-1)).contestList.Exists(static contest => contest.entryState == 1)
                || Ask(call, new FNetProtocol.ContestList.Req(0)).contestList.Exists(contest => contest.bonusVoteTs >= 0 && contest.bonusVoteTs < call.Now)));
        });
        return Describe(due);

        void Add(EMAIN_UI_TYPE place, bool isDue)
        {
            if (isDue) due.Add(place);
        }
    }

    /// <summary>
    /// The places as text. Leaves out those whose dots stand for things that the player hasn't looked at yet, such as new clothes and
    /// stages, since the server knows nothing of these.
    /// </summary>
    private static string Describe(IEnumerable<EMAIN_UI_TYPE> places) =>
        string.Join(' ', places.Except([EMAIN_UI_TYPE.WARDROBE, EMAIN_UI_TYPE.SHOPPING_MALL, EMAIN_UI_TYPE.EVENT_TOWER]).Order());

    /// <summary>Whether the pack that belongs to a set is on sale now.</summary>
    private static bool IsSold(Call call, SEventPackSet set) =>
        Ask(call, new FNetProtocol.EventPackSchedule.Req()) is var schedule && schedule.curr.Concat(schedule.prev).Any(pack => pack.id == set.setId / 1000);

    /// <summary>
    /// Runs the handler from the server's table directly within the given call, without a
    /// connection. Request and answer still go through JSON, so the test sees the fields as they
    /// are sent. A command without a handler fails here.
    /// </summary>
    private static TAck Ask<TAck>(Call call, FReq<TAck> request) where TAck : FAck =>
        WireJson.Read<TAck>(AllRequests.Table.Find(request.cmd)!.Answer(call, WireJson.Write<object>(request)).Body);
}
