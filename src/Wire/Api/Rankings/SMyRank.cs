namespace GameLib.Wire;

/// <summary>The player's place in a ranking, 0 for none, and that of yesterday.</summary>
public record struct SMyRank(long rank, int pt, long yesterday);
