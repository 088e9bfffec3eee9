/*
 * Guides the player by button touches and lit areas from the start button to the first stage,
 * where BeginPlay ends the lesson.
 */
namespace GameLib.Tutorial;

/// <summary>Leads from the menu to the first stage.</summary>
public sealed class Tutorial1001 : TutorialStep
{
    public override int tutorialID => 1001;

    protected override IEnumerator<Wait> Step()
    {
        yield return Wait.For(ButtonTouchAndTalk("BtnGameStart"));
        yield return Wait.For(AreaHoleAndTalk("TutorialChapterPivot"));
        // Silent, so it uses up none of the lesson's lines.
        yield return Wait.For(ButtonTouchAndTalk("Center_Stage_01", isSilent: true));
        yield return Wait.For(AreaHoleAndTalk("PuzzleMissionInfo"));
        yield return Wait.For(BeginPlay("Center_Stage_01"));
    }
}
