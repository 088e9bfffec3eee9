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
            // The answer doesn't tell whether everybody on the street has already given a heart today. The game has stored that itself, to know it
            // after a restart.
            var dayEnd = ANetManager.Instance.dayEnd;
            var given = World.Current.Single<LocalStore>().GetInt(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.StarSquareHeartsGiven));
            player.starSquareNextHeartObtainTime = given == dayEnd ? dayEnd : answer.waitUntil;
            callback?.Invoke();
        });
    }
}
