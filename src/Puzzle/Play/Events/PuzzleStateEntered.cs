namespace GameLib.Puzzle;

/// <summary>Sent when a play has entered a state, before the state itself shows it.</summary>
public readonly record struct PuzzleStateEntered(EPuzzleState state);
