using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>The friends whom the player can ask for a duel. Choosing one makes a room, into which the friend is then invited.</summary>
public sealed class PvpDuelAccessingFriend : PvpAccessingFriend
{
    private readonly PvpDuelRoom room;

    public PvpDuelAccessingFriend(PvpDuelRoom room)
    {
        this.room = room;
        // The pause until the next invitation begins only once this one was really sent.
        room.invited = base.SendInvitation;
    }

    public override void SendInvitation(long _sn) => room.CreateDuelRoom(_sn, ENetRoomType.Duel_Friendly);
}
