using GameLib.Foundation;
using GameLib.Live;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Social;

/// <summary>
/// Turns the chat server's packets into lines, keeps the last of them, and holds the windows that show them. It is inactive until a screen
/// first shows the chat.
/// </summary>
public sealed class ChatPresenter : UiPart, IQuietened
{
    private const float NoticeSeconds = 6;

    /// <summary>Runs when something has reached the inbox.</summary>
    public static Action gifted { get; set; } = static () => { };

    private UIMainChat? window;
    private ChatLink link = null!;

    /// <summary>The line that the player saw before the newest ones came. A press right after those is meant for it.</summary>
    private SChatMsgInfo former;

    private double newestSince;

    /// <summary>Whether mail has come that the player will hear of after the play.</summary>
    private bool isGiftWaiting;

    /// <summary>The channel that public lines belong to.</summary>
    public EChatChannelType chatType { get; private set; }

    public UIPreviewChat mainChatPreview { get; private set; } = null!;

    public DisplayBoardManager displayBoardManager { get; private set; } = null!;

    /// <summary>Shows what players have put on the board.</summary>
    public UIDisplayBoard displayBoardPopup { get; private set; } = null!;

    /// <summary>The window of the whole chat, built when it is first needed. It is hidden then: whispers that were in view would count as read.</summary>
    public UIMainChat mainChatWindow => window ??= this.AddBox("UIMainChat").Fill().Hidden().Object.Add(new UIMainChat());

    /// <summary>The last lines of every kind.</summary>
    public ChatMsgContainer msgContainer { get; } = new(CHATCONST.PREVIEW_MSG_MAX_CNT);

    /// <summary>The last lines of the open channel.</summary>
    public ChatMsgContainer channelLines { get; } = new(CHATCONST.PUBLIC_MSG_MAX_CNT);

    public WhisperRooms rooms { get; } = new();

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    /// <summary>The line that a press on the chat's preview is meant for: the newest one, unless it has only just come.</summary>
    private SChatMsgInfo Pressed => World.Clock.RealTime - newestSince < UiInput.Surprise ? former : msgContainer.Lines.LastOrDefault();

    /// <summary>The connection for public lines. Matches have their own.</summary>
    public SockClient publicClient => chatType switch
    {
        EChatChannelType.General => Root.netChatClient,
        EChatChannelType.GameRoom => Root.netRoomClient,
        _ => Root.netPvpClient,
    };

    public void QuietDown()
    {
        mainChatPreview.Close();
        displayBoardPopup.ShowPopup(false);
    }

    public EChatChannelType GetChannelType() => chatType;

    public Observable<SChatMsgInfo> ObserveChatRecv() => Object.On<SChatMsgInfo>();

    /// <summary>Takes a line in and shows it wherever lines are shown.</summary>
    public void PushMsgInQueue(SChatMsgInfo _msg_info)
    {
        var line = _msg_info with { nickname = _msg_info.nickname.AsOneLine(), msg = _msg_info.msg.AsOneLine() };
        (former, newestSince) = (Pressed, World.Clock.RealTime);
        msgContainer.PushMsgInQueue(line);
        // System messages for all pages go to the page that is open.
        if (line.IsPrivateMsg() || line.IsCommonMsg() && rooms.IsLookedAt) rooms.OnWhispRecieved(line);
        else channelLines.PushMsgInQueue(line);
        Object.Send(line);
    }

    public void SendPublicMsg(string _msg)
    {
        if (!string.IsNullOrWhiteSpace(_msg)) publicClient.SendChat(new SendChat(_msg, 0));
    }

    public void SendPublicMsg(ushort _emoticon) => publicClient.SendChat(new SendChat(null, _emoticon));

    /// <summary>Adds a system message.</summary>
    public void Say(string _key, params ReadOnlySpan<object?> _values) => Say(SChatMsgInfo.SysCommonMsg, _key, _values);

    /// <summary>Makes the chat active, with the channel of a screen.</summary>
    public void Open(EChatChannelType _type)
    {
        Object.IsShown = true;
        if (_type != chatType) window?.ChangeListeners(chatType, _type);
        chatType = _type;
        window?.RefreshTitle();
        ChatLink.FindServer();
    }

    /// <summary>Opens the chat window at the page that was open last. For another page or room, choose that before: what is in view counts as read.</summary>
    public void OpenMainChatWindow()
    {
        Object.IsShown = true;
        mainChatWindow.Shown(true);
    }

    /// <summary>
    /// Opens the chat window after a press on the preview of the last lines. A whisper there leads to its writer's room, and in a match any
    /// other line to the opponent: on the page used last, somebody else might read the answer.
    /// </summary>
    public void OpenFromStrip()
    {
        var line = Pressed;
        if (line.msgType == SChatMsgInfo.MsgType.Private_Other) mainChatWindow.MoveToPrivateTab(new STargetTalkerInfo(line.uid, line.nickname, line.grade));
        else if (chatType != EChatChannelType.General && !line.IsPrivateMsg()) mainChatWindow.MoveToPublicTab();
        OpenMainChatWindow();
    }

    public void CloseMainChatWindow() => window?.Hidden();

