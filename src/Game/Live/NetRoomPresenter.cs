/*
 * Turns the packets of a room into calls of overridable methods, and the requests of a screen into
 * packets. OnStart takes the shared room and chat clients and subscribes to both; from then on
 * Take picks the method for each room packet, while invitations and their answers travel over the
 * chat client. Requests return nothing, so a screen learns the outcome later, through an OnRecv
 * method or, after an error, through OnRefused.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Live;

/// <summary>The base of a room's screens: it has a method to override for each packet of the room, and one to call for each request.</summary>
public abstract class NetRoomPresenter : Component
{
    /// <summary>
    /// Null until OnStart has run, so no request may be made before.
    /// </summary>
    protected NetRoomClient roomClient_ { get; private set; } = null!;

    protected NetChatClient chatClient_ { get; private set; } = null!;

    /// <summary>
    /// Left to the connector, because its Disconnect also gives up a pending entry, sends a party's
    /// leave packet, and sets the state to Over before the client stops, so that the end isn't
    /// taken for a lost connection.
    /// </summary>
    public void LeaveRoom() => CommonModulesInstance.instance.netRoomConnector.Disconnect();

    public void GetReady() => roomClient_.SendMsg(new SndReadyState(1));

    public void ReleaseReady() => roomClient_.SendMsg(new SndReadyState(0));

    public void TakeRoomInfo() => Send(TcpMsgID.SND_NETROOM_TAKE_ROOM_INFO);

    public void TakeMotion(int _motion_id) => roomClient_.SendMsg(new SndTakeMotion(_motion_id));

    public void KickOutOfRoom(long _sn, sbyte _slot_index) => roomClient_.SendMsg(new SndKickOutOfRoom(_sn, _slot_index));

    public void StartMatching() => Send(TcpMsgID.SND_NETROOM_START_MATCHING);

    public void CancelMatching() => Send(TcpMsgID.SND_NETROOM_CANCEL_MATCHING);

    public void EndGamePlay() => Send(TcpMsgID.SND_NETROOM_END_GAME_PLAY);

    /// <summary>
    /// The friend's refusal comes back over the same chat connection. The leading 1 invites; the 0
    /// in InviteCancel takes the invitation back.
    /// </summary>
    public void InviteToRoom(long _to_sn, sbyte _room_type, long _room_no, sbyte _slot) =>
        chatClient_.SendMsg(new SndInviteToRoom(1, _to_sn, _room_type, _room_no, _slot));

    public void InviteCancel(long _to_sn, sbyte _room_type, long _room_no, sbyte _slot) =>
        chatClient_.SendMsg(new SndInviteToRoom(0, _to_sn, _room_type, _room_no, _slot));

    /// <summary>
    /// An override has to call this one, or both clients stay null and no packet arrives. The
    /// subscriptions end with this component.
    /// </summary>
    protected override void OnStart()
    {
        (roomClient_, chatClient_) = (CommonModulesInstance.instance.netRoomClient, CommonModulesInstance.instance.netChatClient);
        roomClient_.On<IChatActPacket>(Take).AddTo(this);
        chatClient_.On<RcvInviteToRoom>(result => OnRecvInviteRoomResult(result.ResCode)).AddTo(this);
        chatClient_.On<RcvDeclineRoomInvitation>(no => OnRecvDeclineRoomInvitation(no.FrSn, no.FrNick ?? "", no.RejectCode)).AddTo(this);
    }

    protected virtual void OnRecvRoomOtherEntry(long _other_sn, sbyte _entry_slot) { }

    protected virtual void OnRecvRoomLeave(long _sn, sbyte _slot, sbyte _exit_code) { }

    protected virtual void OnRecvReadyState(long _sn, sbyte _slot, sbyte _ready_state) { }

    protected virtual void OnRecvTakeRoomInfo(sbyte _room_type, long _room_id, sbyte _state, long[] _users, sbyte[] _ready_states) { }

    protected virtual void OnRecvTakeMotion(long _sn, int _motion_id) { }

    protected virtual void OnRecvStartMatching(string _game_serv_addr, long _game_no) { }

    protected virtual void OnRecvCancelMatching() { }

    protected virtual void OnRecvInviteRoomResult(sbyte _res_code) { }

    /// <summary>The room didn't do what was asked for. The player has been told why.</summary>
    protected virtual void OnRefused() { }

    protected virtual void OnRecvDeclineRoomInvitation(long _fr_sn, string _fr_nick, sbyte _reject_code) { }

    private void Send(sbyte message) => roomClient_.SendMsg(new SndMsgBase(message));

    /// <summary>
    /// Gets all packets of the room client; kinds without a case, such as chat lines, are passed
    /// over. Missing strings and arrays become empty ones, so that overrides needn't check for
    /// null.
    /// </summary>
    private void Take(IChatActPacket packet)
    {
        switch (packet)
        {
            case RcvNetRoomOthersEntry entry: OnRecvRoomOtherEntry(entry.Sn, entry.Slot); break;
            case RcvNetRoomLeave leave: OnRecvRoomLeave(leave.Sn, leave.Slot, leave.ExitCode); break;
            case RcvNetRoomReady ready: OnRecvReadyState(ready.Sn, ready.Slot, ready.Ready); break;
            case RcvNetRoomTakeRoomInfo room: OnRecvTakeRoomInfo(room.RoomType, room.RoomNo, room.State, room.User ?? [], room.Ready ?? []); break;
            case RcvNetRoomTakeMotion motion: OnRecvTakeMotion(motion.Sn, motion.Motion); break;
            case RcvNetRoomStartMatching match: OnRecvStartMatching(match.Addr ?? "", match.GameNo); break;
            case RcvNetRoomCancelMatching: OnRecvCancelMatching(); break;
            case RcvNetRoomError error:
                CommonUIInstance.instance.popup.SetPopup(RoomError.TextOf(error.ResCd));
                OnRefused();
                break;
        }
    }
}
