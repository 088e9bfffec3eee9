/*
 * Turns the packets of one player's room connection into calls on a party. The party is opened or
 * looked up on entry and kept in a field, and later packets act on it. Each case of the switch
 * returns whether the packet was accepted; without a party the answer is false, except for a
 * motion dropped by the speaking limit.
 */
using GameLib.Wire;
using Microsoft.AspNetCore.Connections;

namespace GameLib.LocalServer;

/// <summary>The connection of a player who is in a party or about to enter one.</summary>
internal sealed class PartyClient(ServerWorld world, ConnectionContext connection) : SocketClient(world, connection, PacketIndex.ToRoomServer)
{
    /// <summary>
    /// Stays set after leaving or a failed entry, so being a member is asked with Has, not by a
    /// null check.
    /// </summary>
    private Party? party;

    protected override int LongestSilence => LiveRoom.LongestSilenceSeconds;

    protected override void Join()
    {
    }

    protected override void Leave() => party?.Leave(this, isGone: true);

    protected override bool Take(IChatActPacket packet)
    {
        switch (packet)
        {
            // A member can't enter again, but someone who has left or was turned away can.
            case SndGameRoomEntry entry when party?.Has(this) != true && (ENetRoomType)entry.RoomType is ENetRoomType.BattleRoyal or ENetRoomType.BattleRoyal_Bot:
                Enter(entry);
                return true;
            case SndMsgBase { MsgId: TcpMsgID.SND_NETROOM_LEAVE } when party?.Has(this) == true:
                party.Leave(this, isGone: false);
                return true;
            case SndReadyState { Ready: 0 or 1 } state:
                return party?.SetReady(this, state.Ready == 1) == true;
            case SndTakeMotion motion:
                // A motion that comes too soon after others is dropped, yet counts as accepted.
                return !TrySpeak() || party?.Dance(this, motion.Motion) == true;
            case SndMsgBase { MsgId: TcpMsgID.SND_NETROOM_TAKE_ROOM_INFO }:
                return party?.Describe(this) == true;
            case SndKickOutOfRoom kick:
                return party?.Kick(this, kick.Sn, kick.SlotIndex) == true;
            case SndMsgBase { MsgId: TcpMsgID.SND_NETROOM_START_MATCHING } when party?.Has(this) == true:
                party.StartMatching(this);
                return true;
            case SndMsgBase { MsgId: TcpMsgID.SND_NETROOM_CANCEL_MATCHING }:
                return party?.CancelMatching(this) == true;
            case SndMsgBase { MsgId: TcpMsgID.SND_NETROOM_END_GAME_PLAY }:
                return party?.EndPlay(this) == true;
            default:
                return false;
        }
    }

    /// <summary>Enters the party that the player was invited to, or a new one if its number is 0.</summary>
    private void Enter(SndGameRoomEntry entry)
    {
        var type = (ENetRoomType)entry.RoomType;
        if (entry.RoomNo == 0)
        {
            party = World.Live.Open(new Party(World, type));
            // The seat is granted first because the opener then goes through the same Enter as
            // invited players.
            party.Grant(Player, entry.SlotIndex);
        }
        else
        {
            // A number that belongs to another kind of room gives null, just like an unknown one,
            // and is answered with Gone.
            party = World.Live.Find(entry.RoomNo) as Party;
        }
        var error = party?.Type == type ? party.Enter(this) : Party.Gone;
        if (error != 0) Send(new RcvNetRoomError(error));
    }
}
