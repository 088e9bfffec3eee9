using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using R3;

namespace GameLib.Live;

/// <summary>
/// Connects the player to a room, a duel or a battle: signs in, asks for entry, and reports the progress in
/// <see cref="state"/>. Screens only watch the state.
/// </summary>
public sealed class LiveSession : Component
{
    /// <summary>The room server's error for "The game can't start right now." Unlike the others, it doesn't end the connection.</summary>
    private const sbyte HarmlessError = 4;

    /// <summary>
    /// Seconds between two pings. Client and server give each other up some time after the last packet. As pings are frequent, either one
    /// may stall for nearly that long.
    /// </summary>
    private const float SignOfLifeSeconds = 1;

    private readonly ReactiveProperty<LiveState> currentState = new(LiveState.None);
    private readonly Subject<(EChatChannelType Channel, RecvChat Line)> lines = new();

    /// <summary>Runs once, when the player is in.</summary>
    private Action? entered;

    /// <summary>
    /// The place that the entry belongs to: when the player leaves it, the entry is given up. Null while the player goes from one place to
    /// the next.
    /// </summary>
    private Stay? place;

    public required SockClient client { get; init; }

    /// <summary>
    /// Lasts until the player gives up or leaves a room or match, then a new one begins at once. What leads to a match, such as a place in
    /// a queue or an invitation to a friend, belongs to it and ends with it.
    /// </summary>
    public Stay entry { get; private set; } = new();

    public LiveKind? kind { get; private set; }

    /// <summary>The room that the player is in.</summary>
    public SNetConnectInfo connInfo { get; private set; }

    /// <summary>The payment of the next entry, a <see cref="MatchFee"/>.</summary>
    public int fee { get; set; }

    /// <summary>Whether the player has asked the server for a match. Only then does its invitation need no answer.</summary>
    public bool isAwaited { get; set; }

    /// <summary>The open screen where the player waits for friends, if any.</summary>
    public IWaitingRoom? waitingRoom { get; set; }

    public Peers peers { get; } = new();

    public ReadOnlyReactiveProperty<LiveState> state => currentState;

    /// <summary>The chat lines of the session, with their channel.</summary>
    public Observable<(EChatChannelType Channel, RecvChat Line)> Lines => lines;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private bool IsUnderway => currentState.Value is LiveState.Connecting or LiveState.Gathering or LiveState.Playing;

    /// <summary>Whether the player can't enter anything else.</summary>
    public bool IsProcessing() => client.state.CurrentValue is SockClient.State.Connected or SockClient.State.AttemptingToConnect;

    /// <summary>Accepts an invitation: leaves the room where the player waits, and goes to the other.</summary>
    public void Follow(SNetConnectInfo _invitation, Action? _success_callback)
    {
        // If the player has asked the server for a match, the invitation is the answer to that, so the entry goes on.
        if (!isAwaited) Disconnect();
        waitingRoom?.LeaveForFriend();
        Connect(_invitation, _success_callback);
    }

    public void Connect(SNetConnectInfo _conn_info, Action? _success_callback)
    {
        if (LiveKind.Of(_conn_info.matchType) is { } invited) Connect(invited, _conn_info, _success_callback);
    }

    public void Connect(LiveKind _kind, SNetConnectInfo _conn_info, Action? _success_callback)
    {
        if (IsProcessing()) return;
        (kind, connInfo, entered) = (_kind, _conn_info, _success_callback);
        if (kind.IsFree) fee = 0;
        currentState.Value = LiveState.Connecting;
        Ui.roomInvitation.DoWaiting();
        client.ConnectToServer(_conn_info.servAddr_, Connected);
    }

    /// <summary>Makes a room of the player's own.</summary>
    public void CreateNewRoom(ENetRoomType _room_type, Action? _success_callback)
    {
        var wish = entry;
        ANetManager.GetGameRoomServer(address =>
        {
            if (!wish.IsOver) Connect(new SNetConnectInfo(address, _room_type, 0, 0), _success_callback);
        });
    }

    /// <summary>
    /// Has the entry end when the player leaves the given place. Null keeps it while the player is on the way to the next place; call this
    /// again with that place.
    /// </summary>
    public void BelongTo(Stay? next)
    {
        place = next;
        next?.WhenLeft(() =>
        {
            if (place == next) Disconnect();
        });
    }

