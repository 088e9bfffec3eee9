using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Live;

/// <summary>Gives the rest of the game access to live play.</summary>
public static class LiveAccess
{
    extension(CommonUIInstance ui)
    {
        public UIGameRoomInvitation roomInvitation => ui.Window(UiLayer.roomInvitation, static () => new UIGameRoomInvitation(), isShown: true);
    }

    extension(CommonModulesInstance root)
    {
        /// <summary>The party that the player gathers with.</summary>
        public LiveSession netRoomConnector => root.Module(static () => new LiveSession { client = CommonModulesInstance.instance.netRoomClient });

        /// <summary>The duel or battle that the player is in.</summary>
        public LiveSession netDuelConnector => root.Module(static () => new LiveSession { client = CommonModulesInstance.instance.netPvpClient });

        public PvpBattleRoyal pvpBattleRoyal => root.Module(static () => new PvpBattleRoyal { live = CommonModulesInstance.instance.netDuelConnector });

        public InvitationAgent invitationAgent => root.Module(static () => new InvitationAgent());
    }

    extension(PlayerInfo player)
    {
        /// <summary>Fetches the chat server's address. The callback also runs after an error.</summary>
        public void SetChatServerInfo(Action? callback) => ANetManager.GetChatServerAddr(_ => callback?.Invoke());
    }
}
