/*
 * Draws one slot of the skill choice and reports taps on it. Set looks up the skill that the slot
 * offers and keeps it; RefreshChoise and the tap both work from that copy, so Set has to run
 * before them. A tap doesn't mark the slot itself: it sets the index on the owning dialog, which
 * then calls RefreshChoise on its slots.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>One slot in the choice of skills. It stays dark while the player's grade doesn't offer it.</summary>
public sealed class GameStartPerfSkillPopup : UiPart
{
    public const float Height = 198;

    private const float Width = 142;

    private SPerfSkill mSkill_;
    private Image ground = null!, light = null!, imgSkill = null!, choise = null!, padlock = null!, banSkill = null!;
    private RecommendedTag recomSkill = null!;
    private Label txtSkillLv = null!;

    public required GameStartPerfSkill popup { get; init; }

    public required EPerfomanceSkillSlot skillType { get; init; }

    public Button btnSelect { get; private set; } = null!;

    public void Set(bool isBanned, bool isRecommended)
    {
        mSkill_ = PerfSkillDataTable.GetPerfomanceSkillInfo(skillType);
        // An index of 0 means that the slot has no skill to offer yet.
        var isOpen = mSkill_.skillIndex != 0;
        imgSkill.Picture = UIIconHelper.instance.GetPerfomanceSkillIcon(skillType, isOpen);
        // An open slot names the skill level that belongs to the player's grade, a closed one the
        // grade that it needs.
        txtSkillLv.Text = isOpen
            ? "LV.{0}".With(GradeDataTable.GetUserGradeUpInfo(PlayerInfo.Instance.avatar.GetGrade()).skillLv)
            : LanguageDataTable.GetUILanguage("puzzle_skill_grade").With(PerfSkillDataTable.GetSkillUseNeedGrade(skillType));
        ground.Opacity(isOpen ? 1 : 0.35f);
        padlock.Shown(!isOpen);
        banSkill.Shown(isBanned);
        // A ban outweighs a recommendation, and a closed slot isn't recommended either.
        recomSkill.Shown(isOpen && isRecommended && !isBanned);
    }

    public void RefreshChoise(int _skill_idx)
    {
        // The test for 0 keeps closed slots unmarked even if the chosen index is 0, where the
        // comparison alone would mark them.
        var isChosen = mSkill_.skillIndex != 0 && mSkill_.skillIndex == _skill_idx;
        choise.Shown(isChosen);
        light.Shown(isChosen);
    }

    protected override void Build()
    {
        this.Size(Width, Height);
        btnSelect = this.AddButton().Fill().OnTap(() =>
        {
            // A closed slot ignores the tap, so the present choice stays.
            if (mSkill_.skillIndex != 0) popup.selectPerfomanceIdx = mSkill_.skillIndex;
        });
        ground = btnSelect.AddImage("panel_card").Untouchable().Fill();
        choise = btnSelect.AddImage("panel_card_selected").Untouchable().Fill(-4).Hidden();
        light = btnSelect.AddImage("glow").Untouchable().At(0, 32).Size(190, 190).Tint(Colour.Parse("#FFE48A")).Opacity(0.55f).Hidden();
        imgSkill = btnSelect.AddImage(null, "Skill").Untouchable().At(0, 32).Size(108, 108);
        imgSkill.KeepsShape = true;
        // The names are numbered from 1, so slot 0 takes puzzle_skill_name_1.
        btnSelect.AddLabel("", Styles.Heading with { Size = 21 }).Along(Edge.Bottom, 30, new Margins(8, 0, 8, 36))
            .Say($"puzzle_skill_name_{(int)skillType + 1}").MinSize = 11;
        txtSkillLv = btnSelect.AddLabel("", Styles.Small with { Size = 19 }).Along(Edge.Bottom, 28, new Margins(6, 0, 6, 10));
        txtSkillLv.MinSize = 11;
        padlock = btnSelect.AddImage("icon_lock").Untouchable().At(Anchor.TopRight, -8, -10).Size(32, 32);
        recomSkill = btnSelect.AddPart(new RecommendedTag()).At(Anchor.TopRight, 8, 8);
        banSkill = btnSelect.AddImage("hud_skill_banned").Untouchable().At(0, 32).Size(78, 78);
    }
}
