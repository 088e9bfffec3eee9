using GameLib.Puzzle;

namespace GameLib.Player;

/// <summary>The cells that go at a second.</summary>
public readonly record struct SBattleRoyalLockUnit(int lockTime, Cell[] lockPos);
