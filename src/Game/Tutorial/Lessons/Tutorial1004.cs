using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>The first exam.</summary>
public sealed class Tutorial1004 : TutorialStep
{
    public override int tutorialID => 1004;

    protected override IEnumerator<Wait> Step()
    {
        GuidePlay();
        yield return Rest();
        HoldSwipes();
        yield return Wait.For(NoHoleAndTalk());
        StopGuidingPlay();
        // The lesson is saved only when the result is there, which means that the server has accepted the play.
        yield return Seen("Btn_GoMain");
        Save(ETutorialNumbering.GradePromotion);
        yield return Wait.For(Admire());
        yield return Wait.For(ButtonTouchAndTalk("Btn_GoMain", isSilent: true));
    }
}
