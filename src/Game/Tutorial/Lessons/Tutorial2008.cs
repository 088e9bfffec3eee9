namespace GameLib;

/// <summary>Two bombs at once.</summary>
public sealed class Tutorial2008 : TutorialOfMoves
{
    public override int tutorialID => 2008;

    protected override bool HasOpening => true;
}
