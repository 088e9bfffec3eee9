namespace GameLib.Tutorial;

/// <summary>The lesson of a stage that brings something new: perhaps a word before, some moves, perhaps a word after.</summary>
public abstract class TutorialOfMoves : TutorialOfStage
{
    protected virtual bool HasOpening => false;

    protected override IEnumerator<Wait> Step()
    {
        GuidePlay();
        yield return Rest();
        if (HasOpening && !IsResult)
        {
            HoldSwipes();
            yield return Wait.For(NoHoleAndTalk());
        }
        foreach (var swipe in TutorialDataTable.GetSwipes(tutorialID)) yield return Wait.For(PuzzleHoleAndTalk(swipe));
        if (count >= tutorials.Count || IsResult) yield break;
        HoldSwipes();
        yield return Wait.For(NoHoleAndTalk());
    }
}
