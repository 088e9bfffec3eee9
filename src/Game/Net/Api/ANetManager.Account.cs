/*
 * Sends the requests about launching, signing in and profiles, and passes the answers on to
 * callbacks. LauncherCheck comes first, since it sets the address that later requests go to. Some
 * methods copy the answer into the shared PlayerInfo before they call back, while others only hand
 * over the code, a list or a yes or no. How a failure shows differs as well: as a code, as null or
 * an empty id, or, for GetPlayerInfo and GetPlayerBalance, as no callback at all.
 */
using static GameLib.FNetProtocol;

namespace GameLib;

/// <summary>The launcher, the account and the profiles of players.</summary>
public partial class ANetManager
{
    /// <summary>
    /// GetPlayerInfo copies an answer field for each of these names, so change the two together.
    /// </summary>
    private static readonly string[] wholeProfile = ["avatar", "balance", "tutorial", "detail", "vip", "buffs"];
    private static readonly string[] onlyBalance = ["balance"];

    /// <summary>Asks the gateway for the server that all further requests go to.</summary>
    public static void LauncherCheck(int os, string clientVer, Action<int, LauncherCheck.Ack?> callback)
    {
        // An earlier check may have moved the address to another server, so it goes back to the
        // gateway before asking.
        REMOTE_URI = Instance.gateway;
        Await(new LauncherCheck.Req(os, clientVer), (code, answer) =>
        {
            // After a failure the address stays at the gateway, and the caller learns of it only
            // by the code.
            if (code == 0 && answer != null)
            {
                REMOTE_URI = answer.apiTarget;
                Instance.playerSession.assetUrl = answer.assetUrl;
                // Reads the address that was set two steps before, so it has to come after that.
                // The search for "dev" heeds upper and lower case and finds it anywhere in the
                // address.
                GameConfiguration.SetIsDevConfig(REMOTE_URI.Contains("dev"));
            }
            callback(code, answer);
        });
    }

    /// <summary>Signs in. A play whose win the server hasn't heard of is reported before anybody is called back.</summary>
    public static void SignIn(int acntType, string acntId, int os, Action<int, SignIn.Ack?> callback) =>
        Await(new SignIn.Req(acntType, acntId, os, NotificationCore.fcmToken, DeviceInfo.Model), (code, answer) =>
        {
            // The caller gets the code and answer of the sign-in itself, but only once
            // ReportWonPlay calls back. A failed sign-in skips the report.
            if (code == 0) ReportWonPlay(() => callback(code, answer));
            else callback(code, answer);
        });

    public static void SignUp(int acntType, string acntId, int os, string nick, string sex, int skin, Action<int> callback)
    {
        // The push state is read at the moment of signing up and sent along with the new account.
        var push = CommonModulesInstance.instance.notificationCore.GetPushState();
        Await(new SignUp.Req(acntType, acntId, os, push, NotificationCore.fcmToken, DeviceInfo.Model, nick, sex, skin), (code, _) => callback(code));
    }

    /// <summary>The callback gets an empty id when none was given.</summary>
    public static void IssueGuestId(Action<string> callback) => Await(new IssueGuestId.Req(), (_, answer) => callback(answer?.guestId ?? ""));

    public static void LinkAccount(int acntType, string acntId, int os, Action<int> callback) =>
        Ask(new LinkAccount.Req(acntType, acntId, os), (code, _) => callback(code));

    public static void GetAccountInfo(Action<int, GetAccountInfo.Ack?> callback) => Ask(new GetAccountInfo.Req(), callback);

    /// <summary>
    /// The answer is dropped, so the caller can't tell whether the state was saved.
    /// </summary>
    public static void PushStateSave(int pushState) => Ask(new PushStateSave.Req(pushState), static (_, _) => { });

    public static void AccountDelete(Action<int> callback) => Await(new AccountDelete.Req(), (code, _) => callback(code));

    public static void AccountDeleteCancel(Action<int> callback)
    {
        var auth = UserAuth.instance;
        // Names the account by the type and id that UserAuth holds, whereas AccountDelete sends no
        // account data in its request.
        Await(new AccountDeleteCancel.Req(auth.GetAcntType(), auth.userUID), (code, _) => callback(code));
    }

    /// <summary>Brings the player's whole profile up to date.</summary>
    public static void GetPlayerInfo(Action callback) => Ask(new GetPlayerInfo.Req(wholeProfile), (_, answer) =>
    {
        // Without an answer the old profile stays and the callback never runs, so don't let a
        // waiting screen depend on it alone.
        if (answer == null) return;
        var player = PlayerInfo.Instance;
        player.avatar.Setup(answer.avatar);
        (player.monetary, player.tutorial, player.detail, player.vip) = (answer.balance, answer.tutorial, answer.detail, answer.vip);
        player.collection.buff = answer.buffs;
        // The callback already sees the new profile. The top menu is refreshed after it, and so
        // also shows what the callback changed.
        callback();
        CommonUIInstance.instance.topMenu.Refresh();
    });

    /// <summary>
    /// Works like GetPlayerInfo but replaces only the balance; the rest of the profile stays as it
    /// was.
    /// </summary>
    public static void GetPlayerBalance(Action callback) => Ask(new GetPlayerBalance.Req(onlyBalance), (_, answer) =>
    {
        if (answer == null) return;
        PlayerInfo.Instance.monetary = answer.balance;
        callback();
        CommonUIInstance.instance.topMenu.Refresh();
    });

    /// <summary>The callback gets null without an answer, here and wherever it takes a list alone.</summary>
    public static void GetOtherInfos(List<long> snList, Action<List<SOtherInfo>?> callback) => Await(new GetOtherInfo.Req(snList), (_, answer) =>
    {
        // Each entry is stamped with the time of arrival before the callback sees it. Without an
        // answer the loop runs over an empty list.
        foreach (var other in answer?.others ?? []) other.renewalTs = Instance.unixTimeStamp;
        callback(answer?.others);
    });

    public static void GetOtherDetailInfo(List<long> snList, Action<List<SOtherDetail>?> callback) =>
        Ask(new OtherDetailInfo.Req(snList), (_, answer) => callback(answer?.details));

    public static void ReplaceDetailInfoComment(string comment) => Ask(new UserComment.Req(comment), static (_, _) => { });

    public static void ReplaceUserStateEmoticon(int stateId) => Ask(new UserEmoticon.Req(stateId), static (_, _) => { });

    public static void LevelInquiry(Action<int, LevelInquiry.Ack?> callback) => Await(new LevelInquiry.Req(), (code, answer) =>
    {
        // The level missions are brought up to date first, so the callback finds them current. A
        // failure leaves them alone.
        if (code == 0) PlayerInfo.Instance.quest.RefreshAdvanceQuestMission(EMissionType.UserLevel);
        callback(code, answer);
    });

    public static void FashionLevelInquiry(Action<int, FashionLevelInquiry.Ack?> callback) => Await(new FashionLevelInquiry.Req(), callback);

    public static void GetAdvState(Action<List<SAdvState>?> callback) => Ask(new GetAdvState.Req(), (_, answer) => callback(answer?.adv));

    /// <summary>
    /// Only the code 0 counts as success. The new name isn't written to PlayerInfo here, which is
    /// left to the caller or a later GetPlayerInfo.
    /// </summary>
    public static void NicknameChange(string nick, Action<bool> callback) => Await(new NicknameChage.Req(nick), (code, _) => callback(code == 0));

    public static void AvatarSkinChange(int skin, Action<bool> callback) => Await(new AvatarSkinChange.Req(skin), (code, _) => callback(code == 0));
}
