namespace GameLib.Puzzle;

/// <summary>Sent when a play has entered a state, just before <see cref="PuzzleManager.state"/> changes.</summary>
public readonly record struct PuzzleStateEntered(EPuzzleState state);
