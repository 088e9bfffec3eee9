using System.Buffers;
using System.Net;
using System.Threading.Channels;
using GameLib.Wire;
using Microsoft.AspNetCore.Connections;

namespace GameLib.LocalServer;

/// <summary>A connection to a socket server, with its frames, session and pings. The client is identified by the session alone, never by its packets.</summary>
internal abstract class SocketClient(ServerWorld world, ConnectionContext connection, PacketIndex packets)
{
    private const int Accepted = 0, Refused = -2;

    /// <summary>Frames that may wait for a slow client before it is disconnected.</summary>
    private const int MostWaiting = 1024;

    /// <summary>Packets that a client may send at once, and per second: more than any play needs.</summary>
    private const int Burst = 200, PerSecond = 50;

    /// <summary>After how many ticks a connection without a session is closed.</summary>
    private const int UntilSession = 20;

    /// <summary>The unit in which silence is counted. A machine that stands still has no ticks, while its clients' packets wait to be read.</summary>
    private static readonly TimeSpan tick = TimeSpan.FromSeconds(1);

    /// <summary>How long a disconnected client may take to read the remaining packets.</summary>
    private static readonly TimeSpan farewell = TimeSpan.FromSeconds(10);

    private readonly Channel<byte[]> outgoing = Channel.CreateBounded<byte[]>(MostWaiting);

    /// <summary>Locked while a packet is handled and while the connection ends, so that nothing is handled after the end.</summary>
    private readonly Lock turn = new();

    private bool isOver;
    private int ticks, heardAt;

    /// <summary>The name or address under which the player's game reaches this machine.</summary>
    private string host = "";

    private readonly Allowance allowance = new(world.Clock, Burst, PerSecond);

    public long Player { get; private set; }

    public string Nick { get; private set; } = "";

    public ushort Grade { get; private set; }

    /// <summary>Takes over a changed name or grade.</summary>
    public void Introduce(string nick, int grade) => (Nick, Grade) = (nick, (ushort)grade);

    public string Token { get; private set; } = "";

    protected ServerWorld World => world;

    /// <summary>After how many silent ticks other players stop waiting for a client.</summary>
    protected virtual int LongestSilence => int.MaxValue;

    public async Task Run()
    {
        var writing = Write();
        using var clock = new PeriodicTimer(tick);
        _ = Count(clock);
        try
        {
            Send(new PacketBase(TcpMsgID.ACK_WELCOME));
            while (await Read()) { }
        }
        catch (Exception e) when (e is IOException or OperationCanceledException or ConnectionResetException or InvalidOperationException)
        {
            // The client has disconnected, or was disconnected.
        }
        catch (Exception e)
        {
            world.Log($"A connection failed: {e}");
        }
        finally
        {
            End();
            await writing;
        }
    }

    /// <summary>Queues a packet without waiting.</summary>
    public void Send<T>(T packet) where T : IChatActPacket => SendFrame(SocketFrame.Of(packet));

    /// <inheritdoc cref="Send"/>
    public void SendFrame(byte[] frame)
    {
        if (!outgoing.Writer.TryWrite(frame)) connection.Abort();
    }

    /// <summary>Counts something that others see. Returns false when the client has sent too much.</summary>
    public bool TrySpeak() => world.Connections.LinesOf(this).Take();

    /// <summary>Ignores further packets, sends what waits, then disconnects.</summary>
    public void End()
    {
        lock (turn)
        {
            if (isOver) return;
            isOver = true;
            if (Player != 0)
            {
                world.Connections.Remove(this);
                try
                {
                    Leave();
                }
                catch (Exception e)
                {
                    world.Log($"The end of a connection failed: {e}");
                }
            }
            outgoing.Writer.TryComplete();
        }
        _ = HangUp();
    }

    /// <summary>The address of another port of this server, as this client reaches it.</summary>
    public string AddressOf(int port) => World.AddressOf(port, host);

    /// <summary>Called when the session has been accepted.</summary>
    protected abstract void Join();

