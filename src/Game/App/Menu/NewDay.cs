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

    /// <summary>How long after midnight the day has surely changed for the server, too, whose clock the game knows only roughly.</summary>
    private const int CertaintySeconds = 2;

    /// <summary>How long the screen must have been free of windows before it is renewed, since one window often follows another.</summary>
    private const float RestSeconds = 2;

    /// <summary>When the current day ends, by the server's clock; 0 while nobody is signed in.</summary>
    private long dayEnd;

    public void Update()
    {
        var net = ANetManager.Instance;
        var next = net.isOnline ? net.dayEnd : 0;
        // Only a change by more than half a day is a new day: where summer time begins or ends, midnight moves by an hour.
        var isOver = dayEnd != 0 && next - dayEnd > HalfDay;
        if (isOver && net.unixTimeStamp < dayEnd + CertaintySeconds) return;
        dayEnd = next;
        if (isOver) Begin();
    }

    /// <summary>Marks what the server said yesterday as out of date, whichever screen is open. Only the menu fetches it again at once.</summary>
    public static void Begin()
    {
        // The list of friends is fetched again, since it comes with the number of friendships that were ended today.
        (PlayerInfo.Instance.todayAttendance, PlayerInfo.Instance.friend.lastRenewalTs) = (0, 0);
        // Everybody can get a present again, and be asked for a heart.
        OtherInfo.instance.Age();
        ContentInfo.Instance.ranking.Age();
        StarSquareManager.instance?.BeginDay();
        if (CanvasMain.instance is { } menu && FrontPage.instance is { } news) menu.Start(Renew(menu, news));
    }

    /// <summary>Reopens the screen for the new day, once the player has finished whatever lies over it.</summary>
    private static IEnumerator<Wait> Renew(CanvasMain menu, FrontPage news)
    {
        news.isInformed = false;
        // The front page may be about to open with news from before midnight, so it asks again.
        if (MainManager.sceneStete.CurrentValue != ESceneStete.Idle) news.SetBedges(null);
        var there = Ways.instance.Here;
        for (var since = World.Current.Clock.RealTime; World.Current.Clock.RealTime - since < RestSeconds;)
        {
            yield return Wait.Frame;
            if (!IsFree(menu)) since = World.Current.Clock.RealTime;
        }
        // The front page has opened meanwhile, and has asked for news itself.
        if (there.IsOver && news.Object.IsShown) yield break;
        there = Ways.instance.Here;
        // Rewards that weren't claimed yesterday come by mail.
        FrontPage.MailCame();
        yield return Wait.Until(() => IsFree(menu));
        menu.OpenAnew(there);
    }

    private static bool IsFree(CanvasMain menu) => menu.IsOnTop && MainManager.sceneStete.CurrentValue == ESceneStete.Idle && World.Current.Single<UiInput>().Focus == null
        && !ANetManager.Instance.isWaiting && !CommonUIInstance.instance.IsBusy && !TutorialGuide.IsTeaching && !UIGameRoomInvitation.isInvitationAutoReject;
}
