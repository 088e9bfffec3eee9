using GameLib.Foundation;

namespace GameLib.Social;

/// <summary>The way into the chat for the rest of the game.</summary>
public static class SocialAccess
{
    extension(CommonUIInstance ui)
    {
        public ChatPresenter chatPresenter => ui.Window<ChatPresenter>(UiLayer.chatPresenter);
    }
}
