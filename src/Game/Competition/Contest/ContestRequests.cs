/*
 * Adds the contest requests to ANetManager as static extension methods. Each wraps its arguments
 * in a request and hands it to AskWithAllErrors, and the callback gets a code and an answer that
 * may be null. ContestEnter also counts a quest mission on success.
 */
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Competition;

/// <summary>Fashion contests.</summary>
public static class ContestRequests
{
    extension(ANetManager)
    {
        public static void GetContestList(int flag, Action<int, ContestList.Ack?> callback) => AskWithAllErrors(new ContestList.Req(flag), callback);

        /// <summary>Enters with an avatar as it is dressed.</summary>
        public static void ContestEnter(int aNum, string comments, SAvatarInfo avatar, Action<int, ContestEnter.Ack?> callback)
        {
            var a = avatar;
            // The fields go in by position, so their order must follow the request's constructor.
            // Two of the same type could be swapped without an error from the compiler.
            AskWithAllErrors(new ContestEnter.Req(aNum, comments, a.k, a.f, a.h, a.j, a.p, a.s, a.r, a.u, a.g, a.n, a.c, a.w, a.t, a.x, a.y, a.z, a.v), (code, answer) =>
            {
                // Code 0 is success. With another code the quest isn't counted, but the callback
                // still runs.
                if (code == 0) PlayerInfo.Instance.quest.AddQuestMissionCount(EMissionType.ContestRegistration, 1, true);
                callback(code, answer);
            });
        }

        public static void GetContestPlayers(int aNum, Action<int, ContestPlayers.Ack?> callback) => AskWithAllErrors(new ContestPlayers.Req(aNum), callback);

        // The request needs its longer name, because ContestVote alone is the vote screen in this
        // namespace.
        public static void ContestVote(int aNum, List<SContestRoundVote> voteList, Action<int, FNetProtocol.ContestVote.Ack?> callback) =>
            AskWithAllErrors(new FNetProtocol.ContestVote.Req(aNum, voteList), callback);

        public static void GetContestReward(int aNum, Action<int, ContestReward.Ack?> callback) => AskWithAllErrors(new ContestReward.Req(aNum), callback);

        public static void GetContestRanker(int aNum, List<long> snList, Action<int, ContestRanker.Ack?> callback) =>
            AskWithAllErrors(new ContestRanker.Req(aNum, snList), callback);

        public static void GetVoteHistPlayer(int aNum, Action<int, ContestHistroy.Ack?> callback) => AskWithAllErrors(new ContestHistroy.Req(aNum), callback);
    }
}
