using System.Diagnostics;
using GameLib.Foundation;
using GameLib.Wire;
using R3;

namespace GameLib.Net;

/// <summary>
/// The client of one of the real-time servers. It answers the server's greeting with the session, and disconnects when
/// two pings in a row get no answer.
/// </summary>
public abstract class SockClient : Component, IUpdated
{
    public enum State
    {
        None,
        Disconnected,
        Connected,
        AttemptingToConnect,
        FailedToConnect,
    }

    /// <summary>How many seconds a server may be silent before it gets a ping.</summary>
    private const float RECV_WAITING_MAX_ELAPSED_TIME = 7;

    /// <summary>How many seconds a server may take to answer a ping.</summary>
    private const float PONG_WAIT_MAX_TIME = 4;

    /// <summary>The time that packets may take in a frame. What is left waits for the next one.</summary>
    private static readonly TimeSpan packetTime = TimeSpan.FromMilliseconds(10);

    private readonly ReactiveProperty<State> currentState = new(State.None);
    private readonly Subject<IChatActPacket> received = new();
    private ISockLine? connection;
    private Action<State>? connectCallback_;
    private Routine? connCheckCrt_;
    private double lastRecieved_;

    public event Action? onStopped;

    public static long myUID => ANetManager.Instance.playerSession.playerSN;

    /// <summary>The player's name in the chat, and the grade shown beside it. <c>Wiring</c> sets it.</summary>
    public static Func<(string Nick, int Grade)> me { get; set; } = static () => ("", 0);

    public static string myNickName => me().Nick;

    public static int myGrade => me().Grade;

    public static string myToken => ANetManager.Instance.playerSession.token;

    public string serverIP { get; set; } = "";

    public int serverPort { get; set; }

    public ReadOnlyReactiveProperty<State> state => currentState;

    /// <summary>Publishes every packet that comes in.</summary>
    public Observable<IChatActPacket> msgList => received;

    public bool isConnected => currentState.Value == State.Connected;

    /// <summary>The packets that this server sends.</summary>
    protected abstract PacketIndex Packets { get; }

    public static bool IsMe(long _uid) => _uid == myUID;

    public static bool IsMe(string _nick) => _nick == myNickName;

    /// <summary>Listens to the packets of a kind.</summary>
    public IDisposable On<T>(Action<T> action) where T : IChatActPacket => received.Subscribe(packet =>
    {
        if (packet is T known) action(known);
    });

    /// <summary>Connects to an address as the servers give it. The callback gets the new state.</summary>
    public void ConnectToServer(string _serv_addr, Action<State>? _callback)
    {
        if (!ServerAddress.TryParse(_serv_addr, out var address))
        {
            currentState.Value = State.FailedToConnect;
            _callback?.Invoke(State.FailedToConnect);
            return;
        }
        serverIP = address.Host;
        serverPort = address.Port;
        connectCallback_ = _callback;
        Connect(serverIP, serverPort);
    }

    /// <summary>Connects to the last address, unless there is a connection or one is being made.</summary>
    public void ConnectToServer()
    {
        if (currentState.Value is not (State.Connected or State.AttemptingToConnect)) Connect(serverIP, serverPort);
    }

    public void Connect(string _host_name, int _host_port)
    {
        // The check for silence still runs for the last connection, and would end the new one.
        StopChecking();
        connection?.HangUp();
        connection = World.Single<SockLines>().Open(_host_name, _host_port, Packets);
        currentState.Value = State.AttemptingToConnect;
    }

    /// <summary>Ends the connection, if there is one.</summary>
    public void StopClient()
    {
        if (currentState.Value == State.Disconnected) return;
        connection?.HangUp();
        (connection, connectCallback_) = (null, null);
        StopChecking();
        onStopped?.Invoke();
        if (currentState.Value is State.Connected or State.AttemptingToConnect) currentState.Value = State.Disconnected;
    }

    /// <summary>Sends a packet, or drops it without a connection.</summary>
    /// <param name="_msg">The packet.</param>
    /// <param name="_callback">Gets whether the packet has left. It doesn't run if the packet was dropped.</param>
    public void SendMsg<T>(T _msg, Action<bool>? _callback = null) where T : ChatActPacket
    {
        if (!isConnected) return;
        var world = World;
        connection!.Send(SocketFrame.Of(_msg), _callback == null ? null : isSent => world.Post(() => _callback(isSent)));
    }

