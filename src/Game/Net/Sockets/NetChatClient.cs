using GameLib.Foundation;
using GameLib.Wire;
using R3;

namespace GameLib.Net;

/// <summary>The connection for chat, invitations and notices.</summary>
public sealed class NetChatClient : SockClient
{
    /// <summary>Whether the session is over: it has run out, or the player has signed in somewhere else.</summary>
    public bool isEvicted { get; private set; }

    /// <summary>The channel that the player is in, or wants to come back to; 0 leaves the choice to the server.</summary>
    public ReactiveProperty<byte> curChannel { get; } = new();

    protected override PacketIndex Packets => PacketIndex.FromChatServer;

    /// <summary>Asks for another channel.</summary>
    public void ReqChangeChannel(byte ch) => SendMsg(new ReqEnterCh(ch));

    protected override void OnWake()
    {
        base.OnWake();
        On<AckSession>(answer =>
        {
            isEvicted = answer.ResCd == SessionResult.Expired;
            if (answer.ResCd == 0) ReqChangeChannel(curChannel.Value);
            else if (isEvicted) ANetManager.Instance.NetCommunicatingError(ApiError.SessionExpired, null);
        });
        On<AckEnterCh>(answer =>
        {
            if (answer.ResCd == 0) curChannel.Value = answer.Ch;
        });
        On<PacketBase>(packet =>
        {
            if (packet.MsgId == TcpMsgID.RECV_KILLSIGN) End();
        });
    }

    /// <summary>Tells the player of the sign-in somewhere else, and closes the game.</summary>
    private void End()
    {
        if (isEvicted) return;
        isEvicted = true;
        ANetManager.Instance.Tell(LanguageDataTable.GetSystemLanguage("CHAT_KILLSIGN_TEXT"), World.Single<Display>().Close);
    }
}
