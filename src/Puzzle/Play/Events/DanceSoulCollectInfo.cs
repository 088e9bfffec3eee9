namespace GameLib.Puzzle;

/// <summary>A dance soul has reached its slot.</summary>
public readonly record struct DanceSoulCollectInfo(int idx, DanceSoulInfo soulInfo);
