/*
 * Serves byte arrays over HTTP on a loopback port, so that tests can download through a real
 * socket. The constructor starts a loop that answers one connection after another until Dispose
 * stops the listener. Tests fill Files and Broken, and read from Asked which paths were requested.
 */
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace GameLib.Tests;

/// <summary>A small web server that can also break off, lie about lengths and forget files.</summary>
internal sealed class BundleServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free port, which Address can only tell after Start.
    /// </summary>
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public BundleServer()
    {
        listener.Start();
        _ = Serve();
    }

    public string Address => $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}";

    /// <summary>The files by path.</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    /// <summary>Paths whose answer ends half way.</summary>
    public HashSet<string> Broken { get; } = [];

    public List<string> Asked { get; } = [];

    public void Dispose() => listener.Stop();

    private async Task Serve()
    {
        while (true)
        {
            try
            {
                using var client = await listener.AcceptTcpClientAsync();
                await Answer(client.GetStream());
            }
            catch (Exception e) when (e is SocketException or ObjectDisposedException)
            {
                return;
            }
            catch (IOException)
            {
                // The other side went away.
            }
        }
    }

    private async Task Answer(NetworkStream stream)
    {
        using var reader = new StreamReader(stream, Encoding.ASCII, leaveOpen: true);
        // In "GET /a HTTP/1.1" the second word is the path.
        var path = (await reader.ReadLineAsync())!.Split(' ')[1];
        while (await reader.ReadLineAsync() is { Length: > 0 }) { }
        lock (Asked) Asked.Add(path);
        var isFound = Files.TryGetValue(path, out var file);
        file ??= [];
        // The full length is announced even for a broken path: of 10 bytes it promises 10 and
        // sends 5. An unknown path gets 404 and length 0.
        await stream.WriteAsync(Encoding.ASCII.GetBytes($"HTTP/1.1 {(isFound ? "200 OK" : "404 Not Found")}\r\nContent-Length: {file.Length}\r\nConnection: close\r\n\r\n"));
        await stream.WriteAsync(file.AsMemory(0, Broken.Contains(path) ? file.Length / 2 : file.Length));
    }
}
