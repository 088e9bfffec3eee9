using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>The performance skill that goes into the play.</summary>
public partial class UIMainGameStart
{
    private int selectPerfomance_;
    private UiBox skillPlace = null!;
    private SkillSummary skillInfo = null!;
    private Label skillNone = null!, canNotUseAllSkill = null!;
    private Image canNotUseCurrSkill = null!;
    private RecommendedTag recomPerfSkill = null!;
    private UIMainGameStartPerfSkillPop perfSkillPopup = null!;

    /// <summary>
    /// For another window that asks only for a skill: <see cref="prefSkillPopupCallback_"/> gets the player's choice, and
    /// <see cref="perfSkillPopupExitCallback"/> runs if the player closes it without a choice.
    /// </summary>
    private Action<int>? prefSkillPopupCallback_;

    /// <inheritdoc cref="prefSkillPopupCallback_"/>
    internal Action? perfSkillPopupExitCallback { get; set; }

    public Button btnPerfSkill { get; private set; } = null!;

    /// <summary>The chosen skill; 0 for none. It stays chosen for later plays.</summary>
    public int selectPerfomance
    {
        get => selectPerfomance_;
        set
        {
            selectPerfomance_ = PlayerInfo.Instance.puzzle.skillIdx = value;
            ShowSkill(value);
        }
    }

    /// <summary>Whether the rule of the stage forbids the skill of a slot.</summary>
    public bool IsCurrStageBanPerfSkill(EPerfomanceSkillSlot _slot) => RuleAgainst((int)_slot + 1) is { } rule && rule == masterChallengeRule_;

    public bool IsCurrStageRecomPerfSkill(EPerfomanceSkillSlot _slot) => PuzzleDataTable.GetPuzzleRecomPerfSkillType(stage) == (int)_slot + 1;

    public bool IsCurrStageRecomPerfSkill(int _skill_idx) =>
        PuzzleDataTable.GetPuzzleRecomPerfSkillType(stage) == PerfSkillDataTable.GetPerfomanceSkillInfo(_skill_idx).type;

    /// <summary>Whether the rule of the stage allows a type of skill.</summary>
    public bool IsCurrMasterChallengeUsingSkill(int _type) => RuleAgainst(_type) is not { } rule || rule != masterChallengeRule_;

    /// <summary>Whether the stage has blocks of the colour that charges the skill of a slot.</summary>
    public bool CanCurrStageCharge(EPerfomanceSkillSlot _slot) => CanCharge(PerfSkillDataTable.GetPerfomanceSkillInfo(_slot));

    /// <summary>Opens the choice of a skill for the coming play, without the window behind it. The callback gets the choice, if there is one.</summary>
    public void SetPerfPopup(Action<int> _callback)
    {
        // The choice darkens the screen itself.
        blocker.Hidden();
        mainPanel.Hidden();
        Object.IsShown = true;
        selectPerfomance = PlayerInfo.Instance.puzzle.skillIdx;
        perfSkillPopup.Set(selectPerfomance);
        prefSkillPopupCallback_ = chosen =>
        {
            perfSkillPopupExitCallback = null;
            Object.IsShown = false;
            _callback(chosen);
        };
        perfSkillPopupExitCallback = () =>
        {
            prefSkillPopupCallback_ = null;
            Object.IsShown = false;
        };
    }

    /// <summary>Takes the player's choice, also for another window that asked for it.</summary>
    internal void Choose(int skill)
    {
        selectPerfomance = skill;
        RestPlayButton();
        var told = prefSkillPopupCallback_;
        prefSkillPopupCallback_ = null;
        told?.Invoke(skill);
    }

    /// <summary>
    /// Lets the play button come up anew, as it lies where the player has just opened the window or confirmed a skill. It looks faded for as long
    /// as it ignores a mouse that rests there.
    /// </summary>
    private void RestPlayButton()
    {
        btnPlay.Hidden().Shown(true);
        btnPlay.Object.CancelTweens();
        btnPlay.Group().Opacity = 0.4f;
        btnPlay.Group().FadeTo(1, UiInput.LongSurprise).RealTime();
    }

    /// <summary>The rule of the master challenge that forbids a type of skill.</summary>
    private static EChallengeRule? RuleAgainst(int type) => BombTemplates.OfSkill(type)?.Ban;

    private bool CanCharge(SPerfSkill skill) =>
        stage == 0 || skill.skillIndex == 0 || MyPuzzleLevel.instance.basicSpawnTypes is var colours && (colours.Count == 0 || colours.Contains((EMatchType)skill.block));

    /// <summary>Shows advice about the stage; or, more important, that the stage can't charge the chosen skill.</summary>
    private void ShowAdvice(bool canCharge)
    {
        var text = canCharge ? advice : LanguageDataTable.GetUILanguage("stage_skill_idle");
        help.Shown(text != null);
        txtHelp.Text = text ?? "";
    }

    private void ShowSkill(int skill)
    {
        var isForbidden = masterChallengeRule_ == EChallengeRule.NoPerfSkill;
        var type = PerfSkillDataTable.GetPerfomanceSkillInfo(skill).type;
        skillInfo.Set(skill);
        if (isForbidden) skillInfo.Hidden();
        skillNone.Shown(skill == 0 && !isForbidden);
        canNotUseAllSkill.Shown(isForbidden);
        btnPerfSkill.Shown(skill != 0 && !isForbidden);
        canNotUseCurrSkill.Shown(skill != 0 && !isForbidden && !IsCurrMasterChallengeUsingSkill(type));
        ShowAdvice(isForbidden || !skillPlace.Object.IsShown || CanCharge(PerfSkillDataTable.GetPerfomanceSkillInfo(skill)));
        recomPerfSkill.Shown(skill != 0 && !isForbidden && IsCurrStageRecomPerfSkill(skill) && !canNotUseCurrSkill.Object.IsShown);
    }

    private void BuildSkill()
    {
        var place = skillPlace = mainPanel.Content.AddBox("PerfSkillExplain").Along(Edge.Top, SkillHeight, new Margins(18, 254, 18, 0));
        skillInfo = place.AddPart(new SkillSummary()).Fill(new Margins(0, 0, 166, 0));
        skillNone = place.AddLabel("", Styles.Small).Fill().Say("start_no_skill");
        canNotUseAllSkill = place.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_TEXT_MASTER_CHALLENGE_TITLE_NO_PERF_SKILL"), Styles.Gold with { Size = 26 }).Fill();
        canNotUseCurrSkill = place.AddImage("hud_skill_banned").Untouchable().At(-40, 0).Size(76, 76);
        recomPerfSkill = place.AddPart(new RecommendedTag()).At(Anchor.TopLeft, -10, 12);
        btnPerfSkill = place.AddSecondary("UI_CHANGE_SKILL").Named("btnPerfomanceSkill").At(Anchor.Right).Size(156, 74).OnTap(() => perfSkillPopup.Set(selectPerfomance))
            .Reach(new Margins(-456, -7, 0, -7));
    }
}
