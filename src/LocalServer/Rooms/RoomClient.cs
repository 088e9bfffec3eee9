/*
 * Turns the packets of one party-room connection into calls on the room server, which makes the
 * changes under its own lock. The server also sets and clears Room, and Take looks at it to decide
 * what fits. Take gives true when a packet was accepted, and false for unknown ones and those that
 * don't suit the present state.
 */
using Microsoft.AspNetCore.Connections;

namespace GameLib.LocalServer;

/// <summary>A player in the party rooms.</summary>
internal sealed class RoomClient(World world, RoomServer rooms, ConnectionContext connection) : SocketClient(world, connection, PacketIndex.ToRoomServer)
{
    /// <summary>Changed by the room server only.</summary>
    public Room? Room { get; set; }

    protected override void Join()
    {
    }

    /// <summary>
    /// With false the room hears the reason -1, disconnected, not 0, left. After an earlier leave
    /// Room is null and nothing more happens.
    /// </summary>
    protected override void Leave() => rooms.Leave(this, byItself: false);

    protected override bool Take(IChatActPacket packet)
    {
        switch (packet)
        {
            // True means only that the request was passed on: Enter itself answers a missing or
            // full room with an error packet.
            case SndGameRoomEntry entry when Room == null && (ENetRoomType)entry.RoomType is ENetRoomType.BattleRoyal or ENetRoomType.BattleRoyal_Bot:
                rooms.Enter(this, entry.RoomType, entry.RoomNo, entry.SlotIndex);
                return true;
            case SndMsgBase { MsgId: TcpMsgID.SND_NETROOM_LEAVE } when Room != null:
                rooms.Leave(this, byItself: true);
                return true;
            case SndReadyState { Ready: 0 or 1 } state:
                return rooms.InRoom(this, (room, seat) => room.SetReady(seat, state.Ready == 1));
            case SndTakeMotion motion:
                return rooms.InRoom(this, (room, _) => room.TellAll(new RcvNetRoomTakeMotion(Player, motion.Motion)));
            case SndMsgBase { MsgId: TcpMsgID.SND_NETROOM_TAKE_ROOM_INFO }:
                return rooms.InRoom(this, (room, _) => Send(room.Info()));
            case SndKickOutOfRoom kick:
                return rooms.Kick(this, kick.Sn, kick.SlotIndex);
            // Matching doesn't begin; the asker alone gets the CannotStart error.
            case SndMsgBase { MsgId: TcpMsgID.SND_NETROOM_START_MATCHING }:
                return rooms.InRoom(this, (_, _) => Send(new RcvNetRoomError(RoomServer.CannotStart)));
            case SndMsgBase { MsgId: TcpMsgID.SND_NETROOM_CANCEL_MATCHING }:
                return rooms.InRoom(this, (room, _) => room.TellAll(new RcvNetRoomCancelMatching()));
            case SndMsgBase { MsgId: TcpMsgID.SND_NETROOM_END_GAME_PLAY }:
                return Room != null;
            default:
                return false;
        }
    }
}
