using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Social;

/// <summary>The way into chat and plaza for the rest of the game.</summary>
public static class SocialAccess
{
    extension(CommonUIInstance ui)
    {
        public ChatPresenter chatPresenter => ui.Window<ChatPresenter>(UiLayer.chatPresenter);
    }

    extension(ContentInfo content)
    {
        public SVendor vendor => content.Of<SVendor>();
    }

    extension(PlayerInfo player)
    {
        public void SetStarSquareHeartState(Action? callback) => ANetManager.GetHeartInfo(answer =>
        {
            if (answer == null) return;
            player.starSquareNextHeartObtainTime = answer.waitUntil;
            callback?.Invoke();
        });
    }
}
