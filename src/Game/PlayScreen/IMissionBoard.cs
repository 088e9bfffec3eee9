using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>Shows which missions of the day the present play has advanced.</summary>
public interface IMissionBoard
{
    /// <summary>Whether no line is left on the screen.</summary>
    bool IsRead { get; }

    void AddDailyMissionResult(EMissionType _type, int _count);

    void ShowDailyMissionResult();

    void ForceExit();
}
