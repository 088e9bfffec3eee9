namespace GameLib.Puzzle;

/// <summary>The player has been hit.</summary>
/// <param name="harassment">By how much the hits of the same opponent exceed what is bearable; 0 when they don't.</param>
public readonly record struct PlayerDamagedInfo(long opponentSn, int harassment);
