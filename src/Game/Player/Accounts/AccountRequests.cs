/*
 * Adds the account requests to ANetManager as static methods, each of which builds its Req and
 * sends it through Ask or AskWithAllErrors. LauncherCheck has to succeed first, since it sets the
 * address for the others. SignIn and AccountDelete do some work of their own after a success,
 * before they run the callback.
 */
using GameLib.Foundation;
using GameLib.Net;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Player;

public static class AccountRequests
{
    extension(ANetManager)
    {
        /// <summary>Asks the gateway for the server that all further requests go to.</summary>
        public static void LauncherCheck(int os, string clientVer, Action<int, LauncherCheck.Ack?> callback)
        {
            // REMOTE_URI may still hold the target of an earlier check, so it goes back to the
            // gateway first.
            REMOTE_URI = Instance.gateway;
            AskWithAllErrors(new LauncherCheck.Req(os, clientVer), (code, answer) =>
            {
                // After an error the address stays at the gateway. The callback runs in either
                // case.
                if (code == 0 && answer != null)
                {
                    REMOTE_URI = answer.apiTarget;
                    Instance.playerSession.assetUrl = answer.assetUrl;
                    GameConfiguration.SetIsDevConfig(REMOTE_URI.Contains("dev"));
                }
                callback(code, answer);
            });
        }

        /// <summary>Signs in. A win that the server hasn't received yet is reported before the callback runs.</summary>
        public static void SignIn(int acntType, string acntId, int os, Action<int, SignIn.Ack?> callback) =>
            AskWithAllErrors(new SignIn.Req(acntType, acntId, os, NotificationCore.fcmToken, DeviceInfo.Model), (code, answer) =>
            {
                if (code == 0) ReportWonPlay(() => callback(code, answer));
                else callback(code, answer);
            });

        // The push setting, the push token and the device's model are read here, so callers don't
        // pass them. The callback gets just the code.
        public static void SignUp(int acntType, string acntId, int os, string nick, string sex, int skin, Action<int> callback, int look = 0)
        {
            var push = CommonModulesInstance.instance.notificationCore.GetPushState();
            AskWithAllErrors(new SignUp.Req(acntType, acntId, os, push, NotificationCore.fcmToken, DeviceInfo.Model, nick, sex, skin, look), (code, _) => callback(code));
        }

        /// <summary>The callback gets an empty id after an error.</summary>
        public static void IssueGuestId(Action<string> callback) => AskWithAllErrors(new IssueGuestId.Req(), (_, answer) => callback(answer?.guestId ?? ""));

        public static void LinkAccount(int acntType, string acntId, int os, Action<int> callback) =>
            Ask(new LinkAccount.Req(acntType, acntId, os), (code, _) => callback(code));

        public static void GetAccountInfo(Action<int, GetAccountInfo.Ack?> callback) => Ask(new GetAccountInfo.Req(), callback);

        public static void PushStateSave(int pushState) => Ask(new PushStateSave.Req(pushState), static (_, _) => { });

        public static void AccountDelete(Action<int> callback) => AskWithAllErrors(new AccountDelete.Req(), (code, _) =>
        {
            // The deletion can still be cancelled, so the account stays in the store and only the
            // note about its dancer goes. This comes before the callback, which might change
            // curAuthTarget.
            if (code == 0) World.Current.Single<AccountStore>().DoubtDancer(UserAuth.instance.curAuthTarget);
            callback(code);
        });

        // Kind and id come from the account in use, so it must still be chosen: after Signout the
        // id would be empty.
        public static void AccountDeleteCancel(Action<int> callback)
        {
            var auth = UserAuth.instance;
            AskWithAllErrors(new AccountDeleteCancel.Req(auth.GetAcntType(), auth.userUID), (code, _) => callback(code));
        }
    }
}
