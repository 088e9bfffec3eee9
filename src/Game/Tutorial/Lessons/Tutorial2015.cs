/*
 * Runs the item lesson of TutorialOfItem with the third item's button.
 */
namespace GameLib.Tutorial;

/// <summary>The glove.</summary>
public sealed class Tutorial2015 : TutorialOfItem
{
    public override int tutorialID => 2015;

    protected override string ItemButton => "UI_Puzzle_Item3";
}
