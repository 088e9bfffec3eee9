namespace GameLib.Tutorial;

/// <summary>Matching five blocks round a corner.</summary>
public sealed class Tutorial2013 : TutorialOfMoves
{
    public override int tutorialID => 2013;

    protected override bool HasOpening => true;
}
