using GameLib.Net;
using GameLib.Player;

namespace GameLib.Plaza;

/// <summary>The way into the street for the rest of the game.</summary>
public static class PlazaAccess
{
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
