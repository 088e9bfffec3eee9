namespace GameLib;

/// <summary>What the rest of the game reaches of the chat and the plaza.</summary>
public static class SocialAccess
{
    extension(CommonUIInstance ui)
    {
        public ChatPresenter chatPresenter => ui.Window<ChatPresenter>();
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
