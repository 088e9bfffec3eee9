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
            // This machine remembers whether everybody on the street has given their heart of the day, since the game may have been closed meanwhile.
            var dayEnd = ANetManager.Instance.dayEnd;
            var given = World.Current.Single<LocalStore>().GetInt(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.StarSquareHeartsGiven));
            player.starSquareNextHeartObtainTime = given == dayEnd ? dayEnd : answer.waitUntil;
            callback?.Invoke();
        });
    }
}
