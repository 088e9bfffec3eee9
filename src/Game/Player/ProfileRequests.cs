/*
 * Sends the requests about the player's own profile and about other players, as static members
 * added to ANetManager. Answers with the player's profile pass through Take, which splits them
 * between PlayerInfo and Possessions, while an answer with only the balance goes straight to
 * Possessions. The other requests keep little or nothing themselves and hand the answer, or
 * whether it succeeded, to their callback.
 */
using GameLib.Net;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Player;

public static class ProfileRequests
{
    private static readonly string[] wholeProfile = ["avatar", "balance", "tutorial", "detail", "vip", "buffs"];

    /// <summary>
    /// The earnings leave out "tutorial" and "buffs", so GetPlayerEarnings must not copy these two
    /// from its answer as GetPlayerInfo does.
    /// </summary>
    private static readonly string[] earnings = ["avatar", "balance", "detail", "vip"], onlyBalance = ["balance"];

    /// <summary>
    /// Hands over the profile before the balance, because HeartClock reads the VIP time from
    /// PlayerInfo when it settles hearts, and Possessions.Take ends by notifying the subscribers of
    /// its changes.
    /// </summary>
    private static void Take(GetPlayerInfo.Ack answer)
    {
        var player = PlayerInfo.Instance;
        player.pages.Profile.Take(() =>
        {
            player.avatar.Setup(answer.avatar);
            player.detail = answer.detail;
            player.missedMatch.Last = answer.missed;
            player.vip = answer.vip;
        }, GetPlayerEarnings);
        Possessions.Instance.Take(answer.balance);
    }

    extension(ANetManager)
    {
        /// <summary>Brings the player's whole profile up to date.</summary>
        public static void GetPlayerInfo(Action callback) => Ask(new GetPlayerInfo.Req(wholeProfile), (_, answer) =>
        {
            // Without an answer nothing is stored and the callback doesn't run, so a caller can't
            // use it to notice a failure.
            if (answer == null) return;
            (PlayerInfo.Instance.tutorial, PlayerInfo.Instance.collection.buff) = (answer.tutorial, answer.buffs);
            // Comes after the tutorial and buffs are set, so that whoever is notified of the new
            // balance finds them up to date.
            Take(answer);
            callback();
        });

        /// <summary>Brings money, levels and records up to date.</summary>
        public static void GetPlayerEarnings() => Ask(new GetPlayerInfo.Req(earnings), static (_, answer) =>
        {
            if (answer != null) Take(answer);
        });

        /// <summary>Tells the server that the player has read the result of the missed match that ended at the given time.</summary>
        public static void ForgetMissedMatch(long end) => Ask(new GetPlayerInfo.Req([], end), static (_, _) => { });

        /// <summary>Brings money up to date. Does nothing before the player has signed in.</summary>
        public static void GetPlayerBalance(Action callback)
        {
            // The callback runs only after a balance was taken: neither when offline nor when the
            // answer is null.
            if (Instance.isOnline)
            {
                Ask(new GetPlayerBalance.Req(onlyBalance), (_, answer) =>
                {
                    if (answer == null) return;
                    Possessions.Instance.Take(answer.balance);
                    callback();
                });
            }
        }

        /// <summary>The callback gets null without an answer. That holds for all requests here whose callback takes only a list.</summary>
        public static void GetOtherInfos(List<long> snList, Action<List<SOtherInfo>?> callback, bool blocksTouches = true) => AskWithAllErrors(new GetOtherInfo.Req(snList), (_, answer) =>
        {
            // Notes on each entry when it arrived, by the client's clock. A null answer loops over
            // an empty list, and the callback then gets null.
            foreach (var other in answer?.others ?? []) other.renewalTs = Instance.unixTimeStamp;
            callback(answer?.others);
        }, blocksTouches);

        public static void GetFriendInfo(string flag, string nick, Action<int, GetFriendInfo.Ack?> callback) =>
            Ask(new GetFriendInfo.Req(flag, nick), callback);

        public static void GetPriceInfo(Action<GetPriceInfo.Ack?> callback) => Ask(new GetPriceInfo.Req(), (_, answer) => callback(answer));

        public static void GetOtherDetailInfo(List<long> snList, Action<List<SOtherDetail>?> callback) =>
            Ask(new OtherDetailInfo.Req(snList), (_, answer) => callback(answer?.details));

        // The answer is ignored, so the caller must change what is shown by itself and doesn't
        // learn of a refusal.
        public static void ReplaceDetailInfoComment(string comment) => Ask(new UserComment.Req(comment), static (_, _) => { });

        public static void ReplaceUserStateEmoticon(int stateId) => Ask(new UserEmoticon.Req(stateId), static (_, _) => { });

        public static void LevelInquiry(Action<int, LevelInquiry.Ack?> callback) => AskWithAllErrors(new LevelInquiry.Req(), (code, answer) =>
        {
            // Code 0 means success. The level mission is refreshed before the callback, which
            // therefore already sees its new state.
            if (code == 0) PlayerInfo.Instance.quest.RefreshAdvanceQuestMission(EMissionType.UserLevel);
            callback(code, answer);
        });

        public static void FashionLevelInquiry(Action<int, FashionLevelInquiry.Ack?> callback) => AskWithAllErrors(new FashionLevelInquiry.Req(), callback);

        public static void GetAdvState(Action<List<SAdvState>?> callback) => Ask(new GetAdvState.Req(), (_, answer) => callback(answer?.adv));

        // The price is only sent along. This method books no payment and doesn't change the name
        // in PlayerInfo; the callback merely learns whether the code was 0.
        public static void NicknameChange(string nick, int price, Action<bool> callback) => AskWithAllErrors(new NicknameChage.Req(nick, price), (code, _) => callback(code == 0));

        public static void AvatarSkinChange(int skin, int price, Action<bool> callback) => AskWithAllErrors(new AvatarSkinChange.Req(skin, price), (code, _) => callback(code == 0));

        public static void GetBadges(Action<int, Bedges.Ack?> callback) => Ask(new Bedges.Req(), callback);
    }
}
