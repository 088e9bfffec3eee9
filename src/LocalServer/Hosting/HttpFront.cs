/*
 * Sorts each HTTP request by path and method and writes its answer. Bundles and portal pages are
 * matched by prefix before the method is looked at, and a plain GET of the root yields the browser
 * page; whatever remains must be a PUT, either an error report or a call of the game. A game call
 * passes through Read, which limits its size, then AskDesk, which has the desk compute the reply,
 * and Answer turns that into headers and a JSON body. Refusals consist of a status code alone.
 */
using System.Globalization;
using System.Text;
using GameLib.Wire;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Primitives;

namespace GameLib.LocalServer;

/// <summary>The server's HTTP side: requests of the game, its bundles, and error logs.</summary>
internal sealed class HttpFront(ServerWorld world, Desk desk, string bundles)
{
    public const string AssetPath = "/assets";

    /// <summary>
    /// In bytes. A body of exactly 16384 is still accepted, one of 16385 is refused with 413.
    /// </summary>
    private const int LongestRequest = 16 * 1024;

    private static readonly string signUp = FReq.PathOf(typeof(FNetProtocol.SignUp.Req));

    public Task Serve(HttpContext http)
    {
        var path = http.Request.Path.Value ?? "";
        // Cuts off the prefix and its slash: "/assets/x/y" is passed on as "x/y".
        if (path.StartsWith(AssetPath + "/", StringComparison.Ordinal)) return ServeFile(http, path[(AssetPath.Length + 1)..]);
        if (path.StartsWith(Portal.Path, StringComparison.Ordinal)) return ServePage(http, path[Portal.Path.Length..]);
        // Players pass the server's address on in messengers. Whoever clicks it there gets a page that points to the game.
        if (path == "/" && HttpMethods.IsGet(http.Request.Method)) return ServePage(http, "browser");
        if (!HttpMethods.IsPut(http.Request.Method)) return Refuse(http, StatusCodes.Status404NotFound);
        return path == "/log/put" ? TakeLog(http) : Answer(http, path.TrimStart('/'));
    }

    private static Task Refuse(HttpContext http, int status)
    {
        http.Response.StatusCode = status;
        return Task.CompletedTask;
    }

    private async Task Answer(HttpContext http, string path)
    {
        if (await Read(http.Request) is not { } body)
        {
            await Refuse(http, StatusCodes.Status413PayloadTooLarge);
            return;
        }

        // A sign-up waits here before the desk sees it, but only if the world has shares. The wait
        // is given the request's abort token, as is the serving below.
        if (path == signUp && world.Shares is { } shares) await shares.AwaitNewcomer(http.Connection.RemoteIpAddress!, http.RequestAborted);
        if (await AskDesk(http, path, body) is not { } reply)
        {
            await Refuse(http, StatusCodes.Status500InternalServerError);
            return;
        }

        var headers = http.Response.Headers;
        headers[ApiHeaders.ErrCd] = reply.Code.ToString(CultureInfo.InvariantCulture);
        var now = world.Clock.GetUtcNow().ToUnixTimeSeconds();
        headers[ApiHeaders.UnixTs] = now.ToString(CultureInfo.InvariantCulture);
        // The start of the day after the current one, by the world's clock. It uses the same "now"
        // as the timestamp above, so the two agree even at a change of day.
        headers[ApiHeaders.DayEnd] = world.Clock.StartOf(world.Clock.DayOf(now).AddDays(1)).ToString(CultureInfo.InvariantCulture);
        // Set after the standard headers, so a reply that carries one of the same name replaces
        // it.
        foreach (var (name, value) in reply.Headers ?? []) headers[name] = new StringValues(value);
        http.Response.ContentType = "application/json";
        http.Response.ContentLength = reply.Body.Length;
        await http.Response.Body.WriteAsync(reply.Body);
    }

