namespace GameLib.Puzzle;

/// <summary>A capsule in the colour of the block inside.</summary>
public sealed class ShieldBlock : ColourBlock;
