namespace GameLib.Tests;

/// <summary>
/// The way of a game's requests to its server and back. The seed decides what happens to each request, and delays are measured in the
/// game's time.
/// </summary>
/// <param name="asked">Collects the path of each request.</param>
internal sealed class RoughWay(World world, Random luck, HashSet<string> asked) : IApiTransport
{
    /// <summary>How many of the last events are kept.</summary>
    private const int Memory = 30;

    private readonly SteadyWay steady = new();
    private readonly Queue<string> events = new();
    private readonly HashSet<string> refused = [];

    private readonly List<(double Due, TaskCompletionSource<ApiReply> Answer, Task<ApiReply> Reply)> late = [];
    private readonly List<(double Sent, TaskCompletionSource<ApiReply> Answer, ApiCall Call)> held = [];

    /// <summary>The requests whose answers were lost, until they are repeated.</summary>
    private readonly HashSet<ulong> lost = [];

    /// <summary>Whether the game has sent a request since the last exchange on its other connections.</summary>
    public bool HasNews { get; set; }

    /// <summary>Whether the server refuses each request once.</summary>
    public bool Refuses { get; set; }

    /// <summary>How many of a hundred requests get lost, or their answers.</summary>
    public int Losses { get; set; }

    /// <summary>How many of a hundred answers come late, and by how many seconds at most.</summary>
    public (int Share, double Most) Delays { get; set; }

    /// <summary>Whether nothing gets through. Requests and answers are kept and arrive later.</summary>
    public bool IsBlocked { get; set; }

    /// <summary>What became of the last requests, for whoever has to find out what went wrong.</summary>
    public string Events => string.Join(" | ", events);

    private double Now => world.Clock.RealTime;

    public Task<ApiReply> Send(ApiCall call)
    {
        var path = new Uri(call.Address).AbsolutePath.Trim('/');
        asked.Add(path);
        // A repeated request isn't refused if the server has carried it out already, but gets its answer again.
        if (Refuses && !lost.Contains(call.Number) && refused.Add(path))
        {
            Tell(call, "refused");
            return Task.FromResult(new ApiReply(new Dictionary<string, string> { [ApiHeaders.ErrCd] = "-200" }, []));
        }
        HasNews = true;
        var answer = new TaskCompletionSource<ApiReply>();
        if (IsBlocked) held.Add((Now, answer, call));
        else Exchange(call, answer);
        return answer.Task;
    }

    /// <summary>Hands over what is due, at the beginning of a frame.</summary>
    public void Deliver()
    {
        if (!IsBlocked && held.Count > 0)
        {
            var all = held.ToArray();
            held.Clear();
            foreach (var (_, answer, call) in all)
            {
                if (answer.Task.IsCompleted) steady.Send(call);
                else Exchange(call, answer);
            }
        }
        foreach (var (sent, answer, call) in held.ToArray())
        {
            if (Now - sent > call.Timeout.TotalSeconds && answer.TrySetException(new ApiFault(ApiFault.Timeout)))
                lost.Add(call.Number);
        }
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
            lost.Add(call.Number);
            late.Add((Now + call.Timeout.TotalSeconds, answer, Task.FromException<ApiReply>(new ApiFault(ApiFault.Timeout))));
            return;
        }
        lost.Remove(call.Number);
        var delay = luck.Next(100) < Delays.Share ? luck.NextDouble() * Delays.Most : 0;
        Tell(call, reply.IsFaulted ? "failed" : $"{reply.Result.Code}, heard at {Now + delay:0.0}");
        if (delay > 0) late.Add((Now + delay, answer, reply));
        else Finish(answer, reply);
    }

    private void Tell(ApiCall call, string fate)
    {
        events.Enqueue($"{Now:0.0} {call.Address.Split('/', 4)[^1]}: {fate}");
        if (events.Count > Memory) events.Dequeue();
    }
}
