namespace GameLib.Wire;

/// <summary>A mission of the quest: 0 open, 1 its reward waits, 2 rewarded.</summary>
public record struct SQuestMissionInfo(int msId, int curr, int max, int state);
