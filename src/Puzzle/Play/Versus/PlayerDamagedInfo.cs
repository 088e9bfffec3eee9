namespace GameLib.Puzzle;

/// <summary>The player has been hit.</summary>
/// <param name="harassment">0, or how often more than anybody should the same opponent has struck.</param>
public readonly record struct PlayerDamagedInfo(long opponentSn, int harassment);
