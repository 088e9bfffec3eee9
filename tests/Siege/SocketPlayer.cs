using System.Buffers;
using System.Net;
using System.Net.Sockets;

namespace GameLib.Tests;

/// <summary>Speaks to one of the socket servers as the game does.</summary>
public sealed class SocketPlayer : IDisposable
{
    private readonly TcpClient client = new() { NoDelay = true };
    private readonly PacketIndex packets;
    private byte[] received = [];

    private SocketPlayer(PacketIndex packets) => this.packets = packets;

    /// <summary>Connects and shows a session, after which the server's welcome and its answer are read.</summary>
    public static async Task<SocketPlayer> Connect(string address, PacketIndex packets, string token)
    {
        var player = new SocketPlayer(packets);
        await player.client.ConnectAsync(IPEndPoint.Parse(address));
        await player.Next<PacketBase>();
        await player.Send(new ReqSession(token));
        return player;
    }

    /// <summary>In the chat, in a channel.</summary>
    public static async Task<SocketPlayer> Chat(ServerPlayer player, byte channel = 1)
    {
        var chat = await Connect((await player.Ask(new FNetProtocol.GetChatServerInfo.Req())).addr, PacketIndex.FromChatServer, player.Token);
        await chat.Next<AckSession>();
        await chat.Send(new ReqEnterCh(channel));
        await chat.Next<AckEnterCh>();
        return chat;
    }

    /// <summary>In a party room; number 0 for a new one.</summary>
    public static async Task<SocketPlayer> Room(ServerPlayer player, string? address = null)
    {
        address ??= (await player.Ask(new FNetProtocol.GetGameRoomServer.Req())).addr;
        var room = await Connect(address, PacketIndex.FromRoomServer, player.Token);
        await room.Next<AckSession>();
        return room;
    }

    /// <summary>On the server of the matches, and asking for entry into one.</summary>
    public static async Task<SocketPlayer> Duel(ServerPlayer player, string address, ENetRoomType type, long number, byte fee = 0)
    {
        var match = await Connect(address, PacketIndex.FromPvpServer, player.Token);
        await match.Next<AckSession>();
        await match.Send(new ReqPvpGameEntry((byte)type, fee, number));
        return match;
    }

    public async Task Send<T>(T packet) where T : IChatActPacket => await SendRaw(SocketFrame.Of(packet));

    public async Task SendRaw(ReadOnlyMemory<byte> bytes) => await client.GetStream().WriteAsync(bytes);

    /// <summary>The next packet of a kind; others before it are passed over.</summary>
    public async Task<T> Next<T>() where T : class, IChatActPacket
    {
        while (true)
            if ((await Next() ?? throw new IOException("The server hung up.")) is T packet)
                return packet;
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
                if (packets.TryRead(body.ToArray(), out var packet)) return packet;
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
