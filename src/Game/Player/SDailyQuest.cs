namespace GameLib;

/// <summary>The missions of the day. Without a server nothing becomes of their progress.</summary>
public sealed class SDailyQuest
{
    private readonly List<(EMissionType Type, int Count)> pending = [];

    /// <summary>What the last play has done for the missions.</summary>
    public IReadOnlyList<(EMissionType Type, int Count)> pendingMissions => pending;

    public void AddDailyPuzzleMissionInit() => pending.Clear();

    public void AddDailyPuzzleMission(EMissionType _type, int _count)
    {
        if (_count > 0) pending.Add((_type, _count));
    }

    /// <summary>Marks the fixed mission of a kind as done.</summary>
    public void AchieveFixMission(EMissionType _type) { }

    /// <summary>Reports the progress; the callback runs when the answer is in.</summary>
    public void SendAddDailyPuzzleMission(Action? _callback) => _callback?.Invoke();
}
