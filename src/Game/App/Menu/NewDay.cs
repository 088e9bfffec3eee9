using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Plaza;
using GameLib.Tutorial;

namespace GameLib.App;

/// <summary>Notices when the server's day changes in the midst of a visit, and renews what the player sees, whichever screen that is.</summary>
public sealed class NewDay : Component, IUpdated
{
    private const int HalfDay = 12 * 3600;

    /// <summary>By then the day has changed for the server, too, whose clock the game knows only nearly.</summary>
    private const int CertaintySeconds = 2;

    /// <summary>Nothing may have lain over the screen for so long, as one window often follows another.</summary>
    private const float RestSeconds = 2;

    /// <summary>0 while nobody is signed in.</summary>
    private long dayEnd;

    public void Update()
    {
        var net = ANetManager.Instance;
        var next = net.isOnline ? net.dayEnd : 0;
        // Where summer time begins or ends, the last midnight was an hour away from where it was expected.
        var isOver = dayEnd != 0 && next - dayEnd > HalfDay;
        if (isOver && net.unixTimeStamp < dayEnd + CertaintySeconds) return;
        dayEnd = next;
        if (isOver) Begin();
    }

    /// <summary>What the server told yesterday is out of date, wherever the player is. Only the menu asks for it anew.</summary>
    public static void Begin()
    {
        // The day's partings come with the list of friends.
        (PlayerInfo.Instance.todayAttendance, PlayerInfo.Instance.friend.lastRenewalTs) = (0, 0);
        // Everybody can get a present again, and be asked for a heart.
        OtherInfo.instance.Age();
        ContentInfo.Instance.ranking.Age();
        StarSquareManager.instance?.BeginDay();
        if (CanvasMain.instance is { } menu && FrontPage.instance is { } news) menu.Start(Renew(menu, news));
    }

    /// <summary>Whatever lies over the screen is finished first.</summary>
    private static IEnumerator<Wait> Renew(CanvasMain menu, FrontPage news)
    {
        news.isInformed = false;
        // The front page may be about to open, with news that have just come.
        if (MainManager.sceneStete.CurrentValue != ESceneStete.Idle) news.SetBedges(null);
        var there = Ways.instance.Here;
        for (var since = World.Current.Clock.RealTime; World.Current.Clock.RealTime - since < RestSeconds;)
        {
            yield return Wait.Frame;
            if (!IsFree(menu)) since = World.Current.Clock.RealTime;
        }
        // The front page asks by itself when it opens.
        if (there.IsOver && news.Object.IsShown) yield break;
        there = Ways.instance.Here;
        // What nobody took yesterday comes by mail.
        FrontPage.MailCame();
        yield return Wait.Until(() => IsFree(menu));
        menu.OpenAnew(there);
    }

    private static bool IsFree(CanvasMain menu) => menu.IsOnTop && MainManager.sceneStete.CurrentValue == ESceneStete.Idle && World.Current.Single<UiInput>().Focus == null
        && !ANetManager.Instance.isWaiting && !CommonUIInstance.instance.IsBusy && !TutorialGuide.IsTeaching && !UIGameRoomInvitation.isInvitationAutoReject;
}
