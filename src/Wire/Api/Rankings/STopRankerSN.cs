namespace GameLib.Wire;

/// <summary>The best player of each ranking of the season and the week.</summary>
public record struct STopRankerSN(long expS, long fpS, long bspS, long expW, long fpW, long bspW);
