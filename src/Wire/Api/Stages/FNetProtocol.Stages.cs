namespace GameLib.Wire;

/// <summary>Stages of the chapter map, and the items used in any play. Each later request of a play repeats the key from its beginning.</summary>
public static partial class FNetProtocol
{
    public static class PuzzleChapterInfo
    {
        [Command("stage/chapter")]
        public sealed record Req(int chapter) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SChapters> chapters = [];
        }
    }

    public static class PuzzleNormalStageBegin
    {
        [Command("stage/begin")]
        public sealed record Req(int stage, int adv) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public string beginKey = "";

            /// <summary>1 for an easier play.</summary>
            public int easy;
        }
    }

    public static class PuzzleNormalStageBuyMoves
    {
        [Command("stage/buyMoves")]
        public sealed record Req(int stage, string beginKey, int cnt, int price, int adv) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>Seconds, or moves, that are added.</summary>
            public int time, add;

            /// <summary>How many square, line, five-match and rainbow bombs the continue brings.</summary>
            public List<int> bomb = [];
        }
    }

    public static class PuzzleNormalStageClear
    {
        [Command("stage/clear")]
        public sealed record Req(int stage, string beginKey, int usedMoves, int score) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The basic amount of den.</summary>
            public int den;

            /// <summary>The den that motions add.</summary>
            public int denM;

            /// <summary>The den that the grade adds.</summary>
            public int denG;

            /// <summary>The basic experience.</summary>
            public int exp;

            /// <summary>The bonus experience.</summary>
            public int expS;

            public List<SObtain> obtains = [];
            public long masterAttainRank;
        }
    }

    /// <summary>Reports a failed play and asks for the offer to continue.</summary>
    public static class PuzzleNormalStageFail
    {
        [Command("stage/fail")]
        public sealed record Req(int stage) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public int cnt, price, add;
            public List<int> bomb = [];
            public int failExp, adv, sale;

            /// <summary>1 when the next play of the stage will be easier.</summary>
            public int easy;
        }
    }

    public static class PuzzleNormalStageAbandon
    {
        [Command("stage/abandon")]
        public sealed record Req(int stage, string beginKey) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class PuzzleNormalRank
    {
        [Command("stage/ranks")]
        public sealed record Req(List<int> stageList) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SPuzzleStage> ranks = [];
        }
    }

    public static class PuzzleStageStarReward
    {
        [Command("stage/starReward")]
        public sealed record Req(int chapter) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    /// <summary>Takes a board item. Kinds of play count from 1 in the order of <see cref="EPuzzlePlayType"/>; items are the server's codes.</summary>
    public static class UsePuzzleItem
    {
        [Command("inGame/useItem")]
        public sealed record Req(int sType, int sNo, string beginKey, int gItem) : FReq<Ack>;

        public sealed record Ack : FAck;
    }
}
