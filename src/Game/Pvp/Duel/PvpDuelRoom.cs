using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>A room for two that the player makes, and the friend who is asked into it.</summary>
public sealed class PvpDuelRoom : Component, IWaitingRoom
{
    private const sbyte UnableToCome = 2, NotAsked = -1;

    /// <summary>Whether the server has yet to confirm that it has passed on the invitation.</summary>
    private bool isAsking;

    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    /// <summary>The friend who is being invited; 0 for none.</summary>
    public long currInvitationFriendSn { get; private set; }

    /// <summary>Called with the friend's number when the invitation is on its way.</summary>
    public Action<long>? invited { get; set; }

    /// <summary>Called when the friend has been invited, or can't be.</summary>
    public Action? asked { get; set; }

    /// <param name="_to_sn">The friend, or 0 for one of the server's own players.</param>
    /// <param name="_room_type">The kind of duel.</param>
    public void CreateDuelRoom(long _to_sn, ENetRoomType _room_type)
    {
        var isMaking = Root.netDuelConnector.IsProcessing();
        // A room that is still being made is for the friend who was asked last.
        if (!isMaking || currInvitationFriendSn != 0) currInvitationFriendSn = _to_sn;
        if (isMaking) return;
        Root.pvpDuel.RefreshMatchType(_room_type);
        var entry = Root.netDuelConnector.entry;
        entry.WhenLeft(DuelInviteCancel);
        ANetManager.GetMatchDuelServer((byte)_room_type, (number, address) =>
        {
            // The player may have left the lobby, or chosen something else.
            if (entry.IsOver || currInvitationFriendSn != _to_sn) return;
            Root.pvpDuel.duelNo = number;
            Root.netDuelConnector.Connect(new SNetConnectInfo(address, _room_type, number, -1), null);
        });
    }

    public void DuelInviteToRoom()
    {
        isAsking = true;
        if (Root.netChatClient.isConnected)
        {
            Ask(1);
            invited?.Invoke(currInvitationFriendSn);
        }
        else
        {
            OnRecvInviteRoomResult(NotAsked);
        }
    }

    public bool Asks(long friend) => friend == currInvitationFriendSn && friend != 0;

    /// <summary>Whether the player can leave this room for a friend's: only for the friend whom they are waiting for.</summary>
    public bool CanLeaveFor(long friend) => Asks(friend);

    public void LeaveForFriend() => asked?.Invoke();

    /// <summary>Withdraws the invitation.</summary>
    public void DuelInviteCancel()
    {
        if (currInvitationFriendSn != 0) Ask(0);
        currInvitationFriendSn = 0;
    }

    /// <summary>Leaves the room on the server.</summary>
    public static void Leave() => Root.netDuelConnector.Send(TcpMsgID.REQ_PVP_GAME_CANCEL);

    protected override void OnWake()
    {
        Root.netDuelConnector.waitingRoom = this;
        Root.netChatClient.On<RcvInviteToRoom>(answer => OnRecvInviteRoomResult(answer.ResCode)).AddTo(this);
        Root.netChatClient.state.Subscribe(this, static (state, room) =>
        {
            if (state == SockClient.State.Disconnected && room.isAsking) room.OnRecvInviteRoomResult(NotAsked);
        }).AddTo(this);
        Root.netChatClient.On<RcvDeclineRoomInvitation>(no => OnRecvDeclineRoomInvitation(no.FrSn, no.FrNick ?? "", no.RejectCode)).AddTo(this);
    }

    protected override void OnDestroy()
    {
        if (Root.netDuelConnector.waitingRoom == this) Root.netDuelConnector.waitingRoom = null;
    }

    private void OnRecvInviteRoomResult(sbyte code)
    {
        isAsking = false;
        // The answer may be about a party's invitation, which uses the same connection.
        if (currInvitationFriendSn == 0) return;
        asked?.Invoke();
        if (code == 0) return;
        currInvitationFriendSn = 0;
        MenuGate.Notice("SYS_POPUP_PVP_INVITATION_FAIL");
        Leave();
    }

    private void OnRecvDeclineRoomInvitation(long friend, string nick, sbyte reason)
    {
        if (friend != currInvitationFriendSn || friend == 0) return;
        currInvitationFriendSn = 0;
        MenuGate.Notice(reason == UnableToCome ? "SYS_NOTICE_NOT_INVITATION_STATUS" : "SYS_NOTICE_TURN_DOWN_INVITATION", nick);
        Leave();
    }

    private void Ask(sbyte type) => Root.netChatClient.SendMsg(new SndInviteToRoom(type, currInvitationFriendSn, (sbyte)ENetRoomType.Duel_Friendly, Root.pvpDuel.duelNo, -1));
}
