/*
 * Sends the requests about friends through ANetManager.Ask and hands the answers to callbacks,
 * which NetHelper's methods use to update the player's data.
 */
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Social;

/// <summary>Friends, and the hearts that they send.</summary>
public static class FriendRequests
{
    extension(ANetManager)
    {
        public static void FollowFriend(List<long> sn, long lastSendTs, Action<int, FollowFriend.Ack?> callback) =>
            Ask(new FollowFriend.Req(sn, lastSendTs), callback);

        public static void UnFollowFriend(long sn, Action<int> callback) => Ask(new UnFollowFriend.Req(sn), (code, _) => callback(code));

        public static void SendFriendPresent(List<long> snList, Action<int, SendPresent.Ack?> callback) => Ask(new SendPresent.Req(snList), (code, answer) =>
        {
            // A failure always arrives with a null answer. The callback runs before the daily
            // mission is credited, which takes at least one present really sent.
            callback(code, code == 0 ? answer : null);
            if (code == 0 && answer is { bSendSn.Count: > 0 }) PlayerInfo.Instance.dailyQuest.AchieveFixMission(EMissionType.SendFriendPresent);
        });
    }
}
