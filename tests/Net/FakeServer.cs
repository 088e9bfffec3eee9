namespace GameLib.Tests;

/// <summary>Answers a world's requests with lambdas, in the next frame. What nobody set up is refused.</summary>
internal sealed class FakeServer : IApiTransport
{
    private readonly Dictionary<string, Func<byte[], (int Code, byte[] Body)>> answers = [];

    public FakeServer() => ANetManager.Instance.transport = this;

    public List<ApiCall> Calls { get; } = [];

    /// <summary>The paths that were asked, in order.</summary>
    public string Asked => string.Join(' ', Calls.Select(static call => call.Address[(ANetManager.Instance.gateway.Length + 1)..]));

    /// <summary>Headers of every further answer.</summary>
    public Dictionary<string, string> Headers { get; } = [];

    /// <summary>While set, requests are lost for this reason.</summary>
    public string? Outage { get; set; }

    /// <summary>A path whose answers only come when the task ends.</summary>
    public (string Path, Task Until)? Late { get; set; }

    public FakeServer On<TReq, TAck>(Func<TReq, TAck> answer) where TReq : FReq<TAck> where TAck : FAck
    {
        answers[FReq.PathOf(typeof(TReq))] = body => (0, WireJson.Write(answer(WireJson.Read<TReq>(body))));
        return this;
    }

    public FakeServer Refuse<TReq>(int code) where TReq : FReq => Reply<TReq>(code, "{}"u8);

    /// <summary>Refuses some of what is answered otherwise.</summary>
    public FakeServer Refuse<TReq>(int code, Predicate<TReq> which) where TReq : FReq
    {
        var path = FReq.PathOf(typeof(TReq));
        var answer = answers[path];
        answers[path] = body => which(WireJson.Read<TReq>(body)) ? (code, []) : answer(body);
        return this;
    }

    public FakeServer Reply<TReq>(int code, ReadOnlySpan<byte> body) where TReq : FReq
    {
        var bytes = body.ToArray();
        answers[FReq.PathOf(typeof(TReq))] = _ => (code, bytes);
        return this;
    }

    public Task<ApiReply> Send(ApiCall call)
    {
        Calls.Add(call);
        if (Outage != null) return Task.FromException<ApiReply>(new ApiFault(Outage));
        var path = answers.Keys.FirstOrDefault(path => call.Address.EndsWith('/' + path));
        var (code, body) = path == null ? (ApiError.Refused, []) : answers[path](call.Body);
        var reply = new ApiReply(new Dictionary<string, string>(Headers) { [ApiHeaders.ErrCd] = code.ToString() }, body);
        return Late is { } late && path == late.Path ? late.Until.ContinueWith(_ => reply) : Task.FromResult(reply);
    }
}
