using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>Friends for a duel: to choose one makes the room, into which they are asked then.</summary>
public sealed class PvpDuelAccessingFriend : PvpAccessingFriend
{
    private readonly PvpDuelRoom room;

    public PvpDuelAccessingFriend(PvpDuelRoom room)
    {
        this.room = room;
        // Nobody waits for a question that was never sent.
        room.invited = base.SendInvitation;
    }

    public override void SendInvitation(long _sn) => room.CreateDuelRoom(_sn, ENetRoomType.Duel_Friendly);
}
