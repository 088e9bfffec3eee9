namespace GameLib.Wire;

/// <summary>Fashion contests and rankings.</summary>
public static partial class FNetProtocol
{
    /// <summary>The contests: 0 for the running ones, -1 for those that have ended.</summary>
    public static class ContestList
    {
        [Command("contest/list")]
        public sealed record Req(int flag) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SContestInfo> contestList = [];
            public int myCnt;
        }
    }

    /// <summary>Enters with an outfit, by the letters of <see cref="SAvatarInfo"/>.</summary>
    public static class ContestEnter
    {
        [Command("contest/enter")]
        public sealed record Req(
            int aNum, string comments, int k, int f, int h, int j, int p, int s, int r,
            int u, int g, int n, int c, int w, int t, int x, int y, int z, int v) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class ContestPlayers
    {
        [Command("contest/players")]
        public sealed record Req(int aNum) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SContestRound> entrant = [];
        }
    }

    public static class ContestVote
    {
        [Command("contest/vote")]
        public sealed record Req(int aNum, List<SContestRoundVote> voteList) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class ContestReward
    {
        [Command("contest/reward")]
        public sealed record Req(int aNum) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    /// <summary>The entries of some players; of the best when none is named.</summary>
    public static class ContestRanker
    {
        [Command("contest/ranker")]
        public sealed record Req(int aNum, List<long> snList) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SContestEntry> entrant = [];
        }
    }

    public static class ContestHistroy
    {
        [Command("contest/hist")]
        public sealed record Req(int aNum) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SVoteHistPlayers> hist = [];
        }
    }

    public static class GetTopRanker
    {
        [Command("ranks/top")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public STopRankerSN topRanker;
            public SMyRankSet myRank;

            /// <summary>When the week and the season end.</summary>
            public long wTs, sTs;
        }
    }

    /// <summary>A page of a ranking: "s" or "w", "exp", "fp" or "bsp", from a rank on, with 1 among friends.</summary>
    public static class GetRankerList
    {
        [Command("ranks/list")]
        public sealed record Req(string period, string rType, long offset, int fOnly) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SRanker> list = [];
        }
    }

    /// <summary>The rewards of the last day, week and season.</summary>
    public static class RankReward
    {
        [Command("ranks/reward")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public SRankReward expD = new(), expW = new(), expS = new();
            public SRankReward fpD = new(), fpW = new(), fpS = new();
            public SRankReward bspD = new(), bspW = new(), bspS = new();
        }
    }
}
