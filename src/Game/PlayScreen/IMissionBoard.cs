using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>Tells during a play which missions of the day it has served.</summary>
public interface IMissionBoard
{
    /// <summary>Whether no line is left on the screen.</summary>
    bool IsRead { get; }

    void AddDailyMissionResult(EMissionType _type, int _count);

    void ShowDailyMissionResult();

    void ForceExit();
}
