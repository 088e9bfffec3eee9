namespace GameLib.Tutorial;

/// <summary>Boxes in the way are to be broken first.</summary>
public sealed class Tutorial2004 : TutorialOfMoves
{
    public override int tutorialID => 2004;
}
