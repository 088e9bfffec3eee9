/*
 * Answers the game's requests about the weekly world boss: standing, ranking, rewards and plays. A
 * play takes two requests: the first takes a heart and hands out a key, the second returns that
 * key with the score.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

internal static class WorldBossRequests
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.WorldBossState.Req, FNetProtocol.WorldBossState.Ack>((call, _) => new() { bossInfo = WorldBoss.Standing(call, call.Week()) })
        .On<FNetProtocol.WorldBossRanker.Req, FNetProtocol.WorldBossRanker.Ack>((call, _) => new() { bossRank = WorldBoss.Best(call) })
        .On<FNetProtocol.WorldBossReward.Req, FNetProtocol.WorldBossReward.Ack>((call, _) => new() { reward = WorldBoss.Reward(call) })
        .On<FNetProtocol.WorldBossPuzzleBegin.Req, FNetProtocol.WorldBossPuzzleBegin.Ack>(Begin)
        .On<FNetProtocol.WorldBossPuzzleDone.Req, FNetProtocol.WorldBossPuzzleDone.Ack>(Done);

    private static FNetProtocol.WorldBossPuzzleBegin.Ack Begin(Call call, FNetProtocol.WorldBossPuzzleBegin.Req request)
    {
        var boss = WorldBoss.Current(call);
        // Comes before the heart is taken, so a stage without a level costs nothing.
        Refusal.Unless(call.Rules.HasLevel(boss.stage), ApiError.StageNotOpen);
        Hearts.Take(call);
        call.Count(EMissionType.PuzzleChallenge, 1);
        return new() { beginKey = Plays.Begin(call, PlayMode.WorldBoss, boss.bossId, paidHeart: true) };
    }

    private static FNetProtocol.WorldBossPuzzleDone.Ack Done(Call call, FNetProtocol.WorldBossPuzzleDone.Req request)
    {
        Refusal.Unless(request.score >= 0);
        // The ended play carries its start time, by which the score is booked: begun before the
        // week changes and finished after, it counts for the old week.
        var play = Plays.End(call, PlayMode.WorldBoss, request.bossId, request.beginKey);
        var standing = WorldBoss.Score(call, play, request.score);
        // This is the week's best, not the score just sent: 500 after 800 still returns 800.
        return new() { high = standing.score, bossInfo = standing };
    }
}
