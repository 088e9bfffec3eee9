using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>One removed block as the play records it.</summary>
public readonly record struct RemovedBlockInfo(
    int turnCount, EBlockProductID productID, EMatchType matchType, Vector3 finalPos, int earnedScore, bool wasSeen = true);
