namespace GameLib.Wire;

/// <summary>Fashion contests.</summary>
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
        /// <summary>The most characters of the word to the voters.</summary>
        public const int LongestComment = 40;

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
        /// <summary>How long a player has to wait between two votes in a contest.</summary>
        public const int RestSeconds = 172_800;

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
}
