using System.Buffers;
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

namespace GameLib.Tests;

/// <summary>A player's connection to one of the socket servers.</summary>
public sealed class SocketPlayer : IDisposable
{
    private static readonly TimeSpan frame = TimeSpan.FromSeconds(1 / 20.0), untilPing = TimeSpan.FromSeconds(3);

    private readonly TcpClient client = new() { NoDelay = true };
    private readonly PacketIndex packets;
    private byte[] received = [];

    /// <summary>All packets that told of changes of the player's record.</summary>
    public ConcurrentQueue<RecvChanges> Told { get; } = new();

    private SocketPlayer(PacketIndex packets) => this.packets = packets;

    /// <summary>Connects, reads the server's welcome and sends the player's session. The caller has to read the answer.</summary>
    public static async Task<SocketPlayer> Connect(string address, PacketIndex packets, string token)
    {
        var player = new SocketPlayer(packets);
        await player.client.ConnectAsync(IPEndPoint.Parse(address));
        await player.Next<PacketBase>();
        await player.Send(new ReqSession(token));
        return player;
    }

    /// <summary>Connects a player to a channel of the chat.</summary>
    public static async Task<SocketPlayer> Chat(ServerPlayer player, byte channel = 1)
    {
        var chat = await Connect((await player.Ask(new FNetProtocol.GetChatServerInfo.Req())).addr, PacketIndex.FromChatServer, player.Token);
        await chat.Next<AckSession>();
        await chat.Send(new ReqEnterCh(channel));
        await chat.Next<AckEnterCh>();
        return chat;
    }

    /// <summary>Connects a player to the server of the party rooms, without entering one.</summary>
    public static async Task<SocketPlayer> Room(ServerPlayer player, string? address = null)
    {
        address ??= (await player.Ask(new FNetProtocol.GetGameRoomServer.Req())).addr;
        var room = await Connect(address, PacketIndex.FromRoomServer, player.Token);
        await room.Next<AckSession>();
        return room;
    }

    /// <summary>Connects a player to the server of the matches, and asks for entry into a duel.</summary>
    public static async Task<SocketPlayer> Duel(ServerPlayer player, string address, ENetRoomType type, long number, byte fee = 0)
    {
        var match = await Connect(address, PacketIndex.FromPvpServer, player.Token);
        await match.Next<AckSession>();
        await match.Send(new ReqPvpGameEntry((byte)type, fee, number));
        return match;
    }

    /// <summary>Has a party of one matched at once, connects its player to the battle, and asks for entry.</summary>
    public static async Task<SocketPlayer> Battle(ServerPlayer player, byte fee)
    {
        const byte royal = (byte)ENetRoomType.BattleRoyal;
        using var room = await Room(player);
        await room.Send(new SndGameRoomEntry((sbyte)royal, 0, 0));
        await room.Next<RcvNetRoomEntry>();
        await room.Send(new SndMsgBase(TcpMsgID.SND_NETROOM_START_MATCHING));
        var match = await room.Next<RcvNetRoomStartMatching>();
        var battle = await Connect(match.Addr!, PacketIndex.FromPvpServer, player.Token);
        await battle.Next<AckSession>();
        await battle.Send(new SndBattleRoyalEntry(royal, fee, match.GameNo));
        return battle;
    }

    /// <summary>Stays connected as the game does, with a ping every few seconds. Throws when the server refuses a packet or hangs up.</summary>
    /// <param name="hear">Called with each packet that the server sends, until it returns true.</param>
    /// <param name="step">Called in every frame with the seconds since the last one.</param>
    public async Task Stay(Func<IChatActPacket, Task<bool>> hear, Func<float, Task>? step = null)
    {
        var watch = Stopwatch.StartNew();
        var (stepped, pinged) = (watch.Elapsed, watch.Elapsed);
        for (var next = Next(); ;)
        {
            await Task.WhenAny(next, Task.Delay(frame));
            if (watch.Elapsed - pinged > untilPing)
            {
                pinged = watch.Elapsed;
                await Send(new SndMsgBase(TcpMsgID.REQ_PING));
            }
            while (next.IsCompleted)
            {
                var packet = await next ?? throw new IOException("The server hung up.");
                if (packet.MsgId == TcpMsgID.ACK_INVALID_MSG) throw new InvalidOperationException("The server refused a packet.");
                if (await hear(packet)) return;
                next = Next();
            }
            var now = watch.Elapsed;
            if (step != null) await step((float)(now - stepped).TotalSeconds);
            stepped = now;
        }
    }

    public async Task Send<T>(T packet) where T : IChatActPacket => await SendRaw(SocketFrame.Of(packet));

    public async Task SendRaw(ReadOnlyMemory<byte> bytes) => await client.GetStream().WriteAsync(bytes);

    /// <summary>The next packet of a kind; others before it are passed over.</summary>
    public async Task<T> Next<T>() where T : class, IChatActPacket
    {
        while (true)
        {
            if ((await Next() ?? throw new IOException("The server hung up.")) is T packet)
                return packet;
        }
    }

    /// <summary>The next packet, or null when the server hung up.</summary>
    public async Task<IChatActPacket?> Next()
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(20));
        while (true)
        {
            var bytes = new ReadOnlySequence<byte>(received);
            if (SocketFrame.TryCut(ref bytes, out var body) == ESocketFrame.Whole)
            {
                received = bytes.ToArray();
                if (packets.TryRead(body.ToArray(), out var packet) && packet is RecvChanges { News: { } news } told)
                {
                    Told.Enqueue(told);
                    packets.TryRead(news, out packet);
                }
                if (packet != null) return packet;
                throw new InvalidDataException("The server sent something unknown.");
            }
            var more = new byte[4096];
            int length;
            try
            {
                length = await client.GetStream().ReadAsync(more, patience.Token);
            }
            catch (IOException)
            {
                return null;
            }
            if (length == 0) return null;
            received = [.. received, .. more.AsSpan(0, length)];
        }
    }

    public void Dispose() => client.Dispose();
}
