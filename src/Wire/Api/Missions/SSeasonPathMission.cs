namespace GameLib.Wire;

/// <summary>A step of a path. Both rewards: 0 open, 1 waiting, 2 received.</summary>
public record struct SSeasonPathMission(int pathOrder, int msType, int msTarget, int curr, int freeState, int passState);
