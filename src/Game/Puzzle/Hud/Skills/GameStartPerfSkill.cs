/*
 * Builds a dialog with one place for each EPerfomanceSkillSlot value, a summary and a confirm
 * button. Set fills the places and then picks the choice; a tap on a place comes back through the
 * selectPerfomanceIdx setter, which repaints every place and the summary. What confirming does is
 * left to Choose in the subclass.
 */
namespace GameLib;

/// <summary>The choice of a performance skill: one place for each, and what the chosen one does.</summary>
public abstract class GameStartPerfSkill : Dialog
{
    private readonly GameStartPerfSkillPopup[] skills = new GameStartPerfSkillPopup[Enum.GetValues<EPerfomanceSkillSlot>().Length];
    private int selectPerfSkillIdx_;
    private SkillSummary summary = null!;

    public Button btnSelect { get; private set; } = null!;

    public IReadOnlyList<GameStartPerfSkillPopup> Skills => skills;

    public int selectPerfomanceIdx
    {
        get => selectPerfSkillIdx_;
        // Repaints even when the value stays the same, because Set may have loaded other skills
        // into the places.
        set
        {
            selectPerfSkillIdx_ = value;
            foreach (var skill in skills) skill.RefreshChoise(value);
            summary.Set(value);
        }
    }

    /// <param name="_skill_idx">The present choice; 0 for the first skill of the player's grade.</param>
    public void Set(int _skill_idx)
    {
        // Places come before the choice: each compares the chosen index with the skill that it
        // stored here.
        foreach (var skill in skills) skill.Set(IsBanned(skill.skillType), IsRecommended(skill.skillType));
        selectPerfomanceIdx = _skill_idx == 0 ? PerfSkillDataTable.GetInitPerfomanceSkill() : _skill_idx;
        Open();
    }

    public void OnExit(Action? _callback) => Close(_callback);

    /// <summary>Whether the stage forbids the skills of a place.</summary>
    protected virtual bool IsBanned(EPerfomanceSkillSlot slot) => false;

    protected virtual bool IsRecommended(EPerfomanceSkillSlot slot) => false;

    protected abstract void Choose();

    protected override void Build()
    {
        var frame = AddFrame("puzzle_skill_choose", 760, 490).OnClose(Close);
        var row = frame.Content.AddRow(12, Anchor.Center).Along(Edge.Top, 148, new Margins(0, 12, 0, 0));
        // The loop index becomes the slot, so the enum's values must run from 0 without gaps.
        for (var i = 0; i < skills.Length; i++) skills[i] = row.AddPart(new GameStartPerfSkillPopup { popup = this, skillType = (EPerfomanceSkillSlot)i });
        summary = frame.Content.AddPart(new SkillSummary()).Along(Edge.Bottom, 92, new Margins(70, 0, 70, 10));
        btnSelect = frame.AddButtonRow().AddPrimary("UI_CONFIRM").Size(260, 80).OnTap(Choose);
    }
}
