using GameLib.Competition;
using GameLib.Packs;
using GameLib.Player;
using GameLib.Progression;
using GameLib.Shops;

namespace GameLib.App;

public static class LoginLoading
{
    extension(PlayerInfo player)
    {
        /// <summary>Fetches everything about the player who has just signed in.</summary>
        /// <param name="callback">Runs when all of it is there.</param>
        /// <param name="failed">Runs instead when the server refuses some of it. By default the way leads back to the launcher.</param>
        public void SetRequestPlayerInfo(Action callback, Action? failed = null) => World.Current.Single<LoginLoader>().Run(callback, failed);

        /// <summary>Replaces expired missions, packs, contests, seasons, event stages and packages, since the game may run for days.</summary>
        /// <param name="newsCame">Runs when something has come that may have a red dot.</param>
        public void FetchWhatHasEnded(Action newsCame)
        {
            if (player.timeQuest.RefreshTimeLimitOver()) player.SetTimeQuest(newsCame);
            if (ContentInfo.Instance.supportPack.HasEnded) player.SetEventPack(null);
            if (player.dailyQuest.IsOver) player.dailyQuest.GetDailyMission(newsCame);
            if (ContentInfo.Instance.contest.HasEnded) ContentInfo.Instance.contest.Renew(newsCame);
            if (player.seasonPath.HasEnded) player.SetSeasonPath(newsCame);
            if (ContentInfo.Instance.masterChallenge.HasEnded) player.SetMasterChallenge(null);
            if (ContentInfo.Instance.eventTower.HasEnded) ContentInfo.Instance.eventTower.Renew();
            ContentInfo.Instance.inApp.RefreshItemShopProductInfo(null);
        }
    }
}
