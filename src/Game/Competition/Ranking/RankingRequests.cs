using GameLib.Net;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Competition;

/// <summary>Rankings and what they pay.</summary>
public static class RankingRequests
{
    extension(ANetManager)
    {
        /// <summary>Doesn't block touches, since lobbies ask while the player is already looking for a button.</summary>
        public static void GetTopRanker(Action<int, GetTopRanker.Ack?> callback) => AskWithAllErrors(new GetTopRanker.Req(), callback, blocksTouches: false);

        /// <param name="period">"s" for the season, "w" for the week.</param>
        /// <param name="rankType">"exp", "fp" or "bsp".</param>
        /// <param name="offset">The rank that the page begins with, from 1.</param>
        /// <param name="friendOnly">1 for a ranking among friends.</param>
        /// <param name="callback">Gets the result and the page.</param>
        public static void GetRankerList(string period, string rankType, long offset, int friendOnly, Action<int, List<SRanker>?> callback) =>
            AskWithAllErrors(new GetRankerList.Req(period, rankType, offset, friendOnly), (code, answer) => callback(code, code == 0 ? answer?.list : null));

        public static void RankReward(Action<int, RankReward.Ack?> callback) => AskWithAllErrors(new RankReward.Req(), callback);
    }
}
