/*
 * Runs the item lesson of TutorialOfItem with the second item's button.
 */
namespace GameLib.Tutorial;

/// <summary>The yo-yo.</summary>
public sealed class Tutorial2012 : TutorialOfItem
{
    public override int tutorialID => 2012;

    protected override string ItemButton => "UI_Puzzle_Item2";
}
