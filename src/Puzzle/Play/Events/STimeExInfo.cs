namespace GameLib.Puzzle;

/// <summary>A block with more time has exploded.</summary>
public readonly record struct STimeExInfo;
