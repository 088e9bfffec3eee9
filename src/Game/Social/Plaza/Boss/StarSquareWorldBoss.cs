namespace GameLib;

/// <summary>The boss on the street.</summary>
public sealed class StarSquareWorldBoss(StarSquareWorldBossUI battleUI, StarSquareWorldBossReward reward) : StarSquareNpcSpot(EStarSquareNpcType.WorldBoss, "bolt", ESOUND_BGM.StarSquareWorldBoss)
{
    /// <summary>It towers over the players.</summary>
    private const float Size = 1.18f;

    private static SWorldBoss Boss => ContentInfo.Instance.worldBoss;

    private static SWorldBossInfo Row => WorldBossDataTable.GetWorldBossInfo(Boss.currBossID);

    /// <summary>Comes if this is its time, and brings what the last one has left.</summary>
    public void Set()
    {
        Disable();
        if (Boss.IsWorldBossAppear()) Boss.SetWorldBossInfo(Appear);
        if (!Boss.isWorldBossReward) return;
        Boss.isWorldBossReward = false;
        ANetManager.WorldBossReward(rewards =>
        {
            if (IsAlive && rewards is [var first, ..]) reward.Set(first.bossInfo, [.. rewards.SelectMany(static each => each.obtains)]);
        });
    }

    /// <summary>Goes when its time is over.</summary>
    public void Leave()
    {
        Street.npcFactory.ForceDestoryNpc(EStarSquareNpcType.WorldBoss);
        Disable();
    }

    protected override void Build() => AddWays("boss_fight", 220);

    protected override string Speak() => WorldBossDataTable.GetTalkLaungauge(Row.avatarId);

    protected override void Talk() => battleUI.Set(this);

    private void Appear()
    {
        if (!IsAlive || Row.bossId == 0) return;
        Enable<WorldBossController>(WorldBossDataTable.GetWorldBossAvatarInfo(Row.bossId) with { grade = Row.grade }, Size);
        TimeLeftText.CountDownTo(Boss.bossDisappearUtc, Leave, SWorldBoss.TimeText);
        // Who comes back from a fight wants to know how it went.
        if (Npc == null || PlayerInfo.Instance.puzzle.gameType != EPuzzlePlayType.WorldBoss) return;
        Street.MoveTo(Npc);
        // This spot is hidden on the way there.
        Street.Start(OpenBoard());
    }

    private IEnumerator<Wait> OpenBoard()
    {
        yield return Wait.Until(static () => Street.isSetSectionComplete);
        if (IsAlive) Talk();
    }
}
