namespace GameLib.Wire;

/// <summary>A mission of the day: 0 open, 1 its reward waits, 2 rewarded. It can be changed while its attribute is 0; 2 is a fixed one.</summary>
public record struct SDailyMission(int dmsId, int dmsType, int curr, int max, int attr, int state);
