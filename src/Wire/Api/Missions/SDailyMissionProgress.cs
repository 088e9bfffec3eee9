namespace GameLib.Wire;

/// <summary>The progress that a play adds to the missions of a kind.</summary>
public record struct SDailyMissionProgress(int dmsType, int cnt);
