using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>Stage 1: a rocket flies.</summary>
public sealed class Tutorial1002 : TutorialStep
{
    public override int tutorialID => 1002;

    protected override IEnumerator<Wait> Step()
    {
        GuidePlay();
        foreach (var swipe in TutorialDataTable.GetSwipes(tutorialID)) yield return Wait.For(PuzzleHoleAndTalk(swipe));
        StopGuidingPlay();
        // The lesson is saved only when the result is there, which means that the server has accepted the play.
        yield return Seen("Btn_GoMain");
        Save(ETutorialNumbering.PuzzleEntryDescription);
        yield return Wait.For(LeaveResult());
    }
}
