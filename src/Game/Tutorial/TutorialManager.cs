namespace GameLib;

/// <summary>Leads a beginner by the hand. There is no lesson yet.</summary>
public static class TutorialManager
{
    public static bool isTutorialProgress => false;
}
