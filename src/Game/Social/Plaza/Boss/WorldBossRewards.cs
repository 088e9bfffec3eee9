/*
 * Lists what a boss gives for each grade: Build makes one row per grade, and Set fills them and
 * opens the dialog.
 */
namespace GameLib;

/// <summary>What each grade wins.</summary>
public sealed class WorldBossRewards : Dialog
{
    private readonly List<BossGradeRow> slots = [];

    public void Set(int _boss_id)
    {
        // A grade's number is its index in slots, so the numbers must run from 0 without gaps.
        foreach (var grade in Enum.GetValues<EWorldBossGradeType>()) slots[(int)grade].Set(grade, WorldBossDataTable.GetWorldBossGradeReward(_boss_id, grade));
        Open();
    }

    protected override void Build()
    {
        var column = AddFrame("boss_rewards", 720, 620).OnClose(Close).Content.AddColumn(8).Fill(new Margins(0, 6, 0, 0));
        column.IsStretched = true;
        foreach (var _ in Enum.GetValues<EWorldBossGradeType>()) slots.Add(column.AddPart(new BossGradeRow()).Height(76));
    }
}
