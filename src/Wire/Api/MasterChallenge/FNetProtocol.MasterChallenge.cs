/*
 * Describes the messages for a season of master stages. MasterChallengeInfo gives the season's
 * mlBundle and its stages, and the other requests name a stage by mlBundle and mlsNo together,
 * since mlsNo counts from 1 within a season. MasterStageBegin answers with a beginKey, which has
 * to be kept for buying moves, clearing and abandoning.
 */
namespace GameLib.Wire;

/// <summary>The season of master stages.</summary>
public static partial class FNetProtocol
{
    public static class MasterChallengeInfo
    {
        /// <summary>The stars that a season gives for winning the master token back.</summary>
        public const int StarsOfToken = 20;

        [Command("mlStage/info")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The season's number.</summary>
            public int mlBundle;

            public long expireAt;

            /// <summary>The stars of the season.</summary>
            public int seasonMlp;

            /// <summary>
            /// SMasterStage is a struct, so mlStages[0] yields a copy: to change its star, alter
            /// the copy and store it back in the list.
            /// </summary>
            public List<SMasterStage> mlStages = [];
        }
    }

    public static class MasterStageBegin
    {
        [Command("mlStage/begin")]
        public sealed record Req(int mlBundle, int mlsNo) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public string beginKey = "";
        }
    }

    public static class MasterStageBuyMoves
    {
        [Command("mlStage/buyMoves")]
        public sealed record Req(int mlBundle, int mlsNo, string beginKey, int cnt, int price, int adv) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>Seconds, or moves, that are added.</summary>
            public int time, add;

            /// <summary>How many square, line, five-match and rainbow bombs the continue brings.</summary>
            public List<int> bomb = [];
        }
    }

    public static class MasterStageClear
    {
        [Command("mlStage/clear")]
        public sealed record Req(int mlBundle, int mlsNo, string beginKey, int usedMoves, int score) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>
            /// Has expS besides the four numbers that the event stages' clear answer also has.
            /// </summary>
            public int den, denM, denG, exp, expS;
            public List<SObtain> obtains = [];
        }
    }

    public static class MasterStageFail
    {
        /// <summary>
        /// Names the stage but takes no beginKey, unlike the clear and abandon requests.
        /// </summary>
        [Command("mlStage/fail")]
        public sealed record Req(int mlBundle, int mlsNo) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>
            /// Has a time beside add, as the answer of MasterStageBuyMoves does.
            /// </summary>
            public int cnt, price, time, add;
            public List<int> bomb = [];
            public int failExp, adv, sale;
        }
    }

    public static class MasterStageAbandon
    {
        [Command("mlStage/abandon")]
        public sealed record Req(int mlBundle, int mlsNo, string beginKey) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }
}
