/*
 * Sends the requests of the world boss fight and hands what is in each answer to a callback.
 * WorldBossPuzzleBegin stores the key that the server gives out, and ClearRequest sends it back
 * with the boss and the score, so a fight must have begun before its win is reported.
 */
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Competition;

/// <summary>The boss that all players fight.</summary>
public static class WorldBossRequests
{
    /// <summary>
    /// A shared object, not a copy: the key written at the beginning is the one that ClearRequest
    /// reads.
    /// </summary>
    private static SPuzzleGameInfo Play => PlayerInfo.Instance.puzzle;

    /// <summary>The request that reports the present fight as won.</summary>
    internal static WorldBossPuzzleDone.Req ClearRequest(int score) => new(ContentInfo.Instance.worldBoss.currBossID, score, Play.beginKey);

    /// <summary>
    /// Makes the methods callable as static members of ANetManager itself.
    /// </summary>
    extension(ANetManager)
    {
        /// <summary>The callback gets zeros without an answer.</summary>
        public static void GetWorldBossState(Action<SNetWorldBossInfo> _callback) =>
            AskWithAllErrors(new WorldBossState.Req(), (_, answer) => _callback(answer?.bossInfo ?? default));

        public static void WorldBossPuzzleBegin(Action<bool> _callback) => AskWithAllErrors(new WorldBossPuzzleBegin.Req(), (code, answer) =>
        {
            if (code == 0 && answer != null)
            {
                (Play.gameType, Play.beginKey) = (EPuzzlePlayType.WorldBoss, answer.beginKey);
                // A heart is taken only here, so a refused or unanswered request costs none.
                PlayRequests.TakeHeart();
            }
            // Comes last, so that the caller finds the key already stored.
            _callback(code == 0);
        });

        /// <summary>The callback gets the result, the best score and how the player stands.</summary>
        public static void WorldBossPuzzleDone(int _score, Action<int, int, SNetWorldBossInfo> _callback) =>
            Win(ClearRequest(_score), (code, answer) => _callback(code, answer?.high ?? 0, answer?.bossInfo ?? default));

        // Without an answer the callback gets null, not an empty list.
        public static void WorldBossReward(Action<List<SNetWorldBossReward>?> _callback) =>
            AskWithAllErrors(new WorldBossReward.Req(), (_, answer) => _callback(answer?.reward));

        public static void WorldBossRanker(Action<List<SNetWorldBossRanker>?> _callback) =>
            AskWithAllErrors(new WorldBossRanker.Req(ContentInfo.Instance.worldBoss.currBossID), (_, answer) => _callback(answer?.bossRank));
    }
}
