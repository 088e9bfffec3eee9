namespace GameLib.Tutorial;

/// <summary>Line bombs, for who finds them.</summary>
public sealed class Tutorial2006 : TutorialOfMoves
{
    public override int tutorialID => 2006;
}
