/*
 * Runs the swipes of lesson 2009 through TutorialOfMoves, without opening words.
 */
namespace GameLib.Tutorial;

/// <summary>Squares make rockets.</summary>
public sealed class Tutorial2009 : TutorialOfMoves
{
    public override int tutorialID => 2009;
}
