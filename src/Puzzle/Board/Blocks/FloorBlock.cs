namespace GameLib.Puzzle;

/// <summary>Glass under the block of a cell.</summary>
public sealed class FloorBlock : RestingBlock;
