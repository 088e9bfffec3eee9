using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A blow that hits the player.</summary>
/// <param name="from">The striking player; below 0 one of the game's own characters.</param>
/// <param name="attackStartPoint">Where the obstacles fly in from.</param>
public readonly record struct SDamageInfo(long from, EPvpAttackType attackType, int blockCount, Vector3 attackStartPoint);
