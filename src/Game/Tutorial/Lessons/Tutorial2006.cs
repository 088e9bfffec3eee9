namespace GameLib.Tutorial;

/// <summary>Four in a line make a line bomb.</summary>
public sealed class Tutorial2006 : TutorialOfMoves
{
    public override int tutorialID => 2006;
}
