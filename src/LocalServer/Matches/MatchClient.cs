using Microsoft.AspNetCore.Connections;

namespace GameLib.LocalServer;

/// <summary>A player on the way into a match.</summary>
internal sealed class MatchClient(World world, ConnectionContext connection) : SocketClient(world, connection, PacketIndex.ToPvpServer)
{
    protected override void Join()
    {
    }

    protected override void Leave()
    {
    }

    /// <summary>Matches are not held yet: whoever wants to enter one learns that there is none of that number.</summary>
    protected override bool Take(IChatActPacket packet)
    {
        var now = World.Clock.GetUtcNow().ToUnixTimeSeconds();
        switch (packet)
        {
            case ReqPvpGameEntry entry:
                Send(new AckPvpGameState(entry.DuelNo, 0, (sbyte)EDuelConnectState.MatchWaitingTimeOut, now, 0, [], [], 0));
                return true;
            case SndBattleRoyalEntry entry:
                Send(new RcvBattleRoyalState(entry.BattleNo, 0, (sbyte)EBattleRoyalConnectState.LoadingTimeOut, now, 0, 0, 0, 0, 0));
                return true;
            default:
                return false;
        }
    }
}
