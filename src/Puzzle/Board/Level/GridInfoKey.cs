namespace GameLib.Puzzle;

/// <summary>Names one property of one cell.</summary>
public readonly record struct GridInfoKey(Cell position, string name);
