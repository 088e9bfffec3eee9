namespace GameLib;

/// <summary>Requests that several lists of friends use.</summary>
public static class FriendHelper
{
    private static PlayerInfo Player => PlayerInfo.Instance;

    extension(NetHelper)
    {
        /// <summary>Asks players to be friends; the callback only runs with those who were asked.</summary>
        public static void FollowFriend(List<long> snList, long lastTimestamp, Action<List<long>>? callback) =>
            ANetManager.FollowFriend(snList, lastTimestamp, (_, answer) =>
            {
                if (answer == null) return;
                Player.friend.RefreshFollowFriendSend(answer.followSn);
                callback?.Invoke(answer.followSn);
            });

        public static void FollowFriend(long sn, long lastTimestamp, Action<List<long>>? callback) => FollowFriend([sn], lastTimestamp, callback);

        /// <summary>Sends today's present to friends. The callback only runs on success.</summary>
        public static void SendFriendPresent(List<long> snList, Action? callback)
        {
            if (snList.Count == 0) return;
            ANetManager.SendFriendPresent(snList, (code, answer) =>
            {
                if (code != 0 || answer == null)
                {
                    ReloadFriends();
                    return;
                }
                Player.friend.RefreshDailyPresentSend(answer.bSendSn);
                callback?.Invoke();
            });
        }

        public static void UnfollowFriend(long sn) => ANetManager.UnFollowFriend(sn, code =>
        {
            if (code != 0)
            {
                ReloadFriends();
                return;
            }
            Player.friend.unfollowCount--;
            Player.friend.RemoveFriendSN(sn);
        });
    }

    private static void ReloadFriends() => Player.SetFriendInfo("f", "", static () => CanvasMain.instance?.UnloadMenu());
}
