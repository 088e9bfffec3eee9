namespace GameLib;

/// <summary>Shows what a play has done for the missions of the day. Empty as yet.</summary>
public sealed class DailyMissionPuzzleResult : UiPart
{
    public void AddDailyMissionResult(EMissionType _type, int _count) { }

    public void ShowDailyMissionResult() { }

    public void ForceExit() { }
}
