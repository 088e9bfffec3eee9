using System.Globalization;
using System.Net;

namespace GameLib.Tests;

/// <summary>Speaks to a server as the game does, and remembers what it needs to.</summary>
internal sealed class ServerPlayer(string address) : IDisposable
{
    private readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false });

    public string Token { get; set; } = "";

    public string GuestId { get; set; } = "";

    public long Number { get; private set; }

    /// <summary>The number of the last request.</summary>
    public long Payload { get; set; }

    /// <summary>The result of the last request.</summary>
    public int Code { get; private set; }

    public void Dispose() => http.Dispose();

    public async Task SignUp(string nick, string sex)
    {
        GuestId = (await Ask(new FNetProtocol.IssueGuestId.Req())).guestId;
        await Ask(new FNetProtocol.SignUp.Req(1, GuestId, 31, 0, "", "test", nick, sex, 0));
    }

    /// <summary>Asks, and expects the request to succeed.</summary>
    public async Task<TAck> Ask<TAck>(FReq<TAck> request) where TAck : FAck
    {
        var answer = await Try(request);
        Assert.Equal(0, Code);
        return answer!;
    }

    /// <summary>Asks for something that is refused, and gives the code.</summary>
    public async Task<int> Refused<TAck>(FReq<TAck> request) where TAck : FAck
    {
        await Try(request);
        Assert.NotEqual(0, Code);
        return Code;
    }

    /// <summary>Asks again what was asked last, as after a lost answer.</summary>
    public Task<TAck> AskAgain<TAck>(FReq<TAck> request) where TAck : FAck
    {
        Payload--;
        return Ask(request);
    }

    public async Task<TAck?> Try<TAck>(FReq<TAck> request) where TAck : FAck
    {
        var body = await Send(request.cmd, WireJson.Write<object>(request));
        return body.Length > 0 ? WireJson.Read<TAck>(body) : null;
    }

    public async Task<byte[]> Send(string path, byte[] body)
    {
        using var message = new HttpRequestMessage(HttpMethod.Put, $"{address}/{path}") { Content = new ByteArrayContent(body) };
        message.Headers.TryAddWithoutValidation(ApiHeaders.Token, Token);
        message.Headers.TryAddWithoutValidation(ApiHeaders.Payload, (++Payload).ToString(CultureInfo.InvariantCulture));
        using var answer = await http.SendAsync(message);
        Assert.Equal(HttpStatusCode.OK, answer.StatusCode);
        Code = int.Parse(Header(answer, ApiHeaders.ErrCd)!, CultureInfo.InvariantCulture);
        if (Header(answer, ApiHeaders.Token) is { Length: > 0 } token) (Token, Payload) = (token, 0);
        if (Header(answer, ApiHeaders.Sn) is { } number) Number = long.Parse(number, CultureInfo.InvariantCulture);
        return await answer.Content.ReadAsByteArrayAsync();
    }

    private static string? Header(HttpResponseMessage answer, string name) => answer.Headers.TryGetValues(name, out var values) ? values.First() : null;
}
