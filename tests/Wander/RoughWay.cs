namespace GameLib.Tests;

/// <summary>
/// A game's way to its server and back. What becomes of a request is drawn from the seed, and how long it takes is told in the
/// game's time.
/// </summary>
/// <param name="asked">Gets the path of each request.</param>
internal sealed class RoughWay(World world, Random luck, HashSet<string> asked) : IApiTransport, IHearing
{
    /// <summary>How many of the last events are told.</summary>
    private const int memory = 30;

    /// <summary>In seconds: how long the game may take to fetch what is new.</summary>
    private const double settling = 15;

    /// <summary>In seconds: what the game hasn't repeated by then was only a question.</summary>
    private const double repetition = 120;

    /// <summary>What the game remembers from the server's answers.</summary>
    private static readonly string[] records =
    [.. ((Type[])[
        typeof(FNetProtocol.GetPlayerInfo.Req), typeof(FNetProtocol.PuzzleChapterInfo.Req), typeof(FNetProtocol.GetParts.Req), typeof(FNetProtocol.GetMotion.Req), typeof(FNetProtocol.GetStyleShopInfo.Req),
        typeof(FNetProtocol.GetQuestInfo.Req), typeof(FNetProtocol.BootyState.Req), typeof(FNetProtocol.GetDailyMissionState.Req), typeof(FNetProtocol.GetTimeMission.Req), typeof(FNetProtocol.GetSeasonPathState.Req),
    ]).Select(FReq.PathOf)];

    private readonly SteadyWay steady = new();
    private readonly Queue<string> events = new();
    private readonly HashSet<string> refused = [];

    /// <summary>The records that the game was refused when it asked last.</summary>
    private readonly HashSet<string> unknown = [];

    private readonly List<(double Due, TaskCompletionSource<ApiReply> Answer, Task<ApiReply> Reply)> late = [];
    private readonly List<(double Sent, TaskCompletionSource<ApiReply> Answer, ApiCall Call)> held = [];

    /// <summary>The session of each request whose answer was lost, until it is repeated, and when that was.</summary>
    private readonly Dictionary<ulong, (string Session, double At)> lost = [];

    /// <summary>Until then the game may not know what the server has booked by itself, such as a match that was called off. The next menu asks for it.</summary>
    private double behindUntil;

    private string session = "";

    /// <summary>Whether the game has asked for something since the last exchange on its lines.</summary>
    public bool HasNews { get; set; }

    /// <summary>Whether the server refuses each request once.</summary>
    public bool Refuses { get; set; }

    /// <summary>Out of a hundred requests: how many get lost, or their answers.</summary>
    public int Losses { get; set; }

    /// <summary>Out of a hundred answers: how many come late, and by how many seconds at most.</summary>
    public (int Share, double Most) Delays { get; set; }

    /// <summary>Whether nothing gets through. It waits on the way, and arrives later.</summary>
    public bool IsBlocked { get; set; }

    public bool IsHeard => !Refuses && !IsBlocked && !lost.Values.Any(one => one.Session == session && Now < one.At + repetition) && unknown.Count == 0 && Now >= behindUntil;

    /// <summary>What became of the last requests, for whoever has to find out what went wrong.</summary>
    public string Events => string.Join(" | ", events);

    private double Now => world.Clock.RealTime;

    public Task<ApiReply> Send(ApiCall call)
    {
        var path = new Uri(call.Address).AbsolutePath.Trim('/');
        asked.Add(path);
        // What the server has done already it answers again.
        if (Refuses && !lost.ContainsKey(call.Number) && refused.Add(path))
        {
            if (records.Contains(path)) unknown.Add(path);
            // The game counts what it has reported, whatever the answer, until it asks again.
            if (path == FReq.PathOf(typeof(FNetProtocol.AddSeasonPathMissionCount.Req))) unknown.Add(FReq.PathOf(typeof(FNetProtocol.GetSeasonPathState.Req)));
            Tell(call, "refused");
            return Task.FromResult(new ApiReply(new Dictionary<string, string> { [ApiHeaders.ErrCd] = "-200" }, []));
        }
        unknown.Remove(path);
        (session, HasNews) = (call.Token, true);
        var answer = new TaskCompletionSource<ApiReply>();
        if (IsBlocked) held.Add((Now, answer, call));
        else Exchange(call, answer);
        return answer.Task;
    }

    /// <summary>Takes note of what a server says by itself.</summary>
    public void Hear(IChatActPacket packet)
    {
        if (packet is PacketBase { MsgId: TcpMsgID.RECV_GM_GIFT_REGISTERED } or AckPvpGameState { State: (sbyte)EDuelConnectState.LoadingTimeOut or (sbyte)EDuelConnectState.Nothing }) AwaitNews();
    }

    /// <summary>The server has booked something, or will.</summary>
    public void AwaitNews() => behindUntil = double.MaxValue;

    /// <summary>Hands over what is due, at the beginning of a frame.</summary>
    public void Deliver()
    {
        if (!IsBlocked && held.Count > 0)
        {
            var all = held.ToArray();
            held.Clear();
            foreach (var (_, answer, call) in all)
                if (answer.Task.IsCompleted) steady.Send(call);
                else Exchange(call, answer);
        }
        foreach (var (sent, answer, call) in held.ToArray())
            if (Now - sent > call.Timeout.TotalSeconds && answer.TrySetException(new ApiFault(ApiFault.Timeout)))
                lost[call.Number] = (call.Token, Now);
        foreach (var one in late.FindAll(one => one.Due <= Now))
        {
            late.Remove(one);
            Finish(one.Answer, one.Reply);
        }
    }

    private static void Finish(TaskCompletionSource<ApiReply> answer, Task<ApiReply> reply)
    {
        if (reply.Exception?.InnerException is { } fault) answer.TrySetException(fault);
        else answer.TrySetResult(reply.Result);
    }

    private void Exchange(ApiCall call, TaskCompletionSource<ApiReply> answer)
    {
        var fate = luck.Next(100);
        if (fate < Losses && luck.Next(3) == 0)
        {
            Tell(call, "lost");
            answer.SetException(new ApiFault(ApiFault.Connection));
            return;
        }
        var reply = steady.Send(call);
        if (fate < Losses)
        {
            Tell(call, "answer lost");
            lost[call.Number] = (call.Token, Now);
            late.Add((Now + call.Timeout.TotalSeconds, answer, Task.FromException<ApiReply>(new ApiFault(ApiFault.Timeout))));
            return;
        }
        lost.Remove(call.Number);
        if (behindUntil == double.MaxValue && call.Address.EndsWith("/opt/badges", StringComparison.Ordinal)) behindUntil = Now + settling;
        var delay = luck.Next(100) < Delays.Share ? luck.NextDouble() * Delays.Most : 0;
        Tell(call, reply.IsFaulted ? "failed" : $"{reply.Result.Code}, heard at {Now + delay:0.0}");
        if (delay > 0) late.Add((Now + delay, answer, reply));
        else Finish(answer, reply);
    }

    private void Tell(ApiCall call, string fate)
    {
        events.Enqueue($"{Now:0.0} {call.Address.Split('/', 4)[^1]}: {fate}");
        if (events.Count > memory) events.Dequeue();
    }
}
