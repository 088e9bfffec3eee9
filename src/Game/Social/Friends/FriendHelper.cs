using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Social;

/// <summary>Requests that several lists of friends use.</summary>
public static class FriendHelper
{
    private static PlayerInfo Player => PlayerInfo.Instance;

    extension(NetHelper)
    {
        /// <summary>
        /// Asks players to be friends. The callback gets those who could be asked. Whoever had asked first, or accepts at once, is a friend
        /// by then.
        /// </summary>
        public static void FollowFriend(List<long> snList, long lastTimestamp, Action<List<long>>? callback) =>
            ANetManager.FollowFriend(snList, lastTimestamp, (_, answer) =>
            {
                if (answer == null) return;
                var (asked, told) = (answer.followSn, RecordBook.Instance.Stamp);
                OtherInfo.instance.RequestUnconditionalLoadOtherInfos(asked, false, () => RecordBook.Instance.Follow(told, () =>
                {
                    foreach (var friend in asked.Where(OtherInfo.instance.IsFriend)) Player.friend.AddFriendSN(friend);
                    Player.friend.RefreshFollowFriendSend(asked.FindAll(static sn => !Player.friend.IsFriend(sn)));
                    callback?.Invoke(asked);
                }));
            });

        /// <summary>Asks players to be friends and tells how it went.</summary>
        /// <param name="snList">The players' serial numbers.</param>
        /// <param name="sent">The key of the notice for when some have yet to answer. It has room for the first one's name.</param>
        public static void AskToBeFriends(List<long> snList, string sent) => FollowFriend(snList, 0, asked =>
        {
            var name = asked.Count == 0 ? "" : OtherInfo.instance.GetDirectOtherInfo(asked[0]).avatar.nick;
            var text = asked.Count == 0 ? LanguageDataTable.GetUILanguage("friend_not_asked")
                : !asked.TrueForAll(Player.friend.IsFriend) ? LanguageDataTable.GetSystemLanguage(sent).With(name)
                : LanguageDataTable.GetUILanguage(asked.Count == 1 ? "msg_friend_fin_01" : "msg_friend_fin_02").With(name, asked.Count - 1);
            CommonUIInstance.instance.popup.SetPopup(text);
        });

        /// <summary>Sends today's present to friends. The callback only runs on success.</summary>
        public static void SendFriendPresent(List<long> snList, Action? callback)
        {
            if (snList.Count == 0) return;
            ANetManager.SendFriendPresent(snList, (code, answer) =>
            {
                if (code != 0 || answer == null)
                {
                    RenewFriends();
                    return;
                }
                // Nobody gets two presents a day, not even if the friendship was ended and renewed in between.
                var isSent = answer.bSendSn.Count > 0;
                Player.friend.RefreshDailyPresentSend(isSent ? answer.bSendSn : snList);
                if (isSent) callback?.Invoke();
            });
        }

        public static void UnfollowFriend(long sn) => ANetManager.UnFollowFriend(sn, code =>
        {
            if (code != 0)
            {
                RenewFriends();
                return;
            }
            Player.friend.unfollowCount--;
            Player.friend.RemoveFriendSN(sn);
        });
    }

    private static void RenewFriends()
    {
        var from = Ways.instance.Here;
        Player.SetFriendInfo(SFriend.GAME_FRIEND_FLAG, "", () => CanvasMain.instance?.UnloadMenu(from));
    }
}
