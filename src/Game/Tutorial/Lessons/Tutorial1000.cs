/*
 * Plays the swipes listed for this lesson in order, then explains two areas of the board and
 * leaves by the result.
 */
namespace GameLib.Tutorial;

/// <summary>The first swipes, on the show stage.</summary>
public sealed class Tutorial1000 : TutorialStep
{
    public override int tutorialID => 1000;

    protected override IEnumerator<Wait> Step()
    {
        GuidePlay();
        foreach (var swipe in TutorialDataTable.GetSwipes(tutorialID)) yield return Wait.For(PuzzleHoleAndTalk(swipe));
        // A swipe may already have ended the play, leaving no board to explain.
        if (!IsResult) yield return Wait.For(AreaHoleAndTalk("Move_count"));
        if (!IsResult) yield return Wait.For(AreaHoleAndTalk("TutorialMissionBlockPivot"));
        StopGuidingPlay();
        yield return Wait.For(LeaveResult());
    }
}