    /// <summary>Handles a packet. Returns false when it is not valid now.</summary>
    protected abstract bool Take(IChatActPacket packet);

    /// <summary>Called when the connection has ended.</summary>
    protected abstract void Leave();

    /// <summary>Tells the game that somebody else signed in, over the one connection that is meant for it.</summary>
    public virtual void TellReplaced()
    {
    }

    /// <summary>Closes the socket after a while, as a client that doesn't read would otherwise keep it for ever.</summary>
    private async Task HangUp()
    {
        await Task.Delay(farewell);
        connection.Abort();
    }

    /// <summary>
    /// Counts the ticks. Those that a busy machine misses are left out: if they came later, all at once, every client would seem to have
    /// been silent.
    /// </summary>
    private async Task Count(PeriodicTimer clock)
    {
        while (await clock.WaitForNextTickAsync()) Tick();
    }

    private void Tick()
    {
        ticks++;
        if (Player == 0 ? ticks > UntilSession : ticks - heardAt > LongestSilence) connection.Transport.Input.CancelPendingRead();
    }

    private async Task<bool> Read()
    {
        var read = await connection.Transport.Input.ReadAsync();
        heardAt = ticks;
        var bytes = read.Buffer;
        while (true)
        {
            switch (SocketFrame.TryCut(ref bytes, out var body))
            {
                case ESocketFrame.Broken:
                    return false;
                case ESocketFrame.Partial:
                    connection.Transport.Input.AdvanceTo(bytes.Start, bytes.End);
                    return !read.IsCompleted && !read.IsCanceled;
                default:
                    if (!allowance.Take() || !packets.TryRead(body.ToArray(), out var packet)) return false;
                    lock (turn)
                    {
                        if (isOver) return false;
                        if (!TryAnswer(packet)) return false;
                    }
                    break;
            }
        }
    }

    /// <summary>Handles a packet. Returns false after a fault of the server's own, which must not look like a lost connection.</summary>
    private bool TryAnswer(IChatActPacket packet)
    {
        try
        {
            if (!Answer(packet)) Send(new PacketBase(TcpMsgID.ACK_INVALID_MSG));
            return true;
        }
        catch (Exception e)
        {
            world.Log($"{packet.MsgId} failed: {e}");
            return false;
        }
    }

    private bool Answer(IChatActPacket packet)
    {
        switch (packet)
        {
            case SndMsgBase { MsgId: TcpMsgID.REQ_PING }:
                Send(new PacketBase(TcpMsgID.ACK_PONG));
                return true;
            case ReqSession session:
                return SignIn(session.Token ?? "");
            default:
                return Player != 0 && Take(packet);
        }
    }

    private bool SignIn(string token)
    {
        if (Player != 0) return false;
        Token = token;
        // All in one transaction: a session that ends at the same time either refuses the connection or finds and ends it.
        var last = world.Store.Transact(() =>
        {
            (Player, Nick, Grade, host) = world.Store.Row(
                $"SELECT sn, nick, grade, host FROM session JOIN player USING (sn) WHERE token = {token}",
                static row => (row.GetInt64(0), row.GetString(1), (ushort)row.GetInt32(2), row.GetString(3)), (0, "", (ushort)0, ""));
            return Player != 0 ? world.Connections.Add(this) : null;
        });
        // Sessions of older servers have no host.
        if (host.Length == 0 && connection.LocalEndPoint is IPEndPoint own) host = own.Address.ToString();
        last?.End();
        Send(new AckSession(Player != 0 ? (sbyte)Accepted : (sbyte)Refused));
        if (Player != 0) Join();
        return true;
    }

    private async Task Write()
    {
        try
        {
            while (await outgoing.Reader.WaitToReadAsync())
            {
                while (outgoing.Reader.TryRead(out var frame)) connection.Transport.Output.Write(frame);
                await connection.Transport.Output.FlushAsync();
            }
            connection.Transport.Input.CancelPendingRead();
        }
        catch (Exception e) when (e is IOException or ConnectionResetException or InvalidOperationException)
        {
            connection.Abort();
        }
    }
}
