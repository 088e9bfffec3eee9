namespace GameLib.Tutorial;

/// <summary>A stage whose goal is hearts alone.</summary>
public sealed class Tutorial2007 : TutorialOfMoves
{
    public override int tutorialID => 2007;
}
