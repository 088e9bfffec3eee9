namespace GameLib;

/// <summary>Hearts, and nothing but hearts.</summary>
public sealed class Tutorial2007 : TutorialOfMoves
{
    public override int tutorialID => 2007;
}
