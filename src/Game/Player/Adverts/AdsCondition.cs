using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The waiting time before an advert can be watched again. It counts down only while a screen shows it.</summary>
public sealed class AdsCondition(EAdsKey key, long timer)
{
    private const int HourForSec = 3600, MinuteForSec = 60;

    /// <summary>When the advert can be watched again, in seconds of the server's clock.</summary>
    private long time_;

    private Action? finishedTimer, prevFinishedTimer;
    private Action<string>? updateUI;

    public bool isTimer { get; private set; }

    /// <summary>Whether a watched advert has earned a use that hasn't been taken yet.</summary>
    public bool isAdsCoin { get; set; }

    /// <summary>Whether the earned use can be taken. It can't if the player has meanwhile used one on another computer.</summary>
    public bool CanPay => isAdsCoin && !IsResting;

    public bool IsActive { get; set; }

    internal bool IsResting => time_ > Now && !ANetManager.Instance.clock.WasSetBack(time_, timer);

    private static long Now => ANetManager.Instance.unixTimeStamp;

    public void SetAdsCondition(long _time)
    {
        time_ = _time;
        isTimer = IsResting;
    }

    public void ReSetAdsTime() => SetAdsCondition(Now + timer);

    /// <summary>Sets the listener. <see cref="ChangePrevFinishedTimer"/> restores the former one.</summary>
    public void SetFinishedTimer(Action _action)
    {
        if (finishedTimer != null) prevFinishedTimer = finishedTimer;
        finishedTimer = _action;
    }

    /// <summary>Restores the former listener when the window on top closes.</summary>
    public void ChangePrevFinishedTimer() => (finishedTimer, prevFinishedTimer) = (prevFinishedTimer, null);

    public void SetUpdateUIAction(Action<string> _action) => updateUI = _action;

    public void CallBackClear()
    {
        finishedTimer = prevFinishedTimer = null;
        updateUI = null;
    }

    internal void TellIfReady()
    {
        if (IsActive && !isTimer) finishedTimer?.Invoke();
    }

    internal void Update()
    {
        if (!IsActive || !isTimer) return;
        if (IsResting)
        {
            if (updateUI != null && key is EAdsKey.FREE_STYLE_PACK or EAdsKey.FREE_SUPPORT_PACK) updateUI?.Invoke(TextFor(time_ - Now));
            return;
        }
        isTimer = false;
        finishedTimer?.Invoke();
        prevFinishedTimer?.Invoke();
    }

    private static string TextFor(long left) => left >= HourForSec
        ? LanguageDataTable.GetSystemLanguage("SYS_TEXT_ADS_GACHA_REMAIN_TIME_HOURS").With(left / HourForSec)
        : LanguageDataTable.GetSystemLanguage("SYS_TEXT_ADS_GACHA_REMAIN_TIME_MINUTES").With(Math.Max(1, left / MinuteForSec));
}
