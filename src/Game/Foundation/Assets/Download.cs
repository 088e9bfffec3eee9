using System.Net;

namespace GameLib.Foundation;

/// <summary>Downloads one file from a server into memory, in the background.</summary>
internal sealed class Download : IDisposable
{
    /// <summary>The largest bundle that is accepted, in bytes, even if the list of bundles gives a larger size.</summary>
    private const long MaxSize = 1 << 30;

    /// <summary>How long a server may send nothing before the download fails.</summary>
    private static readonly TimeSpan timeout = TimeSpan.FromSeconds(20);

    // Redirects could lead anywhere, and bundles never move.
    private static readonly HttpClient client = new(new SocketsHttpHandler { AllowAutoRedirect = false, ConnectTimeout = timeout, Proxy = OutsideProxy.Shared })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    private readonly CancellationTokenSource stop = new();
    private readonly Task<byte[]> reading;
    private long received, expected;

    /// <summary>Downloads a small file from a complete address.</summary>
    public Download(string address, long limit) => reading = Task.Run(() => Read(address, limit));

    /// <param name="size">The size of the file in bytes. A larger one is refused.</param>
    public Download(string folder, string file, ulong size)
    {
        var limit = (long)Math.Min(size, MaxSize);
        expected = limit;
        reading = Task.Run(() => Read(folder + Uri.EscapeDataString(file), limit));
    }

    public bool IsDone => World.Current.HasEnded(reading);

    /// <summary>The progress, from 0 to 1.</summary>
    public float Progress => Volatile.Read(ref expected) is > 0 and var all ? Math.Min(1, (float)Volatile.Read(ref received) / all) : 0;

    /// <summary>Why it failed, once it is done; null when it did not.</summary>
    public Exception? Error => reading.IsCanceled ? new TimeoutException("The server says nothing.") : reading.Exception?.InnerException;

    /// <summary>Whether the server answered with an error.</summary>
    public bool IsHttpError => reading.Exception?.InnerException is HttpRequestException { StatusCode: not null };

    public byte[] Data => reading.Result;

    public void Dispose() => stop.Cancel();

    private async Task<byte[]> Read(string address, long limit)
    {
        stop.CancelAfter(timeout);
        using var answer = await client.GetAsync(address, HttpCompletionOption.ResponseHeadersRead, stop.Token);
        if (answer.StatusCode != HttpStatusCode.OK)
            throw new HttpRequestException($"{(int)answer.StatusCode} {answer.ReasonPhrase}", null, answer.StatusCode);
        if (answer.Content.Headers.ContentLength is { } length) Volatile.Write(ref expected, length);
        await using var stream = await answer.Content.ReadAsStreamAsync(stop.Token);
        var file = new MemoryStream();
        var part = new byte[1 << 16];
        while (await stream.ReadAsync(part, stop.Token) is > 0 and var count)
        {
            stop.CancelAfter(timeout);
            file.Write(part, 0, count);
            Volatile.Write(ref received, file.Length);
            if (file.Length > limit) throw new InvalidDataException("The file is larger than the list says.");
        }
        return file.ToArray();
    }
}
