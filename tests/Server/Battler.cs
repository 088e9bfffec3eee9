using System.Collections.Concurrent;

namespace GameLib.Tests;

/// <summary>A player in a party and in a battle royal, who hears everything and says only what the test says.</summary>
internal sealed class Battler : IDisposable
{
    private readonly ConcurrentQueue<IChatActPacket> heard = new();

    public required ServerPlayer Player { get; init; }

    public required SocketPlayer Party { get; init; }

    /// <summary>Another player, who has to stay connected while this one waits.</summary>
    public Battler? Companion { get; set; }

    public SocketPlayer Battle { get; private set; } = null!;

    public static async Task<Battler> Join(ServerFixture server, string nick)
    {
        var player = await server.Join(nick);
        var party = await SocketPlayer.Room(player);
        await party.Send(new SndGameRoomEntry((sbyte)ENetRoomType.BattleRoyal, 0, 0));
        await party.Next<RcvNetRoomEntry>();
        return new Battler { Player = player, Party = party };
    }

    /// <summary>Has the party matched, and joins the battle to which it is sent.</summary>
    public async Task Start(byte fee)
    {
        await Party.Send(new SndMsgBase(TcpMsgID.SND_NETROOM_START_MATCHING));
        var match = await Party.Next<RcvNetRoomStartMatching>();
        Battle = await SocketPlayer.Connect(match.Addr!, PacketIndex.FromPvpServer, Player.Token);
        await Battle.Next<AckSession>();
        await Battle.Send(new SndBattleRoyalEntry((byte)ENetRoomType.BattleRoyal, fee, match.GameNo));
        _ = Task.Run(async () =>
        {
            try
            {
                while (await Battle.Next() is { } packet) heard.Enqueue(packet);
            }
            catch (Exception e) when (e is OperationCanceledException or ObjectDisposedException or InvalidOperationException)
            {
                // The test is over.
            }
        });
    }

    public Task Say(sbyte message) => Battle.Send(new SndMsgBase(message));

    /// <summary>Lets time pass until a packet of this type arrives that meets the condition.</summary>
    public async Task<T> Hear<T>(ServerFixture server, Func<T, bool> fits) where T : class
    {
        const int leastTurns = 5000, leastTime = 60_000;
        var (toldAt, began) = (0L, Environment.TickCount64);
        for (var turns = 0; turns < leastTurns || Environment.TickCount64 - began < leastTime; turns++)
        {
            while (heard.TryDequeue(out var packet))
            {
                if (packet is T found && fits(found))
                    return found;
            }
            // Servers hang up on silent clients, and measure the silence in real time.
            if (Environment.TickCount64 - toldAt > 500)
            {
                toldAt = Environment.TickCount64;
                await StayAwake();
            }
            server.Clock.Turn(TimeSpan.FromSeconds(0.25));
            await Task.Delay(1);
        }
        throw new TimeoutException($"Nothing like {typeof(T).Name} was heard.");
    }

    /// <summary>Tells the server that this player and the companion are still there.</summary>
    public async Task StayAwake()
    {
        await Say(TcpMsgID.REQ_PING);
        await Party.Send(new SndMsgBase(TcpMsgID.REQ_PING));
        if (Companion != null) await Companion.StayAwake();
    }

    public Task<RcvBattleRoyalState> State(ServerFixture server, EBattleRoyalConnectState state) =>
        Hear<RcvBattleRoyalState>(server, heard => heard.State == (sbyte)state);

    public async Task<int> Hearts() => (await Player.Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance.heart;

    public void Dispose()
    {
        Battle?.Dispose();
        Party.Dispose();
        Player.Dispose();
    }
}
