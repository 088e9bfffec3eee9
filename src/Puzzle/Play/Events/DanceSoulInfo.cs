using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A dance soul has come free.</summary>
public readonly record struct DanceSoulInfo(EMatchType matchType, Vector3 sourcePosition);
