/*
 * Gives TutorialOfItem the lesson number and the first item's button.
 */
namespace GameLib.Tutorial;

/// <summary>The toy hammer.</summary>
public sealed class Tutorial2010 : TutorialOfItem
{
    public override int tutorialID => 2010;

    protected override string ItemButton => "UI_Puzzle_Item1";
}
