/*
 * Guards the way from the friend list to an invitation. Friends who already sit in the party are
 * filtered out of the list, and the chosen one passes three checks, each ending in a notice,
 * before the room sends the request and the seat shows it.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;

namespace GameLib.Pvp;

/// <summary>The friends whom the player can ask into the party.</summary>
public sealed class BattleRoyalAccessingFriend(BattleRoyalRoom room) : PvpAccessingFriend
{
    public override bool IsAlreadyInTheRoom(long _sn) => room.main.userController.IsAlreadyInTheRoom(_sn);

    public override void SendInvitation(long _sn)
    {
        if (IsAlreadyInTheRoom(_sn))
        {
            MenuGate.Notice("SYS_NOTICE_ALREADY_IN_THE_ROOM");
            return;
        }
        if (room.main.userController.IsAnybodyPlaying())
        {
            MenuGate.Notice("SYS_NOTICE_ROOM_STILL_PLAYING");
            return;
        }
        if (!CommonModulesInstance.instance.netChatClient.isConnected)
        {
            // Invitations are sent over the connection of the chat.
            MenuGate.Notice("SYS_POPUP_PVP_INVITATION_FAIL");
            return;
        }
        // The request and the seat's new state must carry the same slot, or the waiting mark would
        // appear on another seat than the one offered.
        room.BattleRoyalInviteToRoom(_sn, selectSlot_);
        base.SendInvitation(_sn);
        room.main.userController.RefreshInvitationState(selectSlot_, _sn, EBattleRoyalUserState.Inviting);
    }

    protected override List<long> FilterAccessingFriendSn(List<long> _sns) => _sns.FindAll(sn => !room.IsJoinUser(sn));
}
