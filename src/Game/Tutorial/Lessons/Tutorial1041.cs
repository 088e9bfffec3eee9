namespace GameLib;

/// <summary>Half dressed, nobody enters a contest.</summary>
public sealed class Tutorial1041 : TutorialStep
{
    public override int tutorialID => 1041;

    protected override IEnumerator<Wait> Step() => NoHoleAndTalk();
}
