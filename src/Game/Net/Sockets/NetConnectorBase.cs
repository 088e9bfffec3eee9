using R3;

namespace GameLib;

/// <summary>
/// Brings the player into a room or a duel: connects, waits for the session, asks for entry. Until the server has
/// answered, an overlay keeps the player from going elsewhere.
/// </summary>
public abstract class NetConnectorBase : Component
{
    /// <summary>Runs once, when the player is in.</summary>
    protected Action? roomJoinSuccessCallback_;

    protected SNetConnectInfo connInfo_;

    /// <summary>Whether this connector asked for the present connection, and the server hasn't let the player in yet.</summary>
    protected bool isEntering;

    public required SockClient baseClient { get; init; }

    public SNetConnectInfo connInfo => connInfo_;

    public virtual void Connect(SNetConnectInfo _conn_info, Action? _success_callback)
    {
        if (IsProcessing()) return;
        (roomJoinSuccessCallback_, connInfo_, isEntering) = (_success_callback, _conn_info, true);
        Block();
        baseClient.ConnectToServer(_conn_info.servAddr_, OnSocketConnectCallback);
    }

    public bool IsProcessing() => baseClient.state.CurrentValue is SockClient.State.Connected or SockClient.State.AttemptingToConnect;

    public void Disconnect()
    {
        if (baseClient.isConnected)
        {
            baseClient.StopClient();
            connInfo_ = new SNetConnectInfo(connInfo_.servAddr_, default, 0, 0);
        }
        GiveUp();
    }

    public void SessionError(sbyte _error_code)
    {
        Disconnect();
        switch (_error_code)
        {
            case SessionResult.TooEarlyForAdvert:
                Tell("SYS_POPUP_ADS_TIMER_ERROR");
                ANetManager.RefreshAdvState();
                break;
            case SessionResult.Expired:
                ANetManager.Instance.NetCommunicatingError(ApiError.SessionExpired, null);
                break;
            default:
                Tell("SYS_POPUP_SESSION_ERROR");
                break;
        }
    }

    protected override void OnWake()
    {
        Listen();
        baseClient.On<AckSession>(answer => OnRecvSessionInfo(answer.ResCd)).AddTo(this);
        baseClient.state.Subscribe(state =>
        {
            if (state == SockClient.State.Disconnected) GiveUp();
        }).AddTo(this);
    }

    protected static void Block() => CommonUIInstance.instance.roomInvitation.DoWaiting();

    protected static void Unblock() => CommonUIInstance.instance.roomInvitation.ReleaseWaiting();

    /// <summary>Listens to what the server says about the entry.</summary>
    protected abstract void Listen();

    /// <summary>Asks for entry.</summary>
    protected abstract void Enter();

    /// <summary>The player is in.</summary>
    protected void Entered()
    {
        Unblock();
        isEntering = false;
        var callback = roomJoinSuccessCallback_;
        roomJoinSuccessCallback_ = null;
        callback?.Invoke();
    }

    private static void Tell(string key) => CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage(key));

    private void OnRecvSessionInfo(sbyte _res_code)
    {
        if (_res_code != SessionResult.Accepted) SessionError(_res_code);
        // Others use the same client for games that they enter by themselves.
        else if (isEntering) Enter();
    }

    private void OnSocketConnectCallback(SockClient.State state)
    {
        if (state == SockClient.State.Connected) return;
        GiveUp();
        Tell("SYS_POPUP_SOCKET_CONNECT_FAIL");
    }

    private void GiveUp()
    {
        if (isEntering) Unblock();
        (roomJoinSuccessCallback_, isEntering) = (null, false);
    }
}
