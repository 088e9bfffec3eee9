/*
 * Shows a grade picture beside up to three reward slots. Build creates the slots once and Set
 * refills them, so a row can be given another grade later.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Plaza;

/// <summary>A grade, and what it wins.</summary>
public sealed class BossGradeRow : UiPart
{
    private const int Most = 3;

    private readonly List<(UIItemPanel Panel, Label Count)> rewards = [];
    private Image grade = null!;

    public void Set(EWorldBossGradeType _grade, SObtain[] _rewards)
    {
        grade.Picture = UIIconHelper.instance.GetBattleGrade(_grade);
        // Runs over the slots, not the rewards: two rewards fill slots 0 and 1 and hide slot 2,
        // while a fourth reward would not be shown.
        for (var i = 0; i < rewards.Count; i++)
        {
            var isShown = i < _rewards.Length;
            rewards[i].Panel.Shown(isShown);
            rewards[i].Count.Shown(isShown);
            if (!isShown) continue;
            rewards[i].Panel.Set(_rewards[i].Kind, _rewards[i].giftValue, -1);
            rewards[i].Count.Text = "{0}".With(_rewards[i].giftValue);
        }
    }

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill();
        grade = this.AddImage(null, "Grade").Untouchable().At(Anchor.Left, 20, 0).Size(210, 60);
        grade.KeepsShape = true;
        for (var i = 0; i < Most; i++)
        {
            // Slots are 138 apart: the panels lie at 246, 384 and 522, and each count 64 further
            // right than its panel.
            var panel = this.AddPart(new UIItemPanel { initSize_ = new(58) }).At(Anchor.Left, 246 + i * 138, 0);
            rewards.Add((panel, this.AddLabel("", Styles.Heading with { Size = 21 }, Anchor.Left).At(Anchor.Left, 310 + i * 138, 0).Size(76, 40)));
            rewards[i].Count.MinSize = 12;
        }
    }
}
