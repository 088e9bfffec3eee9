namespace GameLib.Wire;

/// <summary>Rankings of the day, the week and the season.</summary>
public static partial class FNetProtocol
{
    public static class GetTopRanker
    {
        [Command("ranks/top")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public STopRankerSN topRanker;
            public SMyRankSet myRank;

            /// <summary>When the week ends.</summary>
            public long wTs;

            /// <summary>When the season ends.</summary>
            public long sTs;
        }
    }

    /// <summary>
    /// A page of a ranking, from a rank on: of the season ("s") or the week ("w"), by experience ("exp"), fashion points ("fp") or battle
    /// points ("bsp"). With 1 it lists only friends.
    /// </summary>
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
