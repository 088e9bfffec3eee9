/*
 * Declares the messages for quests, timed missions, daily missions and the season's path. A nested
 * static class stands for one exchange: its Req holds the arguments and a command name, and
 * FReq<Ack> ties it to the Ack beside it, so the type of the answer follows from the request. A
 * state request comes first, because progress and claims name ids, kinds or steps found in its
 * answer. Nothing is kept here, so callers hold the state and update it themselves.
 */
namespace GameLib.Wire;

/// <summary>Quests, missions of the day and of the hour, and the season's path.</summary>
public static partial class FNetProtocol
{
    public static class GetQuestInfo
    {
        [Command("quest/curr")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public SQuestInfo quest;
            public List<SQuestMissionInfo> ms = [];
        }
    }

    public static class MissionClear
    {
        [Command("quest/msDone")]
        public sealed record Req(int qId, int msId) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    /// <summary>Answers with the next quest.</summary>
    public static class QuestClear
    {
        [Command("quest/qDone")]
        public sealed record Req(int qId) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>
            /// Has the same shape as the answer of GetQuestInfo, so quest and ms can replace the
            /// held ones together without another request.
            /// </summary>
            public SQuestInfo quest;
            public List<SQuestMissionInfo> ms = [];
            public List<SObtain> obtains = [];
        }
    }

    public static class BootyState
    {
        [Command("quest/bossState")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SBootyState> bossState = [];
        }
    }

    /// <summary>
    /// The stage is one from BootyState whose state is 1; at 2 the reward has already been
    /// received.
    /// </summary>
    public static class BootyObtain
    {
        [Command("quest/bossObtain")]
        public sealed record Req(int stage) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class GetTimeMission
    {
        [Command("timeMs/curr")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<STimeMission> tmsCurr = [];
        }
    }

    /// <summary>
    /// A step is named by its set and its order within it. The set has a single count: with curr at
    /// 5, steps whose max is 3 and 5 are reached and one of 10 is not.
    /// </summary>
    public static class TimeMissionReward
    {
        [Command("timeMs/tmsDone")]
        public sealed record Req(int tmsId, int tmsOrder) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class GetDailyMissionState
    {
        [Command("dailyMs/curr")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SDailyMission> dmsCurr = [];

            /// <summary>When these missions are replaced by others.</summary>
            public long toTs;
        }
    }

    /// <summary>Replaces a mission by a random one that isn't excluded.</summary>
    public static class DailyMissionChange
    {
        [Command("dailyMs/change")]
        public sealed record Req(int dmsId, List<int> exclude) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>
            /// Takes the place of the mission named by dmsId, so the caller swaps that single entry
            /// and keeps the rest of its list.
            /// </summary>
            public SDailyMission dms;
        }
    }

    public static class AddDailyMissionCount
    {
        /// <summary>
        /// Progress goes by dmsType, not by dmsId, so one entry can move several missions. The
        /// answer holds just the changed ones and has to be merged into the held list.
        /// </summary>
        [Command("dailyMs/progress")]
        public sealed record Req(List<SDailyMissionProgress> progress) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The missions that changed.</summary>
            public List<SDailyMission> dms = [];
        }
    }

    public static class DailyMissionClear
    {
        [Command("dailyMs/done")]
        public sealed record Req(int dmsId) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class GetSeasonPathState
    {
        [Command("seasonPath/curr")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SSeasonPathState> seasonPathCurr = [];
        }
    }

    public static class AddSeasonPathMissionCount
    {
        [Command("seasonPath/progress")]
        public sealed record Req(int pathMode, List<SSeasonPathMissionProgress> progress) : FReq<Ack>;

        /// <summary>
        /// Brings no counts back, unlike AddDailyMissionCount; GetSeasonPathState gives the new
        /// ones.
        /// </summary>
        public sealed record Ack : FAck;
    }

    /// <summary>Takes the reward of a step: 1 for the pass holders' reward.</summary>
    public static class GetSeasonPathReward
    {
        /// <summary>
        /// A step keeps freeState and passState apart, so taking both of its rewards needs two
        /// requests that differ in pass.
        /// </summary>
        [Command("seasonPath/done")]
        public sealed record Req(int pathId, int pathOrder, int pass) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }
}
