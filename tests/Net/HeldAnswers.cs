/*
 * Sends each call over real HTTP and, while IsHolding is set, parks the finished reply until
 * Release, so that the server has acted but the game hasn't heard.
 */
namespace GameLib.Tests;

/// <summary>A connection that can hold back answers that the server has given.</summary>
internal sealed class HeldAnswers : IApiTransport
{
    private readonly HttpTransport real = new();
    private readonly Lock turn = new();
    private readonly List<TaskCompletionSource> held = [];

    public volatile bool IsHolding;

    public int Count
    {
        get
        {
            lock (turn) return held.Count;
        }
    }

    public async Task<ApiReply> Send(ApiCall call)
    {
        // Read before the request leaves, so that switching IsHolding during the call doesn't
        // change its fate.
        var isHeld = IsHolding;
        var reply = await real.Send(call);
        if (!isHeld) return reply;
        var wait = new TaskCompletionSource();
        lock (turn) held.Add(wait);
        await wait.Task;
        return reply;
    }

    public void Release()
    {
        lock (turn) held.ForEach(static wait => wait.SetResult());
    }
}
