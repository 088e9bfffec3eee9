using GameLib.Wire;
using Microsoft.AspNetCore.Connections;

namespace GameLib.LocalServer;

/// <summary>A player in a duel or a battle royal.</summary>
internal sealed class MatchClient(ServerWorld world, ConnectionContext connection) : SocketClient(world, connection, PacketIndex.ToPvpServer)
{
    private Match? match;

    /// <summary>The changes to the player's record that the match's next packet reports.</summary>
    public Changes Changes { private get; set; }

    /// <summary>Sends the player a packet of the match.</summary>
    public void Tell(byte[] body)
    {
        if (Changes.IsNone) SendFrame(SocketFrame.Around(body));
        else Send(new RecvChanges(Changes.Now, Changes.Since, body));
        Changes = default;
    }

    protected override int LongestSilence => LiveRoom.LongestSilenceSeconds;

    protected override void Join()
    {
    }

    /// <summary>
    /// Called when the connection has ended. The match's last packet may be lost, as players who give up disconnect at once, so the chat
    /// reports the changes again.
    /// </summary>
    protected override void Leave()
    {
        match?.Drop(this);
        World.Chat.TellChanges(Player);
    }

    protected override bool Take(IChatActPacket packet)
    {
        var now = World.Clock.GetUtcNow().ToUnixTimeSeconds();
        switch (packet)
        {
            case ReqPvpGameEntry entry:
                if (!Enter(entry.DuelNo, entry.DuelType, entry.Heart)) Send(new AckPvpGameState(entry.DuelNo, 0, (sbyte)EDuelConnectState.Nothing, now, 0, [], [], 0));
                return true;
            case SndBattleRoyalEntry entry:
                if (!Enter(entry.BattleNo, entry.BattleType, entry.Heart))
                    Send(new RcvBattleRoyalState(entry.BattleNo, 0, (sbyte)EBattleRoyalConnectState.Nothing, now, 0, 0, 0, 0, 0));
                return true;
            default:
                return match?.Take(this, packet) == true;
        }
    }

    private bool Enter(long number, byte type, byte fee)
    {
        if (World.Live.Find(number) is not Match found || (byte)found.Type != type) return false;
        match?.Drop(this);
        match = found;
        return found.Enter(this, fee);
    }
}
