using GameLib.Puzzle;

namespace GameLib.Player;

/// <summary>The cells that a board loses at a certain second.</summary>
public readonly record struct SBattleRoyalLockUnit(int lockTime, Cell[] lockPos);
