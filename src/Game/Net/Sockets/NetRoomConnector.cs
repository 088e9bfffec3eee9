/*
 * Gets a room server's address, connects through the base class and asks for entry once the
 * session is accepted. The server's answer then either fills in the room and completes the entry,
 * or ends it with a popup. Chat lines for the room are passed on from here too.
 */
namespace GameLib;

/// <summary>Brings the player into a room: a new one, or that of an invitation.</summary>
public sealed class NetRoomConnector : NetConnectorBase
{
    /// <summary>After this error the player stays connected.</summary>
    private const sbyte HarmlessError = 4;

    public void CreateNewRoom(ENetRoomType _room_type, Action? _success_callback) =>
        ANetManager.GetGameRoomServer(address => Connect(new SNetConnectInfo(address, _room_type, 0, 0), _success_callback));

    protected override void Listen()
    {
        baseClient.On<RcvNetRoomEntry>(entry =>
        {
            // A new room was requested with number and slot 0, so the server's values must be
            // stored before Entered runs the callback.
            connInfo_ = new SNetConnectInfo(connInfo_.servAddr_, (ENetRoomType)entry.RoomType, entry.RoomNo, entry.Slot);
            Entered();
        }).AddTo(this);
        baseClient.On<RcvNetRoomError>(error =>
        {
            // Once the player is in, errors are for the room's screen.
            if (isEntering) OnRecvError(error.ResCd);
        }).AddTo(this);
        baseClient.On<RecvChat>(static line =>
        {
            var chat = CommonUIInstance.instance.chatPresenter;
            // Lines that arrive while another chat page is open are dropped.
            if (chat.GetChannelType() != EChatChannelType.GameRoom) return;
            chat.PushMsgInQueue(new SChatMsgInfo(
                SChatMsgInfo.MsgType.Channel_User, line.Sn, line.Nick ?? "", line.Grade, line.ChatMsg ?? "", line.Emoticon));
        }).AddTo(this);
    }

    protected override void Enter() =>
        baseClient.SendMsg(new SndGameRoomEntry((sbyte)connInfo_.matchType, connInfo_.roomID, connInfo_.slotIndex));

    private void OnRecvError(sbyte code)
    {
        Unblock();
        // With this cleared, the GiveUp inside Disconnect doesn't release the overlay a second
        // time.
        isEntering = false;
        CommonUIInstance.instance.popup.SetPopup(RoomError.TextOf(code), () =>
        {
            if (code != HarmlessError) Disconnect();
        });
    }
}
