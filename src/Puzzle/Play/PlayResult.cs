namespace GameLib.Puzzle;

/// <summary>How a play went.</summary>
/// <param name="Used">Moves, or seconds where moves aren't the limit.</param>
public readonly record struct PlayResult(int Level, int Score, int Used);
