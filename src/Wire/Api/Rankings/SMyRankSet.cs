namespace GameLib.Wire;

/// <summary>The player's places in all rankings.</summary>
public record struct SMyRankSet(SMyRank expS, SMyRank fpS, SMyRank bspS, SMyRank expW, SMyRank fpW, SMyRank bspW);
