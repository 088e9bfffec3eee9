namespace GameLib;

/// <summary>Leads a beginner by the hand. There is no lesson yet.</summary>
public static class TutorialManager
{
    public static bool isTutorialProgress => false;

    /// <summary>Whether the present stage is the show of the very first lesson.</summary>
    public static bool isCurrStageFirstTutorial => PlayerInfo.Instance.puzzle.normal.stage == PuzzleManager.ShowStage;

    /// <summary>Ends the lesson that runs.</summary>
    public static void ClearTutorial() { }

    /// <summary>Begins the lesson of a normal stage, if it has one.</summary>
    public static void PuzzleNormalGameTutorial() { }

    /// <summary>Begins the lesson of a license stage, if it has one.</summary>
    public static void PuzzleLicenseGameTutorial() { }
}
