namespace GameLib.Puzzle;

/// <summary>Combines with another of its like when the two are swapped.</summary>
public interface ICombine;
