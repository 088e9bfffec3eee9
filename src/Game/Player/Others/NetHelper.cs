using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>Requests that several screens share, with answers in the form that they need.</summary>
public sealed class NetHelper
{
    private NetHelper()
    {
    }

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <param name="_chapter">0 for all.</param>
    /// <param name="_callback">Gets the chapters' records, or null after an error.</param>
    public static void RequestPuzzleChapterInfo(int _chapter, Action<List<SChapters>?> _callback) =>
        ANetManager.GetPuzzleChapterInfo(_chapter, (_, chapters) => _callback(chapters));

    public static void RequestPuzzleRank(List<int> _stage_list, Action<List<SPuzzleStage>?> _callback) => ANetManager.PuzzleRank(_stage_list, _callback);

    public static void GetOtherInfo(long sn, Action<SOtherInfo> callback) =>
        GetOtherInfos([sn], others => callback(others is [var other, ..] ? other : new SOtherInfo()));

    public static void GetOtherInfos(List<long> snList, Action<List<SOtherInfo>?> callback, bool blocksTouches = true) =>
        ANetManager.GetOtherInfos(snList, callback, blocksTouches);

    /// <summary>The callback only runs with an answer.</summary>
    public static void FindOtherPlayerSN(string flag, string nick, Action<List<long>> callback) => ANetManager.GetFriendInfo(flag, nick, (_, answer) =>
    {
        if (answer == null) return;
        callback(answer.friends);
        Player.friend.unfollowCount = FNetProtocol.UnFollowFriend.MostADay - answer.unfollowCount;
    });

    /// <summary>If the server sends no record, the callback gets the known one for the signed-in player, and an empty one for others.</summary>
    public static void GetOtherDetailInfo(long sn, Action<SDetailInfo> callback) =>
        GetOtherDetailInfo([sn], details => callback(details?.Find(row => row.sn == sn)?.detail ?? (Player.IsMe(sn) ? Player.detail : new SDetailInfo())));

    public static void GetOtherDetailInfo(List<long> snList, Action<List<SOtherDetail>?> callback) => ANetManager.GetOtherDetailInfo(snList, callback);
}
