/*
 * Shows the player's mail on pages by category and sends the player's answers to the server. The
 * mail itself lives in PlayerInfo. Picking a page sorts it there, and ScrollRefill, which OnStart
 * hands over as the refill callback, brings the list, buttons and tab marks in line with the
 * result. Collecting, accepting and declining are requests whose answers decide what is removed,
 * and one that achieves nothing leads to Renew. The static methods also work without an open
 * inbox.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.Inbox;

/// <summary>The player's mail: gifts and hearts to collect, and players who want to be friends.</summary>
public sealed class MainUIInbox : MenuScreen
{
    /// <summary>
    /// The position in this table is the index of the tab. ScrollRefill uses 1, 2 and 3 directly,
    /// so a new order here must be followed there.
    /// </summary>
    private static readonly (string Kind, string Name, string Sign, string Demand, string Notice)[] tabs =
    [
        (MailKind.All, "inbox_tab_all", "mail", "inbox_btn_all_get", "inbox_tip_all"),
        (MailKind.Gift, "inbox_tab_gift", "gift", "inbox_btn_all_get", "inbox_tip_gift"),
        (MailKind.Heart, "inbox_tab_heart", "heart", "inbox_btn_all_get", "inbox_tip_heart"),
        (MailKind.Request, "inbox_tab_friend", "friends", "inbox_btn_all_accept", "inbox_tip_friend"),
    ];

    private TabBar tabSelects = null!;
    private ListView<ItemInbox> inboxScroll = null!;
    private UiBox emptyNotice = null!;
    private Label txt_Notice = null!;

    /// <summary>The category of the open page.</summary>
    public string viewState { get; private set; } = "";

    public Button btnAllRecive { get; private set; } = null!;

    public Button btnAllReject { get; private set; } = null!;

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <summary>Fetches the mail, then all of its senders in one request.</summary>
    public static void Fetch(Action go, Action back) => NetHelper.RequestInboxList(
        MailKind.All, () => OtherInfo.instance.RequestPreloadOtherInfos([.. Player.mail.mailInfo.Select(static mail => mail.sn)], false, go), back);

    /// <summary>Called when the mail that the player sees is out of date. An open inbox fetches it at once, otherwise the next one will.</summary>
    public static void Renew()
    {
        // Set first, as RequestInboxList would otherwise be free to reuse the mail at hand. Only a
        // successful answer clears it, so after a refusal the next request asks again.
        Player.isRequestInbox = true;
        if (World.Current.Find<MainUIInbox>() != null) Fetch(static () => { }, static () => { });
    }

    /// <summary>
    /// The kind must be in the table, or the index becomes -1 and the lookup throws. viewState
    /// starts empty, so the first page gets past the check. It changes before the tab does, so a
    /// call coming back from the tab bar for the same page would end here.
    /// </summary>
    public void SetInboxListView(string _kind)
    {
        if (_kind == viewState) return;
        viewState = _kind;
        tabSelects.Selected = Array.FindIndex(tabs, tab => tab.Kind == _kind);
        btnAllRecive.Label!.Say(tabs[tabSelects.Selected].Demand);
        txt_Notice.Say(tabs[tabSelects.Selected].Notice);
        btnAllReject.Shown(_kind == MailKind.Request);
        Player.mail.SetMailInfoSort(_kind);
        // The scroll position belonged to the former page.
        inboxScroll.View.JumpTo(default);
    }

    protected override void Build()
    {
        this.AddGround(MenuSection.Friends);
        AddHeader("menu_inbox");
        tabSelects = Content.AddTabs(at => SetInboxListView(tabs[at].Kind)).Along(Edge.Top, 64, new Margins(70, 0, 70, 0));
        // Added in the order of the table, because the handler above turns a tab's position back
        // into a kind.
        foreach (var tab in tabs) tabSelects.Tab(tab.Name, tab.Sign);
        var panel = Content.AddWell().Fill(new Margins(40, 58, 40, 104));
        inboxScroll = panel.AddList(ItemInbox.Height, static parent => parent.AddPart(new ItemInbox()), static (row, at) => row.ScrollCellIndex(at), 1, 8, new Margins(6, 6, 16, 6))
            .Fill(10);
        inboxScroll.View.AddScrollBar();
        emptyNotice = panel.AddNothingHere("mail", "inbox_empty", ("friend_tab_new", static () => CanvasMain.instance?.GoToPlace(EMAIN_UI_TYPE.FRIEND))).Hidden();

        txt_Notice = Content.AddWell().Untouchable().At(Anchor.BottomLeft, 40, 26).Size(600, 54)
            .AddLabel("", Styles.Small with { Size = 24 }, Anchor.Left).Fill(new Margins(20, 0, 20, 3));
        txt_Notice.MinSize = 16;
        btnAllRecive = Content.AddPrimary("inbox_btn_all_get").At(Anchor.BottomRight, -40, 14).OnTap(ReceiveAll);
        btnAllReject = Content.AddSecondary("inbox_btn_all_reject").At(Anchor.BottomRight, -290, 14).OnTap(RejectAll, ESOUND_EFFECT.button_Press).Hidden();
    }

    /// <summary>
    /// From here on Find returns this screen, which Renew and the sorting in InboxHelper rely on.
    /// </summary>
    protected override void OnWake() => World.Register(this);

    /// <summary>
    /// The callbacks are in place before the first page is picked, so that a refill it causes
    /// reaches the list.
    /// </summary>
    protected override void OnStart()
    {
        var mail = Player.mail;
        mail.mailRefill = ScrollRefill;
        mail.mailReceive = ItemReceive;
        // One sender is named directly, so the time limit, which serves requests for all, is 0.
        mail.mailDecline = number => FriendDecline([number], 0);
        SetInboxListView(MailKind.All);
        Ready();
    }

    /// <summary>
    /// The player's mail outlives this screen. Callbacks left there would reach into a destroyed
    /// screen.
    /// </summary>
    protected override void OnDestroy()
    {
        World.Unregister(this);
        var mail = Player.mail;
        mail.mailRefill = null;
        mail.mailReceive = null;
        mail.mailDecline = null;
    }

    private void ScrollRefill()
    {
        inboxScroll.Count = Player.GetMailInfoSortCount;
        emptyNotice.Shown(inboxScroll.Count == 0);
        // On the page of all mail the button takes only gifts, so five hearts and no gift leave it
        // disabled. Elsewhere any row enables it.
        btnAllRecive.IsInteractable = viewState == MailKind.All ? Player.GetMailInfoSortCategoryCount(MailKind.Gift) > 0 : inboxScroll.Count > 0;
        btnAllReject.IsInteractable = inboxScroll.Count > 0;
        tabSelects.SetNews(1, Player.isGiftNotification);
        tabSelects.SetNews(2, Player.isHeartNotification);
        tabSelects.SetNews(3, Player.isFriendNotification);
    }

    private void ItemReceive(string category, SMailID mail, long sent)
    {
        if (category == MailKind.Request) FollowFriend([mail.num], 0);
        else ObtainItem(category, [mail], 0);
    }

    /// <summary>Takes everything on the open page, but on the page of all mail only the gifts. Mail that came after the list was fetched stays.</summary>
    private void ReceiveAll()
    {
        if (Player.GetMailInfoSortCount == 0) return;
        // Number 0 stands for all mail, and this time limits it to what was listed. A single mail
        // is sent the other way round, with its number and a time of 0.
        var last = Player.GetMailInfoSortLastSendTs;
        if (viewState == MailKind.Request) FollowFriend([0], last);
        else ObtainItem(viewState == MailKind.All ? MailKind.Gift : viewState, [new SMailID("", 0)], last);
    }

    /// <summary>
    /// The button is shown only on the page of requests, so the 0 covers no other mail.
    /// </summary>
    private void RejectAll()
    {
        if (Player.GetMailInfoSortCount > 0) FriendDecline([0], Player.GetMailInfoSortLastSendTs);
    }

    private void ObtainItem(string category, List<SMailID> mails, long last) => ANetManager.ObtainItem(category, mails, last, (_, answer) =>
    {
        if (answer == null)
        {
            Renew();
            return;
        }
        // All gift boxes of an answer count towards the quest in one step: three boxes add 3.
        var presents = answer.obtainMails.Count(static mail => Player.mail.IsPresentType(mail, EPresentType.FRIEND_GIFT_BOX));
        if (presents > 0) Player.quest.AddQuestMissionCount(EMissionType.FriendPresent, presents, true);
        // RemoveMail takes one category at a time, so the answer is split: gifts 4 and 7 and heart
        // 9 become one call with 4 and 7, and one with 9.
        foreach (var kind in (ReadOnlySpan<string>)[MailKind.Gift, MailKind.Heart])
            Player.mail.RemoveMail(kind, [.. answer.obtainMails.Where(mail => mail.category == kind).Select(static mail => mail.num)]);
        Possessions.Receive(answer.obtains);
    });

    /// <summary>
    /// The senders are either one number or a single 0 for all. The server answers with those it
    /// accepted, which may be fewer.
    /// </summary>
    private void FollowFriend(List<long> senders, long last)
    {
        // The list is made before the request, as another player may ask before the answer comes.
        var listed = Player.mail.mailInfoSort.Where(static mail => mail.category == MailKind.Request).Select(static mail => mail.num).ToList();
        NetHelper.FollowFriend(senders, last, followed =>
        {
            if (followed.Count == 0)
            {
                Renew();
                CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetUILanguage("friend_not_accepted"));
                return;
            }
            // Three accepted friends read as the name of the first and 2 others.
            var name = Player.ConvertSnToFriendName(followed[0]);
            CommonUIInstance.instance.popup.SetPopup(followed.Count == 1
                ? LanguageDataTable.GetUILanguage("msg_friend_fin_01").With(name)
                : LanguageDataTable.GetUILanguage("msg_friend_fin_02").With(name, followed.Count - 1));
            // With 5, 6 and 7 listed and 5 and 7 accepted, 6 is left over and declined if there is
            // room. With only 5 accepted, nobody is declined, as the player may have answered just
            // that one. New friends are added before the check for room, so that they count.
            var done = listed.FindAll(followed.Contains);
            foreach (var friend in done) Player.friend.AddFriendSN(friend);
            // Senders who were not accepted although there is room can't become friends. Their requests are removed.
            var others = followed.Count > 1 && !Player.friend.IsFriendFull() ? listed.FindAll(sender => !followed.Contains(sender)) : [];
            if (others.Count > 0) FriendDecline(others, last);
            Player.mail.RemoveMail(MailKind.Request, [.. done, .. others]);
        });
    }

    /// <summary>
    /// Only senders that the server confirms are removed. No answer or an empty list means that the
    /// mail here is out of date, so it is renewed.
    /// </summary>
    private static void FriendDecline(List<long> senders, long last) => ANetManager.FriendDecline(senders, last, static (_, answer) =>
    {
        if (answer is { rejectSn.Count: > 0 }) Player.mail.RemoveMail(MailKind.Request, answer.rejectSn);
        else Renew();
    });
}
