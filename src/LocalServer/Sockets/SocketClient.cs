using System.Buffers;
using System.Net;
using System.Threading.Channels;
using GameLib.Wire;
using Microsoft.AspNetCore.Connections;

namespace GameLib.LocalServer;

/// <summary>
/// One connection to a socket server: frames, the session, and the pings. Who the client is comes from the session alone,
/// never from its packets.
/// </summary>
internal abstract class SocketClient(ServerWorld world, ConnectionContext connection, PacketIndex packets)
{
    private const int Accepted = 0, Refused = -2;

    /// <summary>Frames that may wait for a slow client before it is disconnected.</summary>
    private const int MostWaiting = 1024;

    /// <summary>Packets that a client may send at once, and per second: more than any play needs.</summary>
    private const int Burst = 200, PerSecond = 50;

    /// <summary>A connection that has no session after so many ticks is closed.</summary>
    private const int UntilSession = 20;

    /// <summary>
    /// Patience is counted in ticks. While the machine stands still there are none, however long it takes, and what the
    /// clients say meanwhile waits to be read.
    /// </summary>
    private static readonly TimeSpan tick = TimeSpan.FromSeconds(1);

    /// <summary>How long a client that is hung up on may take to hear the rest.</summary>
    private static readonly TimeSpan farewell = TimeSpan.FromSeconds(10);

    private readonly Channel<byte[]> outgoing = Channel.CreateBounded<byte[]>(MostWaiting);

    /// <summary>Held while a packet is taken and while the connection ends, so that nothing is taken after the end.</summary>
    private readonly Lock turn = new();

    private bool isOver;
    private int ticks, heardAt;

    /// <summary>This machine, as the player's game reaches it.</summary>
    private string host = "";

    private readonly Allowance allowance = new(world.Clock, Burst, PerSecond);

    public long Player { get; private set; }

    public string Nick { get; private set; } = "";

    public ushort Grade { get; private set; }

    /// <summary>Takes over a changed name or grade.</summary>
    public void Introduce(string nick, int grade) => (Nick, Grade) = (nick, (ushort)grade);

    public string Token { get; private set; } = "";

    protected ServerWorld World => world;

    /// <summary>For how many ticks a client may be silent before others stop waiting for it.</summary>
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

    /// <summary>Sends without waiting.</summary>
    public void Send<T>(T packet) where T : IChatActPacket => SendFrame(SocketFrame.Of(packet));

    /// <inheritdoc cref="Send"/>
    public void SendFrame(byte[] frame)
    {
        if (!outgoing.Writer.TryWrite(frame)) connection.Abort();
    }

    /// <summary>Whether the client may send something that others see. Counts it as sent.</summary>
    public bool TrySpeak() => world.Connections.LinesOf(this).Take();

    /// <summary>Takes nothing more from the client, sends what waits, then hangs up.</summary>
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

    /// <summary>Runs when the session has been accepted.</summary>
    protected abstract void Join();

    /// <summary>Handles a packet; false when it is not valid now.</summary>
    protected abstract bool Take(IChatActPacket packet);

    /// <summary>Runs when the connection has ended.</summary>
    protected abstract void Leave();

    /// <summary>Tells the game that somebody else signed in. Of its connections one has to.</summary>
    public virtual void TellReplaced()
    {
    }

    /// <summary>Without this, a client that doesn't read would keep its connection for ever.</summary>
    private async Task HangUp()
    {
        await Task.Delay(farewell);
        connection.Abort();
    }

    /// <summary>On a busy machine ticks are left out. If they came later, all at once, everybody would seem to have been silent.</summary>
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

    /// <summary>False after a fault of the server's own, which must not pass for a lost connection.</summary>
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
        // In one transaction: a session that ends at the same time either refuses the connection or finds and ends it.
        var last = world.Store.Transact(() =>
        {
            (Player, Nick, Grade, host) = world.Store.Row(
                $"SELECT sn, nick, grade, host FROM session JOIN player USING (sn) WHERE token = {token}",
                static row => (row.GetInt64(0), row.GetString(1), (ushort)row.GetInt32(2), row.GetString(3)), (0, "", (ushort)0, ""));
            return Player != 0 ? world.Connections.Add(this) : null;
        });
        // Sessions of older servers have none.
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
