namespace GameLib.Wire;

/// <summary>A step of a time mission: 0 open, 1 its reward waits, 2 rewarded.</summary>
public record struct STimeMissionState(int tmsOrder, int msId, int max, int state);
