using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>
/// Desktop messages that something is ready while the window is minimised, if the player allows them. None are shown once the game has ended.
/// </summary>
public sealed class NotificationCore : IDisposable
{
    private const int FirstHour = 8, LastHour = 20, AssemblySlots = 3;

    private static readonly Dictionary<ELocalNotificationType, (string Title, string Body)> notificationDic_ = new()
    {
        [ELocalNotificationType.HeartFull] = ("SYS_PUSH_HEARTFULL_TITLE", "SYS_PUSH_HEARTFULL"),
        [ELocalNotificationType.BpAssemblyComplete_1st] = ("SYS_PUSH_BP_ASSEMBLY_COMPLETE_1ST_TITLE", "SYS_PUSH_BP_ASSEMBLY_COMPLETE_1ST"),
        [ELocalNotificationType.BpAssemblyComplete_2nd] = ("SYS_PUSH_BP_ASSEMBLY_COMPLETE_2ND_TITLE", "SYS_PUSH_BP_ASSEMBLY_COMPLETE_2ND"),
        [ELocalNotificationType.BpAssemblyComplete_3rd] = ("SYS_PUSH_BP_ASSEMBLY_COMPLETE_3RD_TITLE", "SYS_PUSH_BP_ASSEMBLY_COMPLETE_3RD"),
        [ELocalNotificationType.BattleRoyal] = ("SYS_PUSH_BATTLE_ROYAL_TITLE", "SYS_PUSH_BATTLE_ROYAL"),
    };

    /// <summary>Cancels the messages that are scheduled.</summary>
    private CancellationTokenSource pending = new();

    public NotificationCore() => World.Current.Single<Display>().PauseChanged += Paused;

    /// <summary>The device's token for remote messages. Desktops have no such service, so this is a placeholder.</summary>
    public static string fcmToken => "gcuy Hwegq dncyc";

    /// <summary>Whether there is anything to choose: some systems show no messages.</summary>
    public bool IsPossible { get; set; } = DesktopMessage.IsPossible;

    public bool isNotification { get; set; }

    public bool isNightNotification { get; set; }

    /// <summary>The local hour of the day.</summary>
    public Func<int> Hour { get; set; } = static () => World.Current.Clock.Machine.GetLocalNow().Hour;

    /// <summary>Shows a message after so many seconds, unless the player comes back before.</summary>
    public Action<string, string, long, CancellationToken> Schedule { get; set; } = DesktopMessage.Schedule;

    /// <summary>0 for no messages, 2 for messages by day, 3 by day and night.</summary>
    public int GetPushState() => !isNotification ? 0 : isNightNotification ? 3 : 2;

    public void SetPushState(int state) => (isNotification, isNightNotification) = (state != 0, state == 3);

    public void Dispose()
    {
        World.Current.Single<Display>().PauseChanged -= Paused;
        pending.Cancel();
        pending.Dispose();
    }

    /// <summary>Schedules messages when the window is minimised, and cancels them when it is back.</summary>
    public void Paused(bool isPaused)
    {
        pending.Cancel();
        pending.Dispose();
        pending = new CancellationTokenSource();
        if (isPaused) SetNotification();
    }

    /// <summary>Schedules whatever will be ready at a known time.</summary>
    public void SetNotification()
    {
        if (!isNotification || !ANetManager.Instance.isOnline) return;
        var (money, inventory) = (PlayerInfo.Instance.monetary, PlayerInfo.Instance.inventory);
        var missing = money.h < 0 ? 0 : money.hMax - money.h;
        if (missing > 0) NotificationScheduleRegist(ELocalNotificationType.HeartFull, Possessions.Instance.SecondsToNextHeart + (missing - 1) * SMonetary.SecondsForHeart);
        for (var slot = 1; slot <= AssemblySlots; slot++)
            NotificationScheduleRegist((ELocalNotificationType)slot, inventory.GetSlotBpAssembly(slot).doneTs - ANetManager.Instance.unixTimeStamp);
    }

    /// <summary>Without permission for the night, a message requested at night is dropped.</summary>
    public void NotificationScheduleRegist(ELocalNotificationType type, long fireAfterSec)
    {
        if (fireAfterSec <= 0 || !isNightNotification && Hour() is (< FirstHour or > LastHour)) return;
        var (title, body) = notificationDic_[type];
        Schedule(LanguageDataTable.GetSystemLanguage(title), LanguageDataTable.GetSystemLanguage(body), fireAfterSec, pending.Token);
    }
}
