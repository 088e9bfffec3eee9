using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Net;

/// <summary>
/// Sends requests to the game's server, also several at once. Touches are blocked meanwhile, and after some seconds the
/// player sees that the game waits.
/// </summary>
public sealed partial class ANetManager : PersistentComponent<ANetManager>, IUpdated
{
    private const float TimeoutSeconds = 15, OutageTimeoutSeconds = 20, LastTimeoutSeconds = 3, QuietSeconds = 3;

    private readonly List<ApiRequest> underWay = [];
    private NetMessages messages = null!;
    private Outage outage = null!;
    private ulong payLoad;

    public static ANetManager Instance => instance;

    /// <summary>The actions that follow once the player has read about an error, by its code. <c>Wiring</c> fills it.</summary>
    public static Dictionary<int, Action> reactions { get; } = [];

    /// <summary>The server that is asked first and names the others, without a slash at the end.</summary>
    public string gateway { get; set; } = GameConfiguration.LOCAL_REMOTE_GATE_URI;

    /// <summary>Every request goes to this address, followed by a slash and its own path.</summary>
    public static string REMOTE_URI
    {
        get => Instance.remoteUri;
        set => Instance.remoteUri = value;
    }

    private string remoteUri = "";

    public SPlayerSession playerSession { get; } = new();

    public IApiTransport transport { get; set; } = new HttpTransport();

    /// <summary>Whether the player has signed in.</summary>
    public bool isOnline => playerSession.token.Length > 0;

    /// <summary>Whether any request is still waiting for its answer, if only to be sent again.</summary>
    public bool isWaiting => underWay.Count > 0 || outage.HasLost;

    /// <summary>When the account will be deleted, if the last sign-in was refused for that.</summary>
    public long accountDeleteTime { get; private set; }

    /// <summary>Until when the account is blocked, if the last sign-in was refused for that.</summary>
    public long accoundUnblockTime { get; private set; }

    public string accoundBlockCause { get; private set; } = "";

    public ServerClock clock { get; } = new();

    /// <inheritdoc cref="ServerClock.Now"/>
    public long unixTimeStamp => clock.Now;

    /// <inheritdoc cref="ServerClock.DayEnd"/>
    public long dayEnd => clock.DayEnd;

    /// <summary>
    /// Raised with path and result when a request was refused and the player knows it, also where the request's own
    /// callback doesn't run.
    /// </summary>
    public event Action<string, int>? Refused;

    /// <summary>By the clock of this machine.</summary>
    public static long UnixTimeNow() => GameConfiguration.GetCurrTimeStamp();

    /// <summary>Sets the server's clock. Values of 0 and less are ignored.</summary>
    public void RefreshUnixTimeStemp(long ts)
    {
        if (ts > 0) clock.Set(ts);
    }

    /// <summary>Forgets the session and everything that was asked in it.</summary>
    public void Init()
    {
        (playerSession.token, remoteUri) = ("", gateway);
        underWay.Clear();
        outage.Forget();
        messages.Forget();
        ShowWaiting();
    }

    /// <summary>Sends a request.</summary>
    /// <param name="_request">The request.</param>
    /// <param name="_callback">
    /// Gets 0 and the answer; or the error's code, once the player has read about it, and no answer. It doesn't run for
    /// errors that are handled here, such as an expired session. <see cref="ApiError.MustUpdate"/> comes with an answer.
    /// </param>
    /// <param name="_show_loading">Whether the player is shown that the game waits.</param>
    /// <param name="_touch_blocking">Whether the player can't touch anything meanwhile.</param>
    /// <param name="_time_out">In seconds.</param>
    public void Request<TAck>(
        FReq<TAck> _request, Action<int, TAck?> _callback, bool _show_loading = true, bool _touch_blocking = true, float _time_out = TimeoutSeconds)
        where TAck : FAck
    {
        Send(Make(
            _request.cmd, WireJson.Write<object>(_request), static body => WireJson.Read<TAck>(body),
            (code, answer) => _callback(code, (TAck?)answer), _show_loading, _touch_blocking), _time_out);
    }

    /// <summary>Shows an error to the player, then does what belongs to its code.</summary>
    /// <param name="_error_code">The result.</param>
    /// <param name="_callback">Runs afterwards, unless the error is handled here.</param>
    public void NetCommunicatingError(int _error_code, Action? _callback) => Explain(_error_code, isPassedOn =>
    {
        if (isPassedOn) _callback?.Invoke();
    });

