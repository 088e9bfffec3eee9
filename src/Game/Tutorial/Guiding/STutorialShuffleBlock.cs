using GameLib.Puzzle;

namespace GameLib.Tutorial;

/// <summary>A move that a lesson asks for: a block, the way it goes, and those that match with it.</summary>
public readonly record struct STutorialShuffleBlock(Cell shuffleBlock, Cell direction, Cell[] holes);
