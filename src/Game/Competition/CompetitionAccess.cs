using GameLib.Player;

namespace GameLib.Competition;

/// <summary>Gives the rest of the game access to the rankings, the contests and the world boss.</summary>
public static class CompetitionAccess
{
    extension(ContentInfo content)
    {
        public SRanking ranking => content.Of<SRanking>();

        public SContest contest => content.Of<SContest>();

        public SWorldBoss worldBoss => content.Of<SWorldBoss>();
    }

    extension(PlayerInfo player)
    {
        public void SetStarContest(Action? callback)
        {
            var contest = ContentInfo.Instance.contest;
            contest.GetContestList(0, null);
            contest.GetContestList(-1, callback);
        }

        public void SetRanker(Action? callback) => ContentInfo.Instance.ranking.InitRanker(callback);
    }
}
