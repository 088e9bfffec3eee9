/*
 * Describes the calls for the boss fight as request and answer pairs, one static class for each
 * call. A Req carries its path in the Command attribute and names the Ack of its own class through
 * FReq<Ack>, so the two stay nested together. The answer to begin holds a beginKey, and the
 * request that reports the score carries one too.
 */
namespace GameLib.Wire;

/// <summary>The boss that all players fight.</summary>
public static partial class FNetProtocol
{
    public static class WorldBossState
    {
        [Command("boss/curr")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public SNetWorldBossInfo bossInfo;
        }
    }

    public static class WorldBossPuzzleBegin
    {
        [Command("boss/begin")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>
            /// Starts as an empty text, like the lists below start empty, because an answer that
            /// lacks the member keeps this default and texts must not be null.
            /// </summary>
            public string beginKey = "";
        }
    }

    public static class WorldBossPuzzleDone
    {
        [Command("boss/done")]
        public sealed record Req(int bossId, int score, string beginKey) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public int high;
            public SNetWorldBossInfo bossInfo;
        }
    }

    public static class WorldBossReward
    {
        [Command("boss/reward")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SNetWorldBossReward> reward = [];
        }
    }

    public static class WorldBossRanker
    {
        [Command("boss/top10")]
        public sealed record Req(int bossId) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SNetWorldBossRanker> bossRank = [];
        }
    }
}
