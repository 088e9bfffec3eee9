namespace GameLib.Tests;

/// <summary>A player in the chat and in a duel.</summary>
internal sealed class Duellist : IDisposable
{
    public required ServerPlayer Player { get; init; }

    public required SocketPlayer Chat { get; init; }

    /// <summary>
    /// The connection to the duel. It sends pings as games do, since servers hang up on silent clients, and measure the silence in real
    /// time.
    /// </summary>
    public SocketPlayer Match
    {
        get;
        set
        {
            field = value;
            _ = Task.Run(() => StayAwake(value));
        }
    } = null!;

    public static async Task<Duellist> Join(ServerFixture server, string nick)
    {
        var player = await server.Join(nick);
        return new Duellist { Player = player, Chat = await SocketPlayer.Chat(player) };
    }

    /// <summary>Waits for the next invitation, and accepts it.</summary>
    public async Task Answer(byte fee = 0)
    {
        var invitation = await Chat.Next<NtfRoomInvitationArrvied>();
        Match = await SocketPlayer.Duel(Player, invitation.RoomAddr!, (ENetRoomType)invitation.RoomType, invitation.RoomNo, fee);
    }

    /// <summary>Waits for a state of the duel, for which time may have to pass.</summary>
    public async Task<AckPvpGameState> State(EDuelConnectState expected, Action? turn = null)
    {
        while (true)
        {
            var next = Match.Next<AckPvpGameState>();
            while (turn != null && !next.IsCompleted)
            {
                turn();
                await Task.Delay(5);
            }
            if (await next is var state && state.State == (sbyte)expected) return state;
        }
    }

    public async Task Refused<T>(T packet) where T : ChatActPacket
    {
        await Match.Send(packet);
        while ((await Match.Next<PacketBase>()).MsgId != TcpMsgID.ACK_INVALID_MSG) { }
    }

    public async Task<int> Hearts() => (await Player.Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance.heart;

    public async Task<(int Won, int Lost)> Record()
    {
        var record = await Player.Ask(new FNetProtocol.GetOneVsOneRecord.Req());
        return (record.win, record.lose);
    }

    private static async Task StayAwake(SocketPlayer match)
    {
        try
        {
            for (; ; await Task.Delay(1000)) await match.Send(new SndMsgBase(TcpMsgID.REQ_PING));
        }
        catch (Exception e) when (e is IOException or InvalidOperationException)
        {
            // The match is over.
        }
    }

    public void Dispose()
    {
        Match?.Dispose();
        Chat.Dispose();
        Player.Dispose();
    }
}
