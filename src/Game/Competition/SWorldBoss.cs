namespace GameLib;

/// <summary>The boss that all players fight, and how the player stands against it.</summary>
public sealed class SWorldBoss
{
    /// <summary>When it stands in the plaza.</summary>
    public SSchedule schedule { get; set; }

    public SNetWorldBossInfo worldBossInfo { get; set; }

    /// <summary>The best, the first one leading.</summary>
    public List<SNetWorldBossRanker> worldbossRanker { get; private set; } = [];

    /// <summary>Whether the reward of an ended period waits.</summary>
    public bool isWorldBossReward { get; set; }

    /// <summary>The boss of the moment.</summary>
    public int currBossID => worldBossInfo.bossId;

    public long bossDisappearUtc => schedule.to;

    public bool IsWorldBossAppear() => ANetManager.Instance.unixTimeStamp is var now && schedule.fr < now && now < schedule.to;

    /// <summary>Days and hours, and on the last day a clock.</summary>
    public string GetWorldBossDisappearTime() => TimeText(TimeLeft.Until(bossDisappearUtc));

    /// <inheritdoc cref="GetWorldBossDisappearTime"/>
    public static string TimeText(TimeSpan left) => left.Days == 0 ? TimeLeft.AsClock(left)
        : LanguageDataTable.GetSystemLanguage("SYS_TEXT_DAYS_TIME").With(left.Days) + LanguageDataTable.GetSystemLanguage("SYS_TEXT_HOURS_TIME").With(left.Hours);

    /// <summary>Asks who the boss is, how the player stands, and who leads.</summary>
    public void SetWorldBossInfo(Action? _callback) => ANetManager.GetWorldBossState(info =>
    {
        worldBossInfo = info;
        ANetManager.WorldBossRanker(best =>
        {
            worldbossRanker = best ?? [];
            _callback?.Invoke();
        });
    });

    /// <summary>Hands in a fight. The callback gets the result and the best score.</summary>
    public void WorldBossPuzzleDone(int _score, Action<int, int> _callback) => ANetManager.WorldBossPuzzleDone(_score, (code, best, info) =>
    {
        if (code == 0) worldBossInfo = info;
        _callback(code, code == 0 ? best : 0);
    });
}
