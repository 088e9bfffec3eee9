namespace GameLib.Tutorial;

/// <summary>Tells a player without a whole outfit that a contest needs one.</summary>
public sealed class Tutorial1041 : TutorialStep
{
    public override int tutorialID => 1041;

    protected override IEnumerator<Wait> Step() => NoHoleAndTalk();
}
