using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;

namespace GameLib.Progression;

/// <summary>The skill choice of the stage start, which knows what the stage recommends and forbids.</summary>
public sealed class UIMainGameStartPerfSkillPop : GameStartPerfSkill
{
    public required UIMainGameStart main { get; init; }

    protected override bool IsBanned(EPerfomanceSkillSlot slot) => main.IsCurrStageBanPerfSkill(slot) || !main.CanCurrStageCharge(slot);

    protected override bool IsRecommended(EPerfomanceSkillSlot slot) => main.IsCurrStageRecomPerfSkill(slot);

    protected override void Choose()
    {
        var chosen = selectPerfomanceIdx;
        if (!main.IsCurrMasterChallengeUsingSkill(PerfSkillDataTable.GetPerfomanceSkillInfo(chosen).type))
            CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_NOT_USE_BOOM_SKILL"));
        else OnExit(() => main.Choose(chosen));
    }

    protected override void Closed()
    {
        // Posted, so that a choice is reported before the window counts as closed.
        World.Post(() =>
        {
            var then = main.perfSkillPopupExitCallback;
            main.perfSkillPopupExitCallback = null;
            then?.Invoke();
        });
    }

    protected override void Build()
    {
        base.Build();
        btnSelect.Named("btnPerfSkillSelect");
        Skills[0].Box.Parent!.Named("PerfSkillLayoutGroup");
    }
}
