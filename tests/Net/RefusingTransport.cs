/*
 * Compares the end of each address with Path and answers a match with NotEnoughRubies itself, so
 * the inner transport never sees that request.
 */
namespace GameLib.Tests;

/// <summary>Refuses one path and passes on all others.</summary>
internal sealed class RefusingTransport(IApiTransport to) : IApiTransport
{
    public string? Path { get; set; }

    public int Refusals { get; private set; }

    public HashSet<string> Asked { get; } = [];

    public Task<ApiReply> Send(ApiCall call)
    {
        // The last two segments: an address ending in /stage/clear gives stage/clear.
        var path = string.Join('/', call.Address.Split('/')[^2..]);
        Asked.Add(path);
        if (path != Path) return to.Send(call);
        Refusals++;
        return Task.FromResult(new ApiReply(new Dictionary<string, string> { [ApiHeaders.ErrCd] = $"{ApiError.NotEnoughRubies}" }, "{}"u8.ToArray()));
    }
}
