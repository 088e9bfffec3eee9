using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Progression;
using GameLib.Tutorial;

namespace GameLib.App;

/// <summary>Renews what the player sees when the server's day changes in the midst of a visit.</summary>
public static class NewDay
{
    public static void Begin()
    {
        ContentInfo.Instance.eventTower.Renew();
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
