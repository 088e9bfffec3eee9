using static GameLib.FNetProtocol;

namespace GameLib;

/// <summary>Fashion contests and rankings.</summary>
public partial class ANetManager
{
    public static void GetContestList(int flag, Action<int, ContestList.Ack?> callback) => Ask(new ContestList.Req(flag), callback);

    /// <summary>Enters with an avatar as it is dressed.</summary>
    public static void ContestEnter(int aNum, string comments, SAvatarInfo avatar, Action<int, ContestEnter.Ack?> callback)
    {
        var a = avatar;
        Ask(new ContestEnter.Req(aNum, comments, a.k, a.f, a.h, a.j, a.p, a.s, a.r, a.u, a.g, a.n, a.c, a.w, a.t, a.x, a.y, a.z, a.v), (code, answer) =>
        {
            if (code == 0) Count(EMissionType.ContestRegistration, 1);
            callback(code, answer);
        });
    }

    public static void GetContestPlayers(int aNum, Action<int, ContestPlayers.Ack?> callback) => Ask(new ContestPlayers.Req(aNum), callback);

    public static void ContestVote(int aNum, List<SContestRoundVote> voteList, Action<int, ContestVote.Ack?> callback) =>
        Ask(new ContestVote.Req(aNum, voteList), callback);

    public static void GetContestReward(int aNum, Action<int, ContestReward.Ack?> callback) => Ask(new ContestReward.Req(aNum), callback);

    public static void GetContestRanker(int aNum, List<long> snList, Action<int, ContestRanker.Ack?> callback) =>
        Ask(new ContestRanker.Req(aNum, snList), callback);

    public static void GetVoteHistPlayer(int aNum, Action<int, ContestHistroy.Ack?> callback) => Ask(new ContestHistroy.Req(aNum), callback);

    public static void GetTopRanker(Action<int, GetTopRanker.Ack?> callback) => Ask(new GetTopRanker.Req(), callback);

    /// <param name="period">"s" for the season, "w" for the week.</param>
    /// <param name="rankType">"exp", "fp" or "bsp".</param>
    /// <param name="offset">The rank that the page begins with, from 1.</param>
    /// <param name="friendOnly">1 for a ranking among friends.</param>
    /// <param name="callback">Gets the result and the page.</param>
    public static void GetRankerList(string period, string rankType, long offset, int friendOnly, Action<int, List<SRanker>?> callback) =>
        Ask(new GetRankerList.Req(period, rankType, offset, friendOnly), (code, answer) => callback(code, code == 0 ? answer?.list : null));

    public static void RankReward(Action<int, RankReward.Ack?> callback) => Ask(new RankReward.Req(), callback);
}
