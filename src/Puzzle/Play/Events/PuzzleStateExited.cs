namespace GameLib.Puzzle;

/// <summary>Sent before a play leaves a state for good.</summary>
public readonly record struct PuzzleStateExited(EPuzzleState state);
