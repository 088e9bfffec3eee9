namespace GameLib.Tutorial;

/// <summary>Five round a corner.</summary>
public sealed class Tutorial2013 : TutorialOfMoves
{
    public override int tutorialID => 2013;

    protected override bool HasOpening => true;
}
