/*
 * Presents the default dances, then leads to stage 2 and the choice of a performance skill. The
 * dances are handed over and shown only if the lesson starts in the license center; from elsewhere
 * it goes straight to the start button. Perform and Release share the stage object.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>The performance skill, from the license center or the menu to stage 2.</summary>
public sealed class Tutorial1005 : TutorialStep
{
    /// <summary>
    /// Kept in a field so that Release can also remove it when the lesson stops during the show.
    /// </summary>
    private SceneObject? stage;

    public override int tutorialID => 1005;

    private static int[] Dances => AvatarMotionDataTable.instance.defaultMotionIdx;

    protected override IEnumerator<Wait> Step()
    {
        if (CanvasMain.instance?.loadSceneName == "LicenseCenter")
        {
            yield return Wait.For(NoHoleAndTalk());
            var isSeen = false;
            Ui.obtainWindow.Show([.. Dances.Select(static dance => new SObtain(EPresentType.MOTION, dance))], () => isSeen = true);
            yield return Wait.Until(() => isSeen);
            yield return Wait.For(Perform());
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

    protected override void Release() => stage?.Destroy();

    private IEnumerator<Wait> Perform()
    {
        stage = new SceneObject("New dances");
        var show = stage.Add(new Canvas { Order = CommonUIInstance.CanvasOrder - 1 }).AddPart(new DanceShow()).Fill();
        // A touch anywhere calls show.Next, until the light is taken away after the show.
        var light = Point(new TutorialLight { Area = TutorialLight.Everywhere, Touched = show.Next });
        yield return Wait.For(show.Perform(Dances));
        PointNoMore(light);
        stage.Destroy();
    }
}
