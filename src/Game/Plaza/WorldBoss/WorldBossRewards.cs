/*
 * Shows what a boss gives for each grade, with one BossGradeRow per grade. Build adds the rows,
 * and Set fills them for a boss and opens the dialog.
 */
using GameLib.Competition;
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>The rewards of each grade.</summary>
public sealed class WorldBossRewards : Dialog
{
    private readonly List<BossGradeRow> slots = [];

    public void Set(int _boss_id)
    {
        // The grade's number is the index of its row, so the enum's values must run from 0 without
        // gaps.
        foreach (var grade in Enum.GetValues<EWorldBossGradeType>()) slots[(int)grade].Set(grade, WorldBossDataTable.GetWorldBossGradeReward(_boss_id, grade));
        Open();
    }

    protected override void Build()
    {
        var frame = AddFrame("boss_rewards", 720, 540).At(0, -44).OnClose(Close);
        var column = frame.Content.AddColumn(8).Fill(new Margins(0, 6, 0, 0));
        column.IsStretched = true;
        foreach (var _ in Enum.GetValues<EWorldBossGradeType>()) slots.Add(column.AddPart(new BossGradeRow()).Height(66));
    }
}
