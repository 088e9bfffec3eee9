namespace GameLib;

public static class LoginLoading
{
    extension(PlayerInfo player)
    {
        /// <summary>Fetches everything about the player who has just signed in.</summary>
        /// <param name="callback">Runs when all of it is there.</param>
        /// <param name="failed">Runs instead when the server refuses some of it. By default the way leads back to the launcher.</param>
        public void SetRequestPlayerInfo(Action callback, Action? failed = null) => World.Current.Single<LoginLoader>().Run(callback, failed);

        /// <summary>Replaces expired missions and packs, since the game may run for days.</summary>
        /// <param name="missionsCame">Runs when missions have come.</param>
        public void FetchWhatHasEnded(Action missionsCame)
        {
            if (player.timeQuest.RefreshTimeLimitOver()) player.SetTimeQuest(missionsCame);
            if (ContentInfo.Instance.supportPack.HasEnded) player.SetEventPack(null);
            if (player.dailyQuest.IsOver) player.dailyQuest.GetDailyMission(missionsCame);
        }
    }
}
