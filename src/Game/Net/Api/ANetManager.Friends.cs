/*
 * Sends the requests about friends, hearts in the plaza and its vendor. Where a callback takes the
 * answer alone, the error code is dropped and null is the only sign of failure. SendFriendPresent
 * is the one that also changes the player's own records here; the others leave that to their
 * callers.
 */
using static GameLib.FNetProtocol;

namespace GameLib;

/// <summary>Friends and the plaza.</summary>
public partial class ANetManager
{
    public static void GetFriendInfo(string flag, string nick, Action<int, GetFriendInfo.Ack?> callback) =>
        Ask(new GetFriendInfo.Req(flag, nick), callback);

    public static void FollowFriend(List<long> sn, long lastSendTs, Action<int, FollowFriend.Ack?> callback) =>
        Ask(new FollowFriend.Req(sn, lastSendTs), callback);

    public static void UnFollowFriend(long sn, Action<int> callback) => Ask(new UnFollowFriend.Req(sn), (code, _) => callback(code));

    public static void SendFriendPresent(List<long> snList, Action<int, SendPresent.Ack?> callback) => Ask(new SendPresent.Req(snList), (code, answer) =>
    {
        // The answer is passed on only with code 0, so a caller never gets a failed one. The daily
        // mission is counted after the callback, which therefore still sees the old count.
        callback(code, code == 0 ? answer : null);
        if (code == 0) PlayerInfo.Instance.dailyQuest.AchieveFixMission(EMissionType.SendFriendPresent);
    });

    public static void GetStreetPlayers(Action<GetStreetPlayers.Ack?> callback) => Ask(new GetStreetPlayers.Req(), (_, answer) => callback(answer));

    public static void GetHeartInfo(Action<GetHeartInfo.Ack?> callback) => Ask(new GetHeartInfo.Req(), (_, answer) => callback(answer));

    public static void StreetHeartReq(long sn, Action<StreetHeartReq.Ack?> callback) => Ask(new StreetHeartReq.Req(sn), (_, answer) => callback(answer));

    /// <summary>
    /// An answer that comes with an error code is replaced by null, as in SendFriendPresent.
    /// </summary>
    public static void HeartPointTrade(Action<int, HeartPointTrade.Ack?> callback) =>
        Ask(new HeartPointTrade.Req(), (code, answer) => callback(code, code == 0 ? answer : null));

    public static void StreetAdvHeart(Action<StreetAdvHeart.Ack?> callback) => Ask(new StreetAdvHeart.Req(), (_, answer) => callback(answer));

    /// <summary>Asks what the vendor sells; with 1 for something new, which costs.</summary>
    public static void GetVendorProductInfo(int refresh, Action<int, VendorProductInfo.Ack?> callback) => Ask(new VendorProductInfo.Req(refresh), callback);

    /// <summary>
    /// Obtains is told where the answer keeps its list, so the callback gets the obtained things
    /// and not the whole answer.
    /// </summary>
    public static void BuyVendorProduct(Action<int, List<SObtain>?> callback) =>
        Ask(new BuyVendorProduct.Req(), Obtains<BuyVendorProduct.Ack>(static answer => answer.obtains, callback));
}
