/*
 * Takes the player through the license center in a fixed order: open it, explain three areas
 * between the button touches, then begin the play. Each step waits until the one before has ended,
 * since its button or area may appear only then.
 */
namespace GameLib.Tutorial;

/// <summary>The license center, and the way to grade 2.</summary>
public sealed class Tutorial1003 : TutorialStep
{
    public override int tutorialID => 1003;

    protected override IEnumerator<Wait> Step()
    {
        yield return Wait.For(ButtonTouchAndTalk("LICENSE_CENTER", around: "LICENSE_CENTER"));
        yield return Wait.For(AreaHoleAndTalk("TutorialGradePivot"));
        yield return Wait.For(ButtonTouchAndTalk("BtnUpgradeChallenge"));
        yield return Wait.For(AreaHoleAndTalk("TutorialTargetExplainPivot"));
        yield return Wait.For(AreaHoleAndTalk("LicenseTutorialPivot"));
        yield return Wait.For(ButtonTouchAndTalk("BtnLicenseGamePopOn"));
        yield return Wait.For(BeginPlay("BtnLicenseGamePopOn", isSilent: true));
    }
}
