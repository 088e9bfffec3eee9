using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Plaza;

public sealed class StarSquareWorldBoss(StarSquareWorldBossUI battleUI, StarSquareWorldBossReward reward)
    : StarSquareNpcSpot(EStarSquareNpcType.WorldBoss, "crown", ESOUND_BGM.StarSquareWorldBoss)
{
    /// <summary>The boss' size, compared to players.</summary>
    private const float Size = 1.18f;

    private static SWorldBoss Boss => ContentInfo.Instance.worldBoss;

    private static SWorldBossInfo Row => WorldBossDataTable.GetWorldBossInfo(Boss.currBossID);

    /// <summary>Shows the boss while it is there, and hands out the rewards for earlier ones.</summary>
    public void Set()
    {
        Disable();
        if (Boss.IsWorldBossAppear()) Boss.SetWorldBossInfo(Appear);
        if (!Boss.isWorldBossReward) return;
        Boss.isWorldBossReward = false;
        ANetManager.WorldBossReward(rewards =>
        {
            if (rewards is not [var first, ..]) return;
            List<SObtain> won = [.. rewards.SelectMany(static each => each.obtains)];
            // Booked at once, so that nothing is lost if the player leaves early.
            Possessions.Instance.Book(new Receipt(won));
            var stay = this.Stay;
            var tell = stay.Surely(() => Celebrations.WhenOver(() =>
            {
                if (stay.IsOver) RewardShow.Show(new Receipt(won));
                else reward.Open();
            }));
            if (!stay.IsOver) reward.Set(first.bossInfo, won, tell);
        });
    }

    /// <summary>Hides the boss until the player comes back to its stretch, or removes it when its time is over.</summary>
    public void Leave()
    {
        if (Boss.IsWorldBossAppear()) Street.npcFactory.ForceDestoryNpc(EStarSquareNpcType.WorldBoss);
        else Dismiss();
    }

    protected override void Build() => AddWays("boss_fight", "boss_leaves", 1);

    protected override string Speak() => WorldBossDataTable.GetTalkLaungauge(Row.avatarId);

    protected override void Talk() => battleUI.Set(this);

    private void Appear()
    {
        if (!IsAlive || Row.bossId == 0) return;
        Enable<WorldBossController>(WorldBossDataTable.GetWorldBossAvatarInfo(Row.bossId) with { grade = Row.grade }, Size);
        TimeLeftText.CountDownTo(Boss.bossDisappearUtc, Leave, SWorldBoss.TimeText);
        // After a fight the player is taken to the boss, and its board opens.
        if (Npc == null || PlayerInfo.Instance.puzzle.gameType != EPuzzlePlayType.WorldBoss) return;
        Street.MoveTo(Npc);
        // Runs on the street's object, as this one is hidden meanwhile.
        Street.Start(OpenBoard());
    }

    private IEnumerator<Wait> OpenBoard()
    {
        yield return Wait.Until(static () => Street.isSetSectionComplete);
        if (IsAlive) Talk();
    }
}
