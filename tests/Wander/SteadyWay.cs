namespace GameLib.Tests;

/// <summary>Fetches each answer before anything else happens, so that a run doesn't depend on how fast this machine is.</summary>
internal sealed class SteadyWay : IApiTransport
{
    /// <summary>More than any answer takes, however busy this machine is.</summary>
    private static readonly TimeSpan timeout = TimeSpan.FromMinutes(3);

    private readonly HttpTransport real = new();

    public Task<ApiReply> Send(ApiCall call)
    {
        var answer = real.Send(call with { Timeout = timeout });
        ((IAsyncResult)answer).AsyncWaitHandle.WaitOne();
        return answer;
    }
}
