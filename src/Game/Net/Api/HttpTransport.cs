/*
 * Sends one API call to its server over HTTP and turns the outcome into an ApiReply or an
 * ApiFault. Send moves the work to a pool thread, where Exchange builds the request, waits for the
 * whole answer and sorts failures by cause: proxy, HTTP status, timeout or connection. Calls share
 * only the client, so several can run at once.
 */
using System.Globalization;
using System.Net;
using System.Net.Http.Headers;
using System.Text;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Net;

public sealed class HttpTransport : IApiTransport
{
    /// <summary>In bytes, far more than any answer needs.</summary>
    private const int LongestAnswer = 16 << 20;

    // The whole program shares one client, because it keeps connections open.
    private static readonly Lazy<HttpClient> client = new(static () => new HttpClient(new SocketsHttpHandler
    {
        AllowAutoRedirect = false,
        UseCookies = false,
        Proxy = OutsideProxy.Shared,
        ResponseHeaderEncodingSelector = static (_, _) => Encoding.UTF8,
    })
    { Timeout = Timeout.InfiniteTimeSpan, MaxResponseContentBufferSize = LongestAnswer });

    /// <summary>Runs on another thread, as preparing the first connection would hold up a frame.</summary>
    public Task<ApiReply> Send(ApiCall call) => Task.Run(() => Exchange(call));

    private static async Task<ApiReply> Exchange(ApiCall call)
    {
        // The shared client has no time limit, so this source sets the call's own, from sending to
        // reading the body.
        using var timeout = new CancellationTokenSource(call.Timeout);
        try
        {
            using var request = new HttpRequestMessage(HttpMethod.Put, call.Address) { Content = new ByteArrayContent(call.Body) };
            request.Content.Headers.ContentType = new MediaTypeHeaderValue(ApiHeaders.ContentType);
            request.Headers.TryAddWithoutValidation("User-Agent", ApiHeaders.UserAgent);
            request.Headers.TryAddWithoutValidation(ApiHeaders.Payload, call.Number.ToString(CultureInfo.InvariantCulture));
            request.Headers.TryAddWithoutValidation(ApiHeaders.Token, call.Token);
            using var response = await client.Value.SendAsync(request, timeout.Token);
            // Must come before the general check, or a 502 would be reported as "HTTP 502" instead
            // of a proxy fault. Redirects aren't followed, so a 302 passes both checks and is
            // returned as a reply.
            if (response.StatusCode is HttpStatusCode.ProxyAuthenticationRequired or HttpStatusCode.BadGateway or HttpStatusCode.GatewayTimeout) throw new ApiFault(ApiFault.Proxy);
            if ((int)response.StatusCode >= 400) throw new ApiFault($"HTTP {(int)response.StatusCode}");
            var headers = response.Headers.ToDictionary(
                static header => header.Key, static header => string.Join(',', header.Value), StringComparer.OrdinalIgnoreCase);
            return new ApiReply(headers, await response.Content.ReadAsByteArrayAsync(timeout.Token));
        }
        catch (OperationCanceledException e)
        {
            // Nothing but the time limit cancels a call, so a cancellation means a timeout.
            throw new ApiFault(ApiFault.Timeout, e);
        }
        catch (Exception e) when (e is HttpRequestException or IOException or InvalidOperationException or UriFormatException)
        {
            // An answer longer than LongestAnswer or a malformed address ends here too.
            throw new ApiFault(OutsideProxy.Shared.IsOnTheWayTo(call.Address) ? ApiFault.Proxy : ApiFault.Connection, e);
        }
    }
}
