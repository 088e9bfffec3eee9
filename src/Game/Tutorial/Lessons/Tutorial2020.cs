/*
 * Runs the moves of lesson 2020 after an opening talk.
 */
namespace GameLib.Tutorial;

/// <summary>Jars and macarons.</summary>
public sealed class Tutorial2020 : TutorialOfMoves
{
    public override int tutorialID => 2020;

    protected override bool HasOpening => true;
}
