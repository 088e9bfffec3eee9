namespace GameLib;

/// <summary>The boss that all players fight.</summary>
public sealed class SWorldBoss
{
    /// <summary>The boss of the moment.</summary>
    public int currBossID { get; set; }

    /// <summary>When it stands in the plaza.</summary>
    public SSchedule schedule { get; set; }

    /// <summary>Whether the reward of an ended period waits.</summary>
    public bool isWorldBossReward { get; set; }

    public long bossDisappearUtc => schedule.to;

    public bool IsWorldBossAppear() => ANetManager.Instance.unixTimeStamp is var now && schedule.fr < now && now < schedule.to;

    /// <summary>Days and hours, and on the last day a clock.</summary>
    public string GetWorldBossDisappearTime()
    {
        var left = TimeLeft.Until(bossDisappearUtc);
        return left.Days == 0 ? TimeLeft.AsClock(left)
            : LanguageDataTable.GetSystemLanguage("SYS_TEXT_DAYS_TIME").With(left.Days) + LanguageDataTable.GetSystemLanguage("SYS_TEXT_HOURS_TIME").With(left.Hours);
    }
}
