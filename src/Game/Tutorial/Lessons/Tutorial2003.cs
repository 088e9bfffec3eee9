namespace GameLib.Tutorial;

/// <summary>Boxes break when something is matched beside them.</summary>
public sealed class Tutorial2003 : TutorialOfMoves
{
    public override int tutorialID => 2003;
}
