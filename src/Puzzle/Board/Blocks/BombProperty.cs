namespace GameLib.Puzzle;

/// <summary>The look of a bomb.</summary>
public sealed class BombProperty : BlockProperty;
