/*
 * Tests the open inbox against a FakeServer that answers from the lists in this class. The
 * constructor sets the clock, registers the answers, opens the inbox and waits for its mail, so a
 * test begins with a filled page. Tests then click, or change the player's data or the server's
 * lists, and compare what is left with the requests noted in asked. Mails are written as category
 * and number, such as f-2 for a friend request.
 */
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

public sealed class InboxTests : GameFixture
{
    private const long Now = 1_800_000_000;

    private static readonly int den = (int)EPresentType.DEN, box = (int)EPresentType.FRIEND_GIFT_BOX;

    /// <summary>
    /// The fake server hands out this list, so a test that changes it changes what the server has.
    /// The second gift expired a second before Now and drops out, while mails without an expireTs
    /// stay: five of six are left.
    /// </summary>
    private readonly List<SMailInfo> mails =
    [
        new() { category = "g", num = 1, race = 1, sendTs = 10, attachType = den, attachValue = 500, titleCode = "inbox_coupon" },
        new() { category = "f", num = -2, sn = -2, sendTs = 20, titleCode = "inbox_friend_request" },
        new() { category = "h", num = 1, sn = -3, sendTs = 30, attachType = 3, attachValue = 1, expireTs = Now + 90 },
        new() { category = "g", num = 2, sn = -3, sendTs = 40, attachType = box, attachValue = 1, expireTs = Now - 1 },
        new() { category = "f", num = -4, sn = -4, sendTs = 50 },
        new() { category = "f", num = -5, sn = -5, sendTs = 60 },
    ];

    private readonly List<string> asked = [];
    /// <summary>
    /// Whom the server confirms when requests are accepted. It leaves out -5, so that accepting
    /// everybody fails for one. The handler reads the field when a request comes, so a test can
    /// still replace it.
    /// </summary>
    private List<long> friends = [-2, -4];

    public InboxTests()
    {
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "별" });
        // The clock must stand at Now before the mail arrives, since the expiry times are set
        // around it.
        ANetManager.Instance.RefreshUnixTimeStemp(Now);
        new FakeServer().On((GetMailInfo.Req _) => new GetMailInfo.Ack { mails = mails })
            .On((ObtainItem.Req request) =>
            {
                asked.Add($"take {request.category} {request.mailIDList[0].num} {request.lastSendTs}");
                return new ObtainItem.Ack { obtains = [new(den, 500, 0)], obtainMails = [new("g", 1)] };
            })
            .On((FollowFriend.Req request) =>
            {
                asked.Add($"follow {request.snList[0]} {request.lastSendTs}");
                return new FollowFriend.Ack { followSn = friends };
            })
            .On((FriendReject.Req request) =>
            {
                asked.Add($"decline {request.snList[0]}");
                return new FriendReject.Ack { rejectSn = request.snList };
            });
        GameScenes.Define(World.Scenes);
        // Read for its effect alone: the shared windows, among them the one for rewards, exist
        // from here on.
        _ = CommonUIInstance.instance;
        World.Scenes.Open("Inbox");
        Until(() => PlayerInfo.Instance.mail.mailInfoSort.Count > 0, "the mail is there");
    }

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <summary>
    /// The player's whole mail in its stored order, whichever page is open; mailInfoSort holds the
    /// open page.
    /// </summary>
    private static string Left => string.Join(' ', Player.mail.mailInfo.Select(static mail => mail.category + mail.num));

    private MainUIInbox Inbox => World.Scenes.Active.GetBelow<MainUIInbox>()!;

    [Fact]
    public void GiftsAreTakenTogetherAndWhatHasExpiredIsGone()
    {
        Assert.Equal("g1 f-2 h1 f-4 f-5", Left);
        Inbox.btnAllRecive.Click();
        Until(static () => CommonUIInstance.instance.obtainWindow.Object.IsShown, "the gifts are shown");
        CommonUIInstance.instance.obtainWindow.OnExit();
        // One request takes the gifts together: number 0 in place of a single mail, and 60, the
        // latest sendTs of the whole mail and not just of the gifts. The mail named in the answer
        // leaves, the others stay.
        Assert.Equal(("take g 0 60", 500, "f-2 h1 f-4 f-5"), (string.Join(' ', asked), Player.monetary.den, Left));
        // All other gifts are taken, and hearts have a page of their own.
        Assert.False(Inbox.btnAllRecive.IsInteractable);
        Inbox.SetInboxListView("h");
        Assert.True(Inbox.btnAllRecive.IsInteractable);
    }

    /// <summary>
    /// A friend request may be accepted on the sender's card, and a mail may expire while the player reads. Both disappear from the open
    /// inbox.
    /// </summary>
    [Fact]
    public void WhatIsSettledElsewhereLeavesTheOpenInbox()
    {
        Player.friend.AddFriendSN(-4);
        Assert.Equal("g1 f-2 h1 f-5", Left);
        // Brings the expiry from 90 seconds down to 2, so that it passes while the page is open.
        Player.mail.mailInfo.Find(static mail => mail.category == "h")!.expireTs = ANetManager.Instance.unixTimeStamp + 2;
        Inbox.SetInboxListView("h");
        Until(static () => Left == "g1 f-2 f-5", "the heart is gone");
        Assert.False(Inbox.btnAllRecive.IsInteractable);
    }

    /// <summary>The sender may have left the game since the inbox was read. The request disappears when the player accepts it.</summary>
    [Fact]
    public void WhatTheServerNoLongerHasGoesWithTheAnswer()
    {
        mails.RemoveAll(static mail => mail.num == -2);
        friends = [];
        Player.mail.mailReceive!("f", new SMailID("f", -2), 20);
        Until(static () => Left == "g1 h1 f-4 f-5", "the request is gone");
    }

    /// <summary>When all friend requests are accepted at once, those that can't be are declined. A request that has only just come isn't.</summary>
    [Fact]
    public void WhoCantBecomeAFriendAnyMoreIsDeclined()
    {
        Inbox.SetInboxListView("f");
        Inbox.btnAllRecive.Click();
        // Arrives after the click but before the answer. It must be neither declined nor removed,
        // although the server's answer doesn't name it.
        Player.mail.mailInfo.Add(new SMailInfo { category = "f", num = -6 });
        Player.mail.SetMailInfoSort("f");
        Until(() => asked.Count == 2, "the rest is declined");
        // The popup names one new friend and says "and 1 other", since -2 and -4 were both
        // confirmed.
        Assert.Contains("외 1명과", CommonUIInstance.instance.popup.text);
        Assert.Equal(["follow 0 60", "decline -5"], asked);
        Assert.Equal(("g1 h1 f-6", "-2 -4"), (Left, string.Join(' ', Player.friend.friendSNs)));
    }

    [Fact]
    public void NewMailLeavesTheOpenPageAsItIs()
    {
        Inbox.SetInboxListView("h");
        var seen = new List<string>();
        // Notes the page at each refill. As the refills may repeat, the distinct contents are
        // compared: an empty page or one of another category in between would show up as a second
        // entry.
        Player.mail.mailRefill += () => seen.Add(string.Join(' ', Player.mail.mailInfoSort.Select(static mail => mail.category + mail.num)));
        mails.Add(new() { category = "h", num = 3, sn = -3 });
        MainUIInbox.Renew();
        Until(() => seen.LastOrDefault() == "h1 h3", "the new one");
        World.Run(0.5f);
        Assert.Equal(["h1 h3"], seen.Distinct());
    }
}
