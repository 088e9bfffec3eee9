/*
 * Adds to PlayerInfo a request that copies the server's account details into userAccountInfo and
 * passes the push setting to the notification core.
 */
using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Player;

public static class AccountLoading
{
    extension(PlayerInfo player)
    {
        /// <summary>Fetches the account's details once. Later calls do nothing.</summary>
        public void SetUserAccountInfo(Action? callback)
        {
            // A filled id marks the details as loaded. The callback isn't run in this case.
            if (player.userAccountInfo.morvekMpId.Length > 0) return;
            ANetManager.GetAccountInfo((_, answer) =>
            {
                // The id stays empty, so a later call asks again; this callback is dropped.
                if (answer == null) return;
                (player.userAccountInfo.morvekMpId, player.userAccountInfo.morvekMpToken) = (answer.mpId, answer.mpToken);
                CommonModulesInstance.instance.notificationCore.SetPushState(answer.push);
                // A link that is already noted stays, even if the answer lacks it.
                player.userAccountInfo.isLinkedGoogle |= answer.acntCon.Contains(UserAuth.GetAcntTypeByAuthTarget(AuthTarget.Google));
                player.userAccountInfo.isLinkedGameCenter |= answer.acntCon.Contains(UserAuth.GetAcntTypeByAuthTarget(AuthTarget.Apple));
                callback?.Invoke();
            });
        }
    }
}
