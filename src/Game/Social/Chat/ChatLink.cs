using GameLib.Live;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Social;

/// <summary>Keeps the chat connected from sign-in to sign-out.</summary>
public sealed class ChatLink(ChatPresenter chat, NetChatClient client) : Component
{
    /// <summary>In seconds, before each new attempt.</summary>
    private const float TRY_RECONN_TIME_DELAY = 4;

    private Routine? keeping;

    private static SPlayerSession Session => ANetManager.Instance.playerSession;

    /// <summary>Disconnects. The next sign-in connects again.</summary>
    public void Reset()
    {
        keeping?.Stop();
        // The next session has an address of its own.
        Session.chatTargetIP = "";
        client.StopClient();
        client.curChannel.Value = 0;
        if (IsRunning) OnShow();
    }

    /// <summary>Fetches the server's address if that failed at sign-in.</summary>
    public static void FindServer()
    {
        if (PlayerInfo.Instance.playerSN > 0 && Session.chatTargetIP.Length == 0) ANetManager.GetChatServerAddr(static _ => { });
    }

    protected override void OnShow() => keeping = Start(Keep());

    private IEnumerator<Wait> Keep()
    {
        yield return Wait.Until(static () => PlayerInfo.Instance.playerSN > 0 && Session.chatTargetIP.Length > 0);
        (client.serverIP, client.serverPort) = (Session.chatTargetIP, Session.chatTargetPort);
        for (var isOutage = false; ;)
        {
            client.ConnectToServer();
            yield return Wait.Until(() => client.state.CurrentValue != SockClient.State.AttemptingToConnect);
            if (client.isConnected)
            {
                isOutage = false;
                yield return Wait.Until(() => !client.isConnected);
                client.curChannel.Value = 0;
                chat.Say("CHAT_SYS_NTC_DISCONN");
            }
            // Two games of one player would disconnect each other for ever.
            if (client.isEvicted) yield break;
            yield return Wait.RealSeconds(TRY_RECONN_TIME_DELAY);
            if (!isOutage) chat.Say("CHAT_SYS_NTC_TRY_TO_CONN");
            isOutage = true;
        }
    }
}
