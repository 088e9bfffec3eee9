using GameLib.Foundation;
using GameLib.Inbox;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Progression;
using GameLib.Tutorial;

namespace GameLib.App;

/// <summary>Notices when the server's day changes in the midst of a visit, and renews what the player sees, whichever screen that is.</summary>
public sealed class NewDay : Component, IUpdated
{
    private const int halfDay = 12 * 3600;

    /// <summary>0 while nobody is signed in.</summary>
    private long dayEnd;

    public void Update()
    {
        var (last, net) = (dayEnd, ANetManager.Instance);
        dayEnd = net.isOnline ? net.dayEnd : 0;
        // Where summer time begins or ends, the last midnight was an hour away from where it was expected.
        if (last != 0 && dayEnd - last > halfDay) Begin();
    }

    public static void Begin()
    {
        ContentInfo.Instance.eventTower.Renew();
        // What nobody took yesterday comes by mail.
        MainUIInbox.Renew();
        if (CanvasMain.instance is { } menu) menu.Start(Renew(menu));
    }

    /// <summary>Whatever lies over the screen is finished first.</summary>
    private static IEnumerator<Wait> Renew(CanvasMain menu)
    {
        PlayerInfo.Instance.FetchWhatHasEnded(static () => { });
        yield return Wait.Until(static () =>
            !ANetManager.Instance.isWaiting && !CommonUIInstance.instance.IsBusy && !TutorialGuide.IsTeaching && MainManager.sceneStete.CurrentValue == ESceneStete.Idle);
        menu.OpenAnew();
    }
}
