namespace GameLib.Puzzle;

/// <summary>A block hit through its neighbour.</summary>
public readonly record struct AdjBlockHitInfo(BaseBlock block, BaseBlock adj_blk, Cell dir, bool isFromMatching);
