using System.Buffers;
using System.Collections.Concurrent;
using System.IO.Pipelines;
using System.Net.Sockets;
using System.Threading.Channels;
using GameLib.Wire;

namespace GameLib.Net;

/// <summary>
/// One connection, served by other threads. Received packets wait until they are taken, and frames sent before
/// <see cref="HangUp"/> still leave.
/// </summary>
internal sealed class SockConnection : ISockLine
{
    /// <summary>Packets that may wait to be taken: far more than a server of this game ever sends at once.</summary>
    private const int MostWaiting = 20_000;

    private static readonly TimeSpan timeout = TimeSpan.FromSeconds(10), farewell = TimeSpan.FromSeconds(2);

    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
    private readonly Channel<(byte[] Frame, Action<bool>? Done)> outgoing = Channel.CreateUnbounded<(byte[], Action<bool>?)>();
    private readonly ConcurrentQueue<IChatActPacket> incoming = new();
    private readonly CancellationTokenSource end = new();
    private readonly PacketIndex packets;
    private volatile bool hasEnded;

    /// <param name="host">A name or an address.</param>
    /// <param name="port">The port.</param>
    /// <param name="packets">The packets that the server sends; others are left out.</param>
    public SockConnection(string host, int port, PacketIndex packets)
    {
        this.packets = packets;
        Connecting = Task.Run(() => Connect(host, port));
    }

    public Task<bool> Connecting { get; }

    public bool IsOver => hasEnded && incoming.IsEmpty;

    public bool TryTake(out IChatActPacket packet) => incoming.TryDequeue(out packet!);

    public void Send(byte[] frame, Action<bool>? done)
    {
        if (!outgoing.Writer.TryWrite((frame, done))) done?.Invoke(false);
    }

    public void HangUp()
    {
        outgoing.Writer.TryComplete();
        end.CancelAfter(Connecting.IsCompleted ? farewell : TimeSpan.Zero);
    }

    private async Task<bool> Connect(string host, int port)
    {
        try
        {
            using var limit = CancellationTokenSource.CreateLinkedTokenSource(end.Token);
            limit.CancelAfter(timeout);
            await socket.ConnectAsync(host, port, limit.Token);
        }
        catch (Exception e) when (e is SocketException or OperationCanceledException or ArgumentException)
        {
            socket.Dispose();
            return false;
        }
        _ = SendAll(Receive());
        return true;
    }

    private async Task Receive()
    {
        var reader = PipeReader.Create(new NetworkStream(socket));
        try
        {
            while (true)
            {
                var read = await reader.ReadAsync(end.Token);
                var left = read.Buffer;
                while (SocketFrame.TryCut(ref left, out var body) is var frame && frame != ESocketFrame.Partial)
                {
                    // After a damaged frame the beginning of the next one can't be found.
                    if (frame == ESocketFrame.Broken) left = left.Slice(left.End);
                    else if (packets.TryRead(body.IsSingleSegment ? body.First : body.ToArray(), out var packet)) incoming.Enqueue(packet);
                }
                reader.AdvanceTo(left.Start, left.End);
                if (read.IsCompleted || incoming.Count > MostWaiting) return;
            }
        }
        catch (Exception e) when (e is IOException or SocketException or OperationCanceledException or ObjectDisposedException)
        {
            // The connection has ended.
        }
        finally
        {
            hasEnded = true;
            await reader.CompleteAsync();
        }
    }

    private async Task SendAll(Task receiving)
    {
        var isLost = false;
        await foreach (var (frame, done) in outgoing.Reader.ReadAllAsync())
        {
            isLost = isLost || !await TrySend(frame);
            done?.Invoke(!isLost);
        }
        // If the socket were closed while something is still to be received, the connection would be reset, and the server might never read the last
        // frames.
        try
        {
            socket.Shutdown(SocketShutdown.Send);
        }
        catch (SocketException)
        {
            // The connection is lost already.
        }
        await receiving;
        socket.Dispose();
        end.Cancel();
    }

    private async Task<bool> TrySend(ReadOnlyMemory<byte> frame)
    {
        try
        {
            while (!frame.IsEmpty) frame = frame[await socket.SendAsync(frame, end.Token)..];
            return true;
        }
        catch (Exception e) when (e is SocketException or OperationCanceledException or ObjectDisposedException)
        {
            return false;
        }
    }
}
