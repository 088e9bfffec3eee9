/*
 * Shows one skill slot of the dialog that owns it. Set looks up the slot's skill and keeps it;
 * RefreshChoise and the tap handler both rely on that copy, so Set has to run before either means
 * anything. A tap changes nothing here directly: it sets the index on the popup, which then calls
 * RefreshChoise on all its places.
 */
namespace GameLib;

/// <summary>A place of the skill choice. What the player's grade doesn't offer yet stays dark.</summary>
public sealed class GameStartPerfSkillPopup : UiPart
{
    /// <summary>
    /// A skillIndex of 0 marks a place that is not open.
    /// </summary>
    private SPerfSkill mSkill_;
    private Image imgSkill = null!, choise = null!, recomSkill = null!, banSkill = null!;
    private Label txtSkillLv = null!;

    public required GameStartPerfSkill popup { get; init; }

    public required EPerfomanceSkillSlot skillType { get; init; }

    public Button btnSelect { get; private set; } = null!;

    public void Set(bool isBanned, bool isRecommended)
    {
        mSkill_ = PerfSkillDataTable.GetPerfomanceSkillInfo(skillType);
        var isOpen = mSkill_.skillIndex != 0;
        imgSkill.Picture = UIIconHelper.instance.GetPerfomanceSkillIcon(skillType, isOpen);
        // An open place shows the skill level of the player's grade, a closed one the grade that
        // it needs.
        txtSkillLv.Text = isOpen
            ? "LV.{0}".With(GradeDataTable.GetUserGradeUpInfo(PlayerInfo.Instance.avatar.GetGrade()).skillLv)
            : LanguageDataTable.GetUILanguage("puzzle_skill_grade").With(PerfSkillDataTable.GetSkillUseNeedGrade(skillType));
        banSkill.Shown(isBanned);
        // A ban wins: a place both banned and recommended shows only the ban.
        recomSkill.Shown(isRecommended && !isBanned);
    }

    /// <summary>
    /// The test for 0 keeps closed places unlit even when the choice itself is 0.
    /// </summary>
    public void RefreshChoise(int _skill_idx) => choise.Shown(mSkill_.skillIndex != 0 && mSkill_.skillIndex == _skill_idx);

    protected override void Build()
    {
        this.Size(124, 148);
        btnSelect = this.AddButton().Fill().OnTap(() =>
        {
            if (mSkill_.skillIndex != 0) popup.selectPerfomanceIdx = mSkill_.skillIndex;
        });
        btnSelect.AddWell().Untouchable().Fill();
        choise = btnSelect.AddImage("panel_card_selected").Untouchable().Fill(-4).Hidden();
        imgSkill = btnSelect.AddImage(null, "Skill").Untouchable().At(0, 16).Size(90, 90);
        imgSkill.KeepsShape = true;
        txtSkillLv = btnSelect.AddLabel("", Styles.Small with { Size = 20 }).Along(Edge.Bottom, 34, new Margins(4, 0, 4, 4));
        txtSkillLv.MinSize = 12;
        recomSkill = btnSelect.AddImage("star_small_on").Untouchable().At(Anchor.TopRight, 4, 4).Size(40, 40);
        banSkill = btnSelect.AddImage("hud_skill_banned").Untouchable().At(0, 16).Size(64, 64);
    }
}