    /// <summary>Gives the entry up at once, without a message about a lost connection. Answers that come later can't bring the player in any more.</summary>
    public void Disconnect()
    {
        var former = entry;
        entry = new Stay();
        former.End();
        if (IsUnderway)
        {
            // Without this packet the others would read that the player has lost the connection.
            if (kind == LiveKind.Party) Send(TcpMsgID.SND_NETROOM_LEAVE);
            Become(LiveState.Over);
        }
        if (client.isConnected) connInfo = new SNetConnectInfo(connInfo.servAddr_, default, 0, 0);
        client.StopClient();
    }

    /// <summary>Sends a packet; nothing happens without a connection.</summary>
    public void Send<T>(T packet) where T : ChatActPacket => client.SendMsg(packet);

    /// <summary>Sends a packet without content.</summary>
    public void Send(sbyte message) => Send(new SndMsgBase(message));

    /// <summary>Listens to the packets of a kind.</summary>
    public IDisposable On<T>(Action<T> action) where T : IChatActPacket => client.On(action);

    protected override void OnWake()
    {
        client.On<IChatActPacket>(Take).AddTo(this);
        client.state.Subscribe(connection =>
        {
            if (connection is SockClient.State.Disconnected && IsUnderway) Become(LiveState.Lost);
        }).AddTo(this);
        Start(ShowLife());
    }

    private static void Tell(string key) => Ui.popup.SetPopup(LanguageDataTable.GetSystemLanguage(key));

    private IEnumerator<Wait> ShowLife()
    {
        while (true)
        {
            yield return Wait.RealSeconds(SignOfLifeSeconds);
            if (currentState.Value is not (LiveState.Gathering or LiveState.Playing or LiveState.Over)) continue;
            Send(TcpMsgID.REQ_PING);
            // The chat has to stay connected, too, since friends answer over it.
            CommonModulesInstance.instance.netChatClient.SendMsg(new SndMsgBase(TcpMsgID.REQ_PING));
        }
    }

    private void Take(IChatActPacket packet)
    {
        // Battles use the same client without this session.
        if (!IsUnderway && currentState.Value != LiveState.Over) return;
        switch (packet)
        {
            case AckSession { ResCd: SessionResult.Accepted }:
                if (currentState.Value == LiveState.Connecting) kind!.Enter(this);
                break;
            case AckSession refusal:
                Refused(refusal.ResCd);
                break;
            case RecvChat line:
                lines.OnNext((kind!.Channel, line));
                break;
            // Once the player is in, errors are for the room's screen.
            case RcvNetRoomError error when currentState.Value == LiveState.Connecting:
                // Done at once, not when the player has read the message: if the message were taken away unread, the player could enter nothing else.
                if (error.ResCd == HarmlessError) Ui.roomInvitation.ReleaseWaiting();
                else Disconnect();
                Ui.popup.SetPopup(RoomError.TextOf(error.ResCd));
                break;
            case RcvNetRoomEntry entry:
                connInfo = new SNetConnectInfo(connInfo.servAddr_, (ENetRoomType)entry.RoomType, entry.RoomNo, entry.Slot);
                break;
        }
        if (kind!.After(packet) is not { } next) return;
        var isRefused = currentState.Value == LiveState.Connecting && next == LiveState.Over;
        Become(next);
        // After a refusal, or when the player has left a party or was put out of it, the connection is no longer needed.
        var isDone = isRefused || next == LiveState.Over && kind == LiveKind.Party;
        if (!isDone || !client.isConnected) return;
        // While connected the player could enter nothing else.
        client.StopClient();
        if (isRefused) MenuGate.Notice("SYS_NOTICE_NONEXISTENT_GAME");
    }

    private void Become(LiveState next)
    {
        var wasConnecting = currentState.Value == LiveState.Connecting;
        var callback = next is LiveState.Gathering or LiveState.Playing ? entered : null;
        if (wasConnecting) Ui.roomInvitation.ReleaseWaiting();
        if (wasConnecting) entered = null;
        currentState.Value = next;
        if (wasConnecting) callback?.Invoke();
    }

    private void Refused(sbyte code)
    {
        Disconnect();
        switch (code)
        {
            case SessionResult.TooEarlyForAdvert:
                Tell("SYS_POPUP_ADS_TIMER_ERROR");
                AdsManager.RenewAdvState();
                break;
            case SessionResult.Expired:
                ANetManager.Instance.NetCommunicatingError(ApiError.SessionExpired, null);
                break;
            default:
                Tell("SYS_POPUP_SESSION_ERROR");
                break;
        }
    }

    private void Connected(SockClient.State connection)
    {
        if (connection == SockClient.State.Connected) return;
        Become(LiveState.Lost);
        Tell("SYS_POPUP_SOCKET_CONNECT_FAIL");
    }
}
