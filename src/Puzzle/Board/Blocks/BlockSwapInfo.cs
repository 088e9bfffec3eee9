namespace GameLib.Puzzle;

/// <summary>A swipe that starts a swap.</summary>
public readonly record struct BlockSwapInfo(WorldTile swipedTile, Cell swipedDir);
