namespace GameLib;

/// <summary>When nothing works, boxes first.</summary>
public sealed class Tutorial2004 : TutorialOfMoves
{
    public override int tutorialID => 2004;
}