    private Task<Reply?> AskDesk(HttpContext http, string path, byte[] body)
    {
        var (token, payload) = (http.Request.Headers[ApiHeaders.Token].ToString(), http.Request.Headers[ApiHeaders.Payload].ToString());
        // With shares, Ask is handed over as a callback and they return its reply; without them it
        // runs at once on this thread.
        return world.Shares is { } shares ? shares.Serve(token, http.Connection.RemoteIpAddress!, Ask, http.RequestAborted) : Task.FromResult(Ask());

        Reply? Ask() => desk.Answer(path, token, payload, body, AddressOf(http));
    }

    /// <summary>Host and port under which the client reaches this server. Behind a router or in a container they differ from this machine's own.</summary>
    private static string AddressOf(HttpContext http) =>
        http.Request.Host is { HasValue: true } asked && Uri.CheckHostName(asked.Host.Trim('[', ']')) != UriHostNameType.Unknown
            ? asked.Value
            : $"{http.Connection.LocalIpAddress!.MapToIPv4()}:{http.Connection.LocalPort}";

    private static async Task<byte[]?> Read(HttpRequest request)
    {
        if (request.ContentLength > LongestRequest) return null;
        // A declared length gives a buffer of just that size. Without one, the buffer holds one
        // byte more than allowed, so that a body that is too long shows: it fills all 16385 bytes
        // and is refused below.
        var body = new byte[request.ContentLength ?? LongestRequest + 1];
        var length = await request.Body.ReadAtLeastAsync(body, body.Length, throwOnEndOfStream: false);
        // A body that ends early is cut to the bytes that arrived, so no trailing zeros reach the
        // desk.
        return length > LongestRequest ? null : length == body.Length ? body : body[..length];
    }

    /// <summary>Takes an error report from a game, and cuts off what is too long.</summary>
    private async Task TakeLog(HttpContext http)
    {
        var report = new byte[ErrorBook.LongestReport];
        var length = await http.Request.Body.ReadAtLeastAsync(report, report.Length, throwOnEndOfStream: false);
        // Reads the rest of a long report and discards it, so that the request is consumed to its
        // end.
        await http.Request.Body.CopyToAsync(Stream.Null);
        try
        {
            // The cut may fall inside a character. This decoder then puts a replacement character
            // there and doesn't throw.
            world.Errors?.Add(http.Connection.RemoteIpAddress!, Encoding.UTF8.GetString(report, 0, length));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            world.Log($"A game's error could not be noted: {e.Message}");
        }
    }

    private async Task ServePage(HttpContext http, string page)
    {
        const int longestUser = 40;
        var (key, user) = (http.Request.Query["eventPostKey"].ToString(), http.Request.Query["userID"].ToString());
        var week = Calendar.NumberOf(world.Clock.WeekOf(world.Clock.GetUtcNow().ToUnixTimeSeconds()));
        // A user ID of more than 40 characters is replaced by an empty one; the page is still
        // served.
        if (Portal.Find(world.Rules, page, key, user.Length <= longestUser ? user : "", week) is not { } text)
        {
            await Refuse(http, StatusCodes.Status404NotFound);
            return;
        }
        http.Response.ContentType = "text/plain; charset=utf-8";
        await http.Response.WriteAsync(text);
    }

    /// <summary>Serves a bundle. The path begins with the client's platform, but all platforms share the same files.</summary>
    private async Task ServeFile(HttpContext http, string path)
    {
        // Drops the first segment: "x/y" becomes "y". Without a slash, IndexOf gives -1 and the
        // whole path is kept.
        var name = path[(path.IndexOf('/') + 1)..];
        var file = Path.Combine(bundles, name);
        // A name that still contains a directory differs from its own file name and gets a 404, as
        // a missing file does.
        if (name != Path.GetFileName(name) || !File.Exists(file)) await Refuse(http, StatusCodes.Status404NotFound);
        else await http.Response.SendFileAsync(file);
    }
}
