using System.Buffers;
using System.Net.Sockets;

namespace GameLib.Tests;

/// <summary>
/// A connection to a real-time server that is read at fixed moments of the game's time. Each time it asks for an answer first:
/// when that is there, the server has taken everything that was sent before, and its own words have arrived.
/// </summary>
internal sealed class SteadyLine : ISockLine
{
    private static readonly byte[] ping = SocketFrame.Of(new SndMsgBase(TcpMsgID.REQ_PING));

    private readonly Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true, ReceiveTimeout = 120_000 };
    private readonly PacketIndex packets;
    private readonly Queue<IChatActPacket> incoming = new();

    /// <summary>For each ping that has no answer yet: whether the game sent it.</summary>
    private readonly Queue<bool> pings = new();

    private readonly List<byte[]> held = [];
    private readonly byte[] part = new byte[1 << 16];
    private byte[] rest = [];
    private bool hasEnded, isHungUp;

    public SteadyLine(string host, int port, PacketIndex packets)
    {
        (Port, this.packets) = (port, packets);
        try
        {
            socket.Connect(host, port);
        }
        catch (SocketException)
        {
            hasEnded = true;
        }
        Connecting = Task.FromResult(!hasEnded);
    }

    public int Port { get; }

    public Task<bool> Connecting { get; }

    public bool IsOver => hasEnded && incoming.Count == 0;

    /// <summary>Whether both ends have closed the connection.</summary>
    public bool IsGone { get; private set; }

    /// <summary>Whether nothing gets through in either direction. Messages are kept and arrive later.</summary>
    public bool IsBlocked { get; set; }

    /// <summary>Whether the game has said something since the last exchange.</summary>
    public bool HasNews { get; private set; }

    public bool TryTake(out IChatActPacket packet) => incoming.TryDequeue(out packet!);

    public void Send(byte[] frame, Action<bool>? done)
    {
        held.Add(frame);
        // Exchanges messages at once, so that a friend gets this one at the same moment in each run.
        Settle();
        HasNews = true;
        done?.Invoke(!hasEnded);
    }

    public void HangUp()
    {
        isHungUp = true;
        if (!IsBlocked) End();
    }

    /// <summary>Ends it as a broken cable does.</summary>
    public void Cut()
    {
        End();
        hasEnded = true;
    }

    /// <summary>Takes what has arrived, without waiting for more.</summary>
    public void Listen()
    {
        if (!IsBlocked && !IsGone && !hasEnded && socket.Poll(0, SelectMode.SelectRead)) Read();
    }

    /// <summary>Sends everything that waits, and reads until the server has answered.</summary>
    public void Settle()
    {
        HasNews = false;
        if (IsBlocked || IsGone) return;
        if (isHungUp || hasEnded)
        {
            End();
            return;
        }
        held.Add(ping);
        Flush();
        while (!hasEnded && pings.Contains(false)) Read();
    }

    private void Flush()
    {
        foreach (var frame in held)
        {
            if (hasEnded) break;
            if (frame.AsSpan().SequenceEqual(ping)) pings.Enqueue(!ReferenceEquals(frame, ping));
            try
            {
                socket.Send(frame);
            }
            catch (SocketException)
            {
                hasEnded = true;
            }
        }
        held.Clear();
    }

    private void Read()
    {
        var count = Receive();
        if (count == 0) hasEnded = true;
        var bytes = new ReadOnlySequence<byte>([.. rest, .. part.AsSpan(0, count)]);
        while (SocketFrame.TryCut(ref bytes, out var body) == ESocketFrame.Whole)
        {
            if (packets.TryRead(body.ToArray(), out var packet) && !(packet is PacketBase { MsgId: TcpMsgID.ACK_PONG } && !pings.Dequeue()))
                incoming.Enqueue(packet);
        }
        rest = bytes.ToArray();
    }

    /// <summary>Closes the connection, and waits until the server has noticed.</summary>
    private void End()
    {
        if (IsGone) return;
        IsGone = true;
        Flush();
        try
        {
            socket.Shutdown(SocketShutdown.Send);
            while (Receive() > 0) { }
        }
        catch (SocketException)
        {
            // It has ended already.
        }
        socket.Dispose();
    }

    private int Receive()
    {
        try
        {
            return socket.Receive(part);
        }
        catch (SocketException e) when (e.SocketErrorCode != SocketError.TimedOut)
        {
            return 0;
        }
    }
}
