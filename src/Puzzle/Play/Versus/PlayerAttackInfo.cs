using System.Numerics;

namespace GameLib.Puzzle;

/// <summary>A blow that the player strikes.</summary>
/// <param name="blockCount">Only tells how hard the opponent is harassed. The blow drops one obstacle in any case.</param>
/// <param name="attackType">One of <see cref="EPvpAttackType"/>.</param>
/// <param name="attackDuration">How long it flies, in seconds.</param>
public readonly record struct PlayerAttackInfo(int blockCount, byte attackType, float attackDuration, Vector3 attackStartPoint);
