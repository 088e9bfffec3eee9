namespace GameLib.Wire;

/// <summary>The progress that a play adds to the path's missions of a kind.</summary>
public record struct SSeasonPathMissionProgress(int msType, int cnt);