    /// <summary>
    /// Called as the game ends. Runs steps that may send last requests, and waits a short while for their answers. If one step fails, the
    /// others still run.
    /// </summary>
    public void Finish(params ReadOnlySpan<Action> steps)
    {
        var before = payLoad;
        foreach (var step in steps)
        {
            try
            {
                step();
            }
            catch (Exception e)
            {
                Log.Error("The game ends without one of its last steps", e);
            }
        }
        Task.WaitAll([.. underWay.Where(request => request.Number > before).Select(static request => request.Delivery)], TimeSpan.FromSeconds(LastTimeoutSeconds));
    }

    /// <summary>Shows a message until the player has read it, whatever else is shown meanwhile.</summary>
    public void Tell(string text, Action read) => messages.Show(text, read);

    public void Update()
    {
        if (isWaiting) ShowWaiting();
    }

    protected override void OnFirstWake()
    {
        base.OnFirstWake();
        messages = new NetMessages(this);
        outage = new Outage(messages, request => Send(request, OutageTimeoutSeconds));
        remoteUri = gateway;
    }

    /// <summary>The callback doesn't run for errors that are handled here, such as an expired session.</summary>
    public static void Ask<TAck>(FReq<TAck> request, Action<int, TAck?> callback) where TAck : FAck => Instance.Request(request, callback);

    /// <summary>Sends a request. The callback runs after every error, for callers that would wait for ever otherwise.</summary>
    public static void AskWithAllErrors<TAck>(FReq<TAck> request, Action<int, TAck?> callback, bool blocksTouches = true) where TAck : FAck =>
        Instance.Send(Instance.Make(
            request.cmd, WireJson.Write<object>(request), static body => WireJson.Read<TAck>(body),
            (code, answer) => callback(code, (TAck?)answer), blocksTouches: blocksTouches, isAwaited: true), TimeoutSeconds);

    /// <summary>Makes the callback of a request from one that takes the result code, and the rewards after a success.</summary>
    public static Action<int, TAck?> Obtains<TAck>(Func<TAck, List<SObtain>> obtains, Action<int, List<SObtain>?> callback) where TAck : FAck =>
        (code, answer) => callback(code, code == 0 && answer != null ? obtains(answer) : null);

    /// <summary>Makes the callback of a request from one that takes only the rewards; null after an error.</summary>
    public static Action<int, TAck?> Obtains<TAck>(Func<TAck, List<SObtain>> obtains, Action<List<SObtain>?>? callback) where TAck : FAck =>
        Obtains(obtains, (_, rewards) => callback?.Invoke(rewards));

    private ApiRequest Make(
        string path, byte[] body, Func<byte[], FAck?> decode, Action<int, FAck?> answered,
        bool showsLoading = true, bool blocksTouches = true, bool isQuiet = false, bool isAwaited = false)
    {
        return new ApiRequest
        {
            Path = path,
            Address = $"{remoteUri}/{path}",
            Number = ++payLoad,
            Body = body,
            Decode = decode,
            Answered = answered,
            ShowsLoading = showsLoading,
            BlocksTouches = blocksTouches,
            IsQuiet = isQuiet,
            IsAwaited = isAwaited,
            HasSession = isOnline,
        };
    }

    private void Send(ApiRequest request, float timeout)
    {
        (request.SentAt, request.Outage) = (World.Clock.RealTime, outage.Number);
        underWay.Add(request);
        ShowWaiting();
        Dispatch(request, timeout);
    }

    private void Dispatch(ApiRequest request, float timeout)
    {
        var call = new ApiCall(request.Address, request.Number, playerSession.token, request.Body, TimeSpan.FromSeconds(timeout));
        request.Delivery = Deliver(request, transport.Send(call), World);
    }

    /// <summary>Decodes the answer on a background thread, then handles it on the game's thread.</summary>
    private async Task Deliver(ApiRequest request, Task<ApiReply> sending, World world)
    {
        try
        {
            var reply = await sending.ConfigureAwait(false);
            var answer = reply.Code is ApiError.None or ApiError.MustUpdate ? request.Decode(reply.Body) : null;
            world.Post(() => Take(request, reply, answer));
        }
        catch (Exception e)
        {
            if (e is not ApiFault) Log.Warning($"The answer to {request.Path} can't be read: {e.Message}");
            var reason = e is ApiFault ? e.Message : ApiFault.Answer;
            world.Post(() => Lose(request, reason));
        }
    }