    /// <summary>Sends a line to all, unless the player has sent too many lately.</summary>
    public void SendChat(SendChat _msg) => SendGuarded(_msg with { ChatMsg = Clean(_msg.ChatMsg) });

    public void SendChat(ReqWhisp _msg) => SendGuarded(_msg with { ChatMsg = Clean(_msg.ChatMsg) });

    /// <summary>Seconds since the server was heard last.</summary>
    public float GetElapsedTime() => (float)(World.Clock.RealTime - lastRecieved_);

    public void Update()
    {
        if (currentState.Value == State.AttemptingToConnect && connection!.Connecting.IsCompleted) FinishConnecting();
        // A greeting can arrive before the state is Connected. It waits, as its answer would be dropped.
        var line = isConnected ? connection : null;
        if (line == null) return;
        var start = Stopwatch.GetTimestamp();
        // A listener may end the connection.
        while (line == connection && (World.IsPatient || Stopwatch.GetElapsedTime(start) < packetTime) && line.TryTake(out var packet)) Receive(packet);
        if (line == connection && line.IsOver) StopClient();
    }

    /// <summary>Passes a packet to all listeners.</summary>
    public void Receive(IChatActPacket packet)
    {
        lastRecieved_ = World.Clock.RealTime;
        if (packet is not RecvChanges changes) received.OnNext(packet);
        else if (changes.News != null && Packets.TryRead(changes.News, out var news))
            ANetManager.Instance.Hear(new Stamp(changes.Since, changes.Now, 0), () => received.OnNext(news));
        else CommonModulesInstance.instance.Start(LookFor(new Stamp(changes.Now, changes.Now, 0)));
    }

    protected override void OnWake()
    {
        On<PacketBase>(packet =>
        {
            if (packet.MsgId == TcpMsgID.ACK_WELCOME) SendMsg(new ReqSession(myToken));
            if (packet.MsgId == TcpMsgID.ACK_PONG) StartChecking();
        });
    }

    protected override void OnDestroy() => StopClient();

    /// <summary>
    /// Has the game request changes that the server only announces. It waits until no play is open: each request blocks touches for a
    /// moment, which could cost a move.
    /// </summary>
    private static IEnumerator<Wait> LookFor(Stamp untold)
    {
        RecordBook.Instance.Hear(untold, static () => { });
        yield return Wait.Until(static () => CommonModulesInstance.instance.sceneType != ESCENE_TYPE.INGAME);
        // The stamp is empty, as another player, whose changes have other numbers, may have signed in meanwhile.
        ANetManager.Instance.Hear(default, static () => { });
    }

    private static string? Clean(string? text) => string.IsNullOrEmpty(text) ? text : StringHelper.FilterOutSlangs(text);

    private void SendGuarded<T>(T line) where T : ChatActPacket
    {
        if (CommonModulesInstance.instance.chatBlocker.TrySendChat()) SendMsg(line);
    }

    private void FinishConnecting()
    {
        var isDone = connection!.Connecting.Result;
        if (!isDone) connection = null;
        // As long as the server hasn't sent anything, its silence counts from now.
        lastRecieved_ = World.Clock.RealTime;
        currentState.Value = isDone ? State.Connected : State.FailedToConnect;
        if (isDone) StartChecking();
        var callback = connectCallback_;
        connectCallback_ = null;
        callback?.Invoke(currentState.Value);
    }

    private void StartChecking()
    {
        StopChecking();
        if (isConnected) connCheckCrt_ = Start(CheckConnection());
    }

    private void StopChecking() => connCheckCrt_?.Stop();

    private IEnumerator<Wait> CheckConnection()
    {
        const int mostPings = 2;
        for (var pings = 1; ; pings++)
        {
            if (GetElapsedTime() < RECV_WAITING_MAX_ELAPSED_TIME) yield return Wait.Until(() => GetElapsedTime() >= RECV_WAITING_MAX_ELAPSED_TIME);
            SendMsg(new SndMsgBase(TcpMsgID.REQ_PING));
            yield return Wait.RealSeconds(PONG_WAIT_MAX_TIME);
            if (pings < mostPings || World.Single<OwnServer>().IsBusy) continue;
            StopClient();
            yield break;
        }
    }
}
