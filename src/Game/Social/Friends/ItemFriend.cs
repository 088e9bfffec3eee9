/*
 * Shows one player as a card in MainUIFriend's list. The list calls Set with a serial number,
 * which hides the card and asks OtherInfo for the record; Refresh then fills the widgets that
 * Build made. Refresh also keeps the record in friendInfo, where the tap handlers read it, so they
 * act on the player last shown. Friends and strangers get different buttons, in two panels that
 * lie in the same place.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Social;

/// <summary>A player in the list: who it is, when they were last online, and the buttons for them.</summary>
public sealed class ItemFriend(MainUIFriend screen) : UiPart
{
    public const float Width = 204;

    private const int CanBeAsked = 0;

    /// <summary>
    /// The player asked for last. It runs ahead of friendInfo until that player's record arrives.
    /// </summary>
    private long sn;
    private SOtherInfo friendInfo = new();
    private UiBox mainPanel = null!, gamePannel = null!, requestPannel = null!, online = null!;
    private Image select = null!;
    private LevelBadge_UI level = null!;
    private AGradeMark_UI grade = null!;
    private UIFlowText txtNickname = null!;
    private UIStateEmoticon emoticon = null!;
    private SimpleProfileGenerator profile = null!;
    private Label txtLoginTime = null!;
    private Button btnSend = null!, btnFollowFriend = null!;

    public void Set(long player)
    {
        sn = player;
        // Hidden until Refresh, so that the previous player's details don't stand there while the
        // record is loading.
        mainPanel.Hidden();
        // The lambda reads the field when it is called, so after another Set it gives the new
        // player and not the one this request began with.
        OtherInfo.instance.GetOtherInfo(this, () => sn, Refresh);
    }

    public void Refresh(SOtherInfo _info)
    {
        var (avatar, isFriend) = (_info.avatar, PlayerInfo.Instance.friend.IsFriend(_info.sn));
        friendInfo = _info;
        mainPanel.Shown(true);
        // Marks the card of the player on the stage. Here select is the image, while screen.select
        // is the chosen player.
        select.Shown(screen.select.sn == _info.sn);
        profile.SetProfile(avatar);
        level.Set(LevelDataTable.GetUserLevelFromExp(avatar.exp));
        grade.Set(avatar.grade);
        txtNickname.Set(avatar.nick, false);
        emoticon.Set(avatar.e);
        // A lastTs of 0 means online now. The sign for it and the time below share one place, so
        // just one of them is shown.
        online.Shown(_info.lastTs == 0);
        txtLoginTime.Shown(_info.lastTs != 0).Text = LastSeen(_info.lastTs);
        gamePannel.Shown(isFriend);
        requestPannel.Shown(!isFriend);
        btnSend.Shown(_info.bSend == 1);
        // Also turns the button back on after Follow has disabled it, if the record still allows
        // asking.
        btnFollowFriend.IsInteractable = _info.fType == CanBeAsked;
    }

    /// <summary>How long ago somebody was online, in the largest unit that fits.</summary>
    public static string LastSeen(long lastTs)
    {
        // A time ahead of the clock counts as no time at all, which gives 0 minutes.
        var span = TimeSpan.FromSeconds(Math.Max(0, ANetManager.Instance.unixTimeStamp - lastTs));
        // The first arm that fits wins, and divisions round down: 800 days are 2 years, 45 days
        // are 1 month, and 365 days are still 12 months, since years begin at 366. Without a whole
        // day, 90 minutes give 1 hour and 50 seconds give 0 minutes.
        var (key, count) = span.Days switch
        {
            > 365 => ("SYS_TEXT_BEFOR_YEARS_JOIN", span.Days / 365),
            >= 30 => ("SYS_TEXT_BEFOR_MONTHS_JOIN", span.Days / 30),
            >= 1 => ("SYS_TEXT_BEFOR_DAYS_JOIN", span.Days),
            _ => span.Hours >= 1 ? ("SYS_TEXT_BEFOR_HOURS_JOIN", span.Hours) : ("SYS_TEXT_BEFOR_MINUTES_JOIN", span.Minutes),
        };
        return LanguageDataTable.GetSystemLanguage(key).With(count);
    }

    protected override void Build()
    {
        // Reads friendInfo at the tap, not now. The setter of screen.select ignores the player
        // already chosen; otherwise it changes the stage and refreshes the list.
        mainPanel = this.AddButton().Fill().OnTap(() => screen.select = friendInfo).Box;
        mainPanel.Object.Get<Button>()!.IsSpringy = false;
        mainPanel.AddImage("panel_card").Untouchable().Fill();
        select = mainPanel.AddImage("panel_card_selected").Untouchable().Fill();
        profile = mainPanel.AddWell().Untouchable().At(Anchor.Top, 0, -16).Size(128, 128).AddPart(new SimpleProfileGenerator()).Fill(5);
        level = mainPanel.AddPart(new LevelBadge_UI()).At(Anchor.TopLeft, -4, 4).Scale(0.55f);
        grade = mainPanel.AddPart(new AGradeMark_UI()).At(Anchor.TopRight, 8, 4).Scale(0.5f);
        txtNickname = mainPanel.AddPart(new UIFlowText(Styles.Heading with { Size = 22 })).At(Anchor.Top, 0, -148).Size(Width - 24, 32);
        emoticon = mainPanel.AddPart(new UIStateEmoticon { IsCentred = true }).At(Anchor.Top, 0, -182).Scale(0.8f);
        var (here, row) = (Colour.Parse("#7CFF9A"), mainPanel.AddRow(8, Anchor.Center).At(Anchor.Top, 0, -226).Size(Width - 20, 30));
        row.AddImage("shape_round").Untouchable().Size(16, 16).Tint(here);
        row.AddLabel("", Styles.Small with { Size = 19, Colour = here }).Height(30).Say("friend_online").Fit(width: true, height: false);
        online = row.Box;
        txtLoginTime = mainPanel.AddLabel("", Styles.Small with { Size = 18 }).At(Anchor.Top, 0, -226).Size(Width - 20, 30);
        txtLoginTime.MinSize = 12;

        gamePannel = AddPanel();
        AddSign(gamePannel, "chat", "Whisper", -34, Whisper);
        AddSign(gamePannel, "info", "Info", 34, ShowInfo);
        btnSend = gamePannel.AddPrimary("friend_present").Named("Present").Along(Edge.Bottom, 64).OnTap(SendPresent, rest: 60);
        requestPannel = AddPanel();
        AddSign(requestPannel, "info", "Info", 0, ShowInfo);
        // Has no rest time as the present button does, because Follow disables it.
        btnFollowFriend = requestPannel.AddPrimary("friend_ask").Named("Ask").Along(Edge.Bottom, 64).OnTap(Follow);

        UiBox AddPanel() => mainPanel.AddBox("Ways").Along(Edge.Bottom, 132, new Margins(12, 0, 12, 12));
        static void AddSign(UiBox panel, string sign, string name, float x, Action action) => panel.AddIconButton(sign).Named(name).At(Anchor.Top, x, 0).Size(58, 58).OnTap(action);
    }

    private static void Tell(string key, string nick) => CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage(key).With(nick));

    private void ShowInfo() => CommonUIInstance.instance.userDetailInfo.Set(friendInfo.sn);

    private void Whisper()
    {
        var chat = CommonUIInstance.instance.chatPresenter;
        chat.mainChatWindow.MoveToPrivateTab(new STargetTalkerInfo(friendInfo.sn, friendInfo.avatar.nick, friendInfo.avatar.grade));
        chat.OpenMainChatWindow();
    }

    private void SendPresent()
    {
        // Taken before the request, since the card may show somebody else when the answer comes.
        var nick = friendInfo.avatar.nick;
        // Hidden at once against a second tap. It returns when Refresh finds bSend still at 1.
        btnSend.Hidden();
        NetHelper.SendFriendPresent([friendInfo.sn], () => Tell("SYS_POPUP_PRESENT_SEND_PLAYER", nick));
    }

    private void Follow()
    {
        btnFollowFriend.IsInteractable = false;
        NetHelper.AskToBeFriends([friendInfo.sn], "SYS_POPUP_FRINEND_REQUEST");
    }
}