    /// <summary>Disconnects, and clears everything for the next player.</summary>
    public void Reset()
    {
        link.Reset();
        mainChatPreview.Close();
        mainChatPreview.Reset();
        msgContainer.Clear();
        channelLines.Clear();
        rooms.Reset();
        window?.Object.Destroy();
        window = null;
    }

    /// <summary>Fetches a gift, but not during a play: each request blocks touches for a moment, which could cost a move.</summary>
    private IEnumerator<Wait> TakeGift()
    {
        isGiftWaiting = true;
        yield return Wait.Until(static () => Root.sceneType != ESCENE_TYPE.INGAME);
        isGiftWaiting = false;
        ANetManager.ReqTakingGmGift(static _ => gifted());
    }

    protected override void Build()
    {
        link = Object.Add(new ChatLink(this, Root.netChatClient));
        displayBoardManager = Object.Add<DisplayBoardManager>();
        displayBoardPopup = this.AddPart(new UIDisplayBoard(displayBoardManager)).At(Anchor.Bottom, 0, 80).Hidden();
        mainChatPreview = this.AddPart(new UIPreviewChat(rooms)).Hidden();
    }

    protected override void OnWake()
    {
        var client = Root.netChatClient;
        Root.chatBlocker.OnChatBlocked += TellOfBlock;
        client.On<PacketBase>(packet =>
        {
            if (packet.MsgId == TcpMsgID.ACK_WELCOME) Say("CHAT_SYS_NTC_CONNECTED");
            if (packet.MsgId == TcpMsgID.RECV_GM_GIFT_REGISTERED && !isGiftWaiting) Root.Start(TakeGift());
        }).AddTo(this);
        client.On<AckSession>(answer =>
        {
            if (answer.ResCd != 0) Say("CHAT_ERROR_SESSION", answer.ResCd);
        }).AddTo(this);
        client.curChannel.Subscribe(channel =>
        {
            if (channel != 0 && client.isConnected) Say(SChatMsgInfo.SysChannelMsg, "CHAT_SYS_NTC_CHANNEL_ENTERED", channel);
        }).AddTo(this);
        client.On<AckEnterCh>(answer =>
        {
            if (answer.ResCd < 0) Say(SChatMsgInfo.SysChannelMsg, answer.ResCd == -1 ? "CHAT_ERROR_CHANNEL_FULL" : "CHAT_ERROR_CHANNEL");
        }).AddTo(this);
        client.On<RecvChat>(line =>
        {
            if (chatType == EChatChannelType.General) HearPublic(line);
        }).AddTo(this);
        foreach (var session in (ReadOnlySpan<LiveSession>)[Root.netRoomConnector, Root.netDuelConnector])
        {
            session.Lines.Subscribe(heard =>
            {
                if (chatType == heard.Channel) HearPublic(heard.Line);
            }).AddTo(this);
        }
        client.On<RecvWhisp>(line => Hear(SChatMsgInfo.MsgType.Private_Other, line.Sn, line.Nick, line.Grade, line.ChatMsg, line.Emoticon)).AddTo(this);
        client.On<AckWhisp>(line =>
        {
            // For a player who is offline, the answer has no name, so it is taken from the whisper room.
            var nick = line.ResCd == 0 ? line.Nick : rooms.All.FirstOrDefault(room => room.Talker.sn == line.Sn)?.Talker.nick;
            if (line.ResCd is 0 or -2) Hear(SChatMsgInfo.MsgType.Private_Me, line.Sn, nick, line.Grade, line.ChatMsg, line.Emoticon);
            if (line.ResCd == -2) Say(SChatMsgInfo.SysPrivateMsg, "CHAT_ERROR_TALKER_OFFLINE");
        }).AddTo(this);
        client.On<RecvUrgentNotice>(Announce).AddTo(this);
    }

    protected override void OnDestroy() => Root.chatBlocker.OnChatBlocked -= TellOfBlock;

    private static string Text(string key) => LanguageDataTable.GetSystemLanguage(key);

    private void TellOfBlock(float seconds) => Say("CHAT_SYS_NTC_CHAT_BLOCKED", seconds);

    private void Say(Func<string, string, SChatMsgInfo> make, string key, params ReadOnlySpan<object?> values) =>
        PushMsgInQueue(make(Text("CHAT_SYS_TITLE_GENERAL"), Text(key).With(values)));

    private void HearPublic(RecvChat line) => Hear(SChatMsgInfo.MsgType.Channel_User, line.Sn, line.Nick, line.Grade, line.ChatMsg, line.Emoticon);

    private void Hear(SChatMsgInfo.MsgType type, long writer, string? nick, int grade, string? text, ushort emoticon) =>
        PushMsgInQueue(new SChatMsgInfo(type, writer, nick ?? "", grade, text ?? "", emoticon));

    private void Announce(RecvUrgentNotice notice)
    {
        var text = notice.Content ?? "";
        PushMsgInQueue(SChatMsgInfo.SysCommonMsg(Text("CHAT_SYS_TITLE_URGENT"), text));
        if (notice.Level == 0) CommonUIInstance.instance.generalNoticePopup.PostOneLine(text, NoticeSeconds);
        if (notice.Level == 1) CommonUIInstance.instance.urgentNoticePopup.Post(text, NoticeSeconds, false);
    }
}