    private void Lose(ApiRequest request, string reason)
    {
        if (outage.IsBrief(reason))
        {
            Start(AskAgain(request));
            return;
        }
        if (!End(request)) return;
        Log.Warning($"No answer to {request.Path}: {reason}");
        outage.Add(request, reason);
    }

    private IEnumerator<Wait> AskAgain(ApiRequest request)
    {
        yield return Wait.RealSeconds(1);
        if (underWay.Contains(request)) Dispatch(request, OutageTimeoutSeconds);
    }

    private void Take(ApiRequest request, ApiReply reply, FAck? answer)
    {
        if (!End(request)) return;
        outage.Answered();
        // A screen that is being left for the launcher may still ask something, which must not close the game.
        if (reply.Code == ApiError.SessionExpired && !request.HasSession) return;
        clock.Hear(reply.Number(ApiHeaders.UnixTs), World.Clock.RealTime - request.SentAt, reply.Number(ApiHeaders.DayEnd));
        TakeAccount(request.Path, reply);
        if (reply.Text(ApiHeaders.Token) is { Length: > 0 } token) playerSession.token = token;
        var stamp = Stamp.Of(reply);
        // Nobody reads the answer to a quiet report, so the changes that it tells of count as not told, and are requested instead.
        if (request.IsQuiet) stamp = stamp with { Since = stamp.Number };
        Hear(stamp, () =>
        {
            if (reply.Code == ApiError.None || request.IsQuiet)
            {
                request.Answered(reply.Code, answer);
            }
            else
            {
                Explain(reply.Code, isPassedOn =>
                {
                    // Code that waits for several answers learns here that one of them won't come.
                    Refused?.Invoke(request.Path, reply.Code);
                    if (isPassedOn || request.IsAwaited) request.Answered(reply.Code, answer);
                });
            }
        });
    }

    /// <summary>Handles an answer or a packet from the server, and notes which changes it tells of.</summary>
    internal void Hear(Stamp stamp, Action follow)
    {
        var book = RecordBook.Instance;
        book.Hear(stamp, follow);
        if (!isWaiting) book.Settle();
    }

    /// <summary>Removes a request that has ended. Returns false if it was forgotten meanwhile.</summary>
    private bool End(ApiRequest request)
    {
        if (!underWay.Remove(request)) return false;
        ShowWaiting();
        return true;
    }

    private void TakeAccount(string path, ApiReply reply)
    {
        var isSignIn = path == FReq.PathOf(typeof(FNetProtocol.SignIn.Req));
        if (!isSignIn && path != FReq.PathOf(typeof(FNetProtocol.SignUp.Req))) return;
        if (isSignIn && reply.Code == ApiError.AccountLeaving) accountDeleteTime = reply.Number(ApiHeaders.Secede);
        if (isSignIn && reply.Code == ApiError.AccountBlocked)
            (accoundUnblockTime, accoundBlockCause) = (reply.Number(ApiHeaders.Until), reply.Text(ApiHeaders.Cause));
        playerSession.playerSN = reply.Number(ApiHeaders.Sn);
        RecordBook.Instance.Forget();
    }

    private void ShowWaiting()
    {
        bool isBlocking = false, isLong = false;
        foreach (var request in underWay)
        {
            isBlocking |= request.BlocksTouches;
            isLong |= request.ShowsLoading && World.Clock.RealTime - request.SentAt > QuietSeconds;
        }
        // Requests can run before the interface exists.
        if (World.Find<CommonUIInstance>() is not { } ui) return;
        ui.SetRequestBlocking(isBlocking);
        ui.isServerLoading = isLong;
    }

    private void Explain(int code, Action<bool> then)
    {
        var isPassedOn = ApiErrors.IsPassedOn(code);
        if (ApiErrors.IsSilent(code))
        {
            then(isPassedOn);
        }
        else
        {
            messages.Show(ApiErrors.TextOf(code), () =>
            {
                React(code);
                then(isPassedOn);
            });
        }
    }

    private void React(int code)
    {
        if (code is -810 or ApiError.SessionExpired) World.Single<Display>().Close();
        else if (reactions.TryGetValue(code, out var react)) react();
    }
}
