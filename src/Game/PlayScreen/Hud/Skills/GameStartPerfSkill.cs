/*
 * Lets the player pick one performance skill from a row of slots, with an explanation and a
 * summary of cost and yield below. Set prepares the slots, makes the first choice and opens the
 * dialog. A tap on a slot comes back through selectPerfomanceIdx, which redraws everything that
 * depends on the choice. Nothing is handed on until the confirm button calls Choose, which a
 * derived class supplies.
 */
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.PlayScreen;

/// <summary>The choice of a performance skill: one place for each, and what the chosen one does.</summary>
public abstract class GameStartPerfSkill : Dialog
{
    private readonly GameStartPerfSkillPopup[] skills = new GameStartPerfSkillPopup[Enum.GetValues<EPerfomanceSkillSlot>().Length];
    private int selectPerfSkillIdx_;
    private SkillSummary summary = null!;
    private Label txtExplain = null!;

    public Button btnSelect { get; private set; } = null!;

    public IReadOnlyList<GameStartPerfSkillPopup> Skills => skills;

    /// <summary>
    /// Holds a skill's index, not a slot's. Setting it refreshes the slots, the summary and the
    /// text together, so a choice has to be made through here and not through the field.
    /// </summary>
    public int selectPerfomanceIdx
    {
        get => selectPerfSkillIdx_;
        set
        {
            selectPerfSkillIdx_ = value;
            foreach (var skill in skills) skill.RefreshChoise(value);
            summary.Set(value);
            var chosen = PerfSkillDataTable.GetPerfomanceSkillInfo(value);
            txtExplain.Text = LanguageDataTable.GetUILanguage("puzzle_skill_rule")
                .With(chosen.needBlock, chosen.bombNum, LanguageDataTable.GetUILanguage($"puzzle_skill_explain_{chosen.type}"));
        }
    }

    /// <param name="_skill_idx">The present choice; 0 for the first skill of the player's grade.</param>
    public void Set(int _skill_idx)
    {
        // The slots load their skills here. This has to come before the choice, because they
        // compare the chosen index with the skill they hold.
        foreach (var skill in skills) skill.Set(IsBanned(skill.skillType), IsRecommended(skill.skillType));
        selectPerfomanceIdx = _skill_idx == 0 ? PerfSkillDataTable.GetInitPerfomanceSkill() : _skill_idx;
        Open();
    }

    public void OnExit(Action? _callback) => Close(_callback);

    /// <summary>Whether the stage forbids the skills of a slot.</summary>
    protected virtual bool IsBanned(EPerfomanceSkillSlot slot) => false;

    protected virtual bool IsRecommended(EPerfomanceSkillSlot slot) => false;

    protected abstract void Choose();

    protected override void Build()
    {
        var frame = AddFrame("puzzle_skill_choose", 860, 560).OnClose(Close);
        var row = frame.Content.AddRow(12, Anchor.Center).Along(Edge.Top, GameStartPerfSkillPopup.Height, new Margins(0, 10, 0, 0));
        // The position in the row is the slot's value, so the values of the enum have to run from
        // 0 without gaps.
        for (var i = 0; i < skills.Length; i++) skills[i] = row.AddPart(new GameStartPerfSkillPopup { popup = this, skillType = (EPerfomanceSkillSlot)i });
        txtExplain = frame.Content.AddLabel("", Styles.Body with { Size = 24 }).Along(Edge.Bottom, 34, new Margins(20, 0, 20, 98));
        txtExplain.MinSize = 14;
        summary = frame.Content.AddPart(new SkillSummary()).Along(Edge.Bottom, 86, new Margins(130, 0, 130, 8));
        btnSelect = frame.AddButtonRow().AddPrimary("UI_CONFIRM").Size(280, 80).OnTap(Choose);
    }
}
