using GameLib.Net;
using GameLib.Player;

namespace GameLib.Inbox;

/// <summary>Keeps the mail up to date.</summary>
public static class InboxHelper
{
    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <summary>Lists the mail of a category, or that of the page that the player has open.</summary>
    private static void List(string category) => Player.mail.SetMailInfoSort(World.Current.Find<MainUIInbox>()?.viewState ?? category);

    extension(NetHelper)
    {
        /// <summary>Prepares the mail of a category for being shown, and fetches it when it may be out of date.</summary>
        /// <param name="viewStage">The category.</param>
        /// <param name="callback">Runs when it is there.</param>
        /// <param name="failed">Runs instead when the server refuses it.</param>
        public static void RequestInboxList(string viewStage, Action? callback, Action? failed = null)
        {
            if (!Player.isRequestInbox && !MenuRequestController.Instance.isInboxRequest)
            {
                List(viewStage);
                callback?.Invoke();
                return;
            }
            ANetManager.GetMailInfo(viewStage, (_, answer) =>
            {
                if (answer == null)
                {
                    failed?.Invoke();
                    return;
                }
                Player.isRequestInbox = false;
                Player.mail.mailInfo = answer.mails;
                List(viewStage);
                MenuRequestController.Instance.Request(ECONNET_API_TYPE.INBOX);
                callback?.Invoke();
            });
        }
    }
}
