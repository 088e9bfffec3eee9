using System.Globalization;
using System.Net;
using System.Net.Sockets;

namespace GameLib.Tests;

/// <summary>Speaks to a server as the game does, and remembers what it needs to.</summary>
public sealed class ServerPlayer(string address) : IDisposable
{
    private static readonly HttpClient http = new(new SocketsHttpHandler { UseProxy = false, ConnectCallback = ConnectFromAnywhere });

    /// <summary>Connects to servers on this machine directly, even if it uses a proxy.</summary>
    public static readonly HttpClient Direct = new(new SocketsHttpHandler { UseProxy = false });

    private long payload;

    public string Address { get; set; } = address;

    /// <summary>Whether the server sees the same address for all of these players.</summary>
    public bool IsFromOnePlace { get; init; }

    public string Token { get; set; } = "";

    public string GuestId { get; private set; } = "";

    public long Number { get; private set; }

    /// <summary>The result of the last request.</summary>
    public int Code { get; private set; }

    /// <summary>How often the player's record had been changed before the last request, and after it.</summary>
    public (long Before, long After) Changes { get; private set; }

    public void Dispose() => Token = "";

    public async Task SignUp(string nick, string sex)
    {
        GuestId = (await Ask(new FNetProtocol.IssueGuestId.Req())).guestId;
        await Ask(new FNetProtocol.SignUp.Req(1, GuestId, 31, 0, "", "test", nick, sex, 0));
    }

    /// <summary>Asks, and expects the request to succeed.</summary>
    public async Task<TAck> Ask<TAck>(FReq<TAck> request) where TAck : FAck
    {
        var answer = await Send(request.cmd, WireJson.Write<object>(request));
        return Code == 0 ? WireJson.Read<TAck>(answer) : throw new InvalidOperationException($"{request.cmd} was refused with {Code}.");
    }

    /// <summary>Asks for something that is refused, and gives the code.</summary>
    public async Task<int> Refused<TAck>(FReq<TAck> request) where TAck : FAck
    {
        await Send(request.cmd, WireJson.Write<object>(request));
        return Code != 0 ? Code : throw new InvalidOperationException($"{request.cmd} was not refused.");
    }

    /// <summary>Asks again what was asked last, as after a lost answer.</summary>
    public Task<TAck> AskAgain<TAck>(FReq<TAck> request) where TAck : FAck
    {
        payload--;
        return Ask(request);
    }

    public async Task<byte[]> Send(string path, byte[] body)
    {
        using var message = new HttpRequestMessage(HttpMethod.Put, $"{Address}/{path}") { Content = new ByteArrayContent(body) };
        message.Headers.TryAddWithoutValidation(ApiHeaders.Token, Token);
        message.Headers.TryAddWithoutValidation(ApiHeaders.Payload, (++payload).ToString(CultureInfo.InvariantCulture));
        using var answer = await (IsFromOnePlace ? Direct : http).SendAsync(message);
        answer.EnsureSuccessStatusCode();
        var content = await answer.Content.ReadAsByteArrayAsync();
        Code = int.Parse(Header(answer, ApiHeaders.ErrCd)!, CultureInfo.InvariantCulture);
        Changes = (NumberIn(ApiHeaders.ChangesBefore), NumberIn(ApiHeaders.Changes));
        if (Header(answer, ApiHeaders.Token) is { Length: > 0 } token) (Token, payload) = (token, 0);
        if (Header(answer, ApiHeaders.Sn) is { } number) Number = long.Parse(number, CultureInfo.InvariantCulture);
        return content;

        long NumberIn(string name) => Header(answer, name) is { } number ? long.Parse(number, CultureInfo.InvariantCulture) : 0;
    }

    /// <summary>
    /// Connects from a random address, so that a crowd seems to come from many places. On Linux, a machine has millions of addresses for
    /// connections to itself.
    /// </summary>
    private static async ValueTask<Stream> ConnectFromAnywhere(SocketsHttpConnectionContext context, CancellationToken stop)
    {
        var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        try
        {
            if (OperatingSystem.IsLinux()) socket.Bind(new IPEndPoint(new IPAddress([127, 1, (byte)Random.Shared.Next(256), (byte)Random.Shared.Next(1, 255)]), 0));
            await socket.ConnectAsync(context.DnsEndPoint, stop);
            return new NetworkStream(socket, ownsSocket: true);
        }
        catch
        {
            socket.Dispose();
            throw;
        }
    }

    private static string? Header(HttpResponseMessage answer, string name) => answer.Headers.TryGetValues(name, out var values) ? values.First() : null;
}
