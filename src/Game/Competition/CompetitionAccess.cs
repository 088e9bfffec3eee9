using GameLib.Net;
using GameLib.Player;

namespace GameLib.Competition;

/// <summary>The competitions' way in for the rest of the game.</summary>
public static class CompetitionAccess
{
    extension(ContentInfo content)
    {
        public SEventTower eventTower => content.Of<SEventTower>();

        public SRanking ranking => content.Of<SRanking>();

        public SContest contest => content.Of<SContest>();

        public SWorldBoss worldBoss => content.Of<SWorldBoss>();
    }

    extension(PlayerInfo player)
    {
        /// <summary>Fetches the event stages. Without an answer the last ones stay.</summary>
        public void SetEventTower(Action? callback) => ANetManager.GetEventTowerInfo((_, answer) =>
        {
            if (answer != null) (player.inventory.eventTicket, ContentInfo.Instance.eventTower.eventStages) = (answer.evt, answer.evStage);
            callback?.Invoke();
        });

        public void SetStarContest(Action? callback)
        {
            var contest = ContentInfo.Instance.contest;
            contest.GetContestList(0, null);
            contest.GetContestList(-1, callback);
        }

        public void SetRanker(Action? callback) => ContentInfo.Instance.ranking.InitRanker(callback);
    }
}
