namespace GameLib.Puzzle;

/// <summary>Sent when a play is about to leave a state.</summary>
public readonly record struct PuzzleStateExited(EPuzzleState state);
