using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>The boss that all players fight: when it is there, and how the player stands against it.</summary>
public sealed class SWorldBoss
{
    /// <summary>How far a calculated percentage may lie below the whole number that it stands for.</summary>
    private const float Hair = 0.01f;

    /// <summary>When the boss is in the plaza.</summary>
    public SSchedule schedule { get; set; }

    /// <summary>The boss of the moment, and the player's standing.</summary>
    public SNetWorldBossInfo worldBossInfo { get; set; }

    /// <summary>The best of all, best first.</summary>
    public List<SNetWorldBossRanker> worldbossRanker { get; private set; } = [];

    /// <summary>Whether the reward of an ended period waits.</summary>
    public bool isWorldBossReward { get; set; }

    /// <summary>0 when there is none.</summary>
    public int currBossID => worldBossInfo.bossId;

    public long bossDisappearUtc => schedule.to;

    public bool IsWorldBossAppear() => ANetManager.Instance.unixTimeStamp is var now && schedule.fr < now && now < schedule.to;

    /// <summary>Days and hours, and on the last day a clock.</summary>
    public string GetWorldBossDisappearTime() => TimeText(TimeLeft.Until(bossDisappearUtc));

    /// <inheritdoc cref="GetWorldBossDisappearTime"/>
    public static string TimeText(TimeSpan left) => left.Days == 0 ? TimeLeft.AsClock(left)
        : LanguageDataTable.GetSystemLanguage("SYS_TEXT_DAYS_HOURS_TIME").With(left.Days, left.Hours);

    /// <summary>A standing in whole percent, but at least 1 %.</summary>
    public static string PercentOf(float standing) => "{0}%".With(Math.Max(1, (int)(standing + Hair)));

    /// <summary>Fetches the boss and the best players. Without an answer there are none.</summary>
    public void SetWorldBossInfo(Action? _callback) => ANetManager.GetWorldBossState(info =>
    {
        worldBossInfo = info;
        ANetManager.WorldBossRanker(best =>
        {
            worldbossRanker = best ?? [];
            _callback?.Invoke();
        });
    });

    /// <summary>Reports a score. The callback gets the result and the player's best score.</summary>
    public void WorldBossPuzzleDone(int _score, Action<int, int> _callback) => ANetManager.WorldBossPuzzleDone(_score, (code, high, info) =>
    {
        if (code == 0) worldBossInfo = info;
        _callback(code, code == 0 ? high : 0);
    });

    /// <summary>A place that nobody holds has an empty record.</summary>
    public SNetWorldBossRanker GetWorldBossRankerInfo(int _place) => worldbossRanker.ElementAtOrDefault(_place) ?? new SNetWorldBossRanker();
}
