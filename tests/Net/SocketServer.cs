/*
 * Plays the server's side of one connection, on a loopback port that the system picks. The first
 * use of Client accepts the caller, blocking until there is one; Say, SayBytes and Hear then share
 * that socket. Bytes that don't yet make a whole frame stay in received until a later Hear
 * completes them.
 */
using System.Buffers;
using System.Net;
using System.Net.Sockets;

namespace GameLib.Tests;

/// <summary>A server whose every word the test decides.</summary>
internal sealed class SocketServer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly List<byte> received = [];
    private Socket? client;

    public SocketServer() => listener.Start();

    public string Address => $"127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}";

    public bool IsCalled => client != null || listener.Pending();

    private Socket Client => client ??= listener.AcceptSocket();

    /// <summary>
    /// The cast to dynamic picks the overload or type argument of SocketFrame.Of by each packet's
    /// runtime type instead of ChatActPacket.
    /// </summary>
    public void Say(params ChatActPacket[] packets) => Client.Send([.. packets.SelectMany(static packet => (byte[])SocketFrame.Of((dynamic)packet))]);

    public void SayBytes(ReadOnlySpan<byte> bytes) => Client.Send(bytes);

    /// <summary>The packets that the client has sent since the last call.</summary>
    public List<IChatActPacket> Hear(PacketIndex packets)
    {
        var buffer = new byte[Client.Available];
        if (buffer.Length > 0) received.AddRange(buffer.AsSpan(0, Client.Receive(buffer)));
        var left = new ReadOnlySequence<byte>(received.ToArray());
        List<IChatActPacket> heard = [];
        while (SocketFrame.TryCut(ref left, out var body) == ESocketFrame.Whole)
        {
            Assert.True(packets.TryRead(body.ToArray(), out var packet));
            heard.Add(packet);
        }
        // Drops just the bytes that were cut: of 10 received with 4 left over, the first 6 go.
        received.RemoveRange(0, received.Count - (int)left.Length);
        return heard;
    }

    public void Dispose()
    {
        client?.Dispose();
        listener.Dispose();
    }
}
