namespace GameLib.Menu;

/// <summary>The subjects of the help.</summary>
public enum EHelpCategory
{
    UIHelp,
    PuzzleHelp,
}
