namespace GameLib.Tutorial;

/// <summary>Glass, and what lies behind it.</summary>
public sealed class Tutorial2014 : TutorialOfMoves
{
    public override int tutorialID => 2014;

    protected override bool HasOpening => true;
}
