using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>Friends for a duel: to ask one makes the room.</summary>
public sealed class PvpDuelAccessingFriend(PvpDuelRoom room) : PvpAccessingFriend
{
    public override void SendInvitation(long _sn)
    {
        // Whoever was chosen before hasn't been asked yet: the list closes with the question.
        TakeBack(room.currInvitationFriendSn);
        room.CreateDuelRoom(_sn, ENetRoomType.Duel_Friendly);
        base.SendInvitation(_sn);
    }
}
