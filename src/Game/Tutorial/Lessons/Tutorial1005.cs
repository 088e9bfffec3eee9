using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>The performance skill, from the license center or the menu to stage 2.</summary>
public sealed class Tutorial1005 : TutorialStep
{
    /// <summary>The dances of who has just become a dancer.</summary>
    private static readonly int[] dances = [34199991, 34199992, 34199993];

    public override int tutorialID => 1005;

    protected override IEnumerator<Wait> Step()
    {
        if (CanvasMain.instance?.loadSceneName == "LicenseCenter")
        {
            yield return Wait.For(NoHoleAndTalk());
            var isSeen = false;
            Ui.obtainWindow.Show([.. dances.Select(static dance => new SObtain(EPresentType.MOTION, dance))], () => isSeen = true);
            yield return Wait.Until(() => isSeen || !Ui.obtainWindow.Object.IsShown);
            yield return Wait.For(ButtonTouchAndTalk("btnLicenseCenterExit"));
        }
        count = 2;
        yield return Wait.For(ButtonTouchAndTalk("BtnGameStart", isSilent: true));
        yield return Wait.For(ButtonTouchAndTalk("Center_Stage_02", isSilent: true));
        yield return Wait.For(ButtonTouchAndTalk("btnPerfomanceSkill", around: "PerfSkillExplain"));
        yield return Wait.For(AreaHoleAndTalk("PerfSkillLayoutGroup"));
        yield return Wait.For(ButtonTouchAndTalk("btnPerfSkillSelect"));
        yield return Wait.For(BeginPlay("Center_Stage_02"));
    }
}
