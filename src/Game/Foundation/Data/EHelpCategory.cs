namespace GameLib;

/// <summary>What help is about.</summary>
public enum EHelpCategory
{
    UIHelp,
    PuzzleHelp,
}
