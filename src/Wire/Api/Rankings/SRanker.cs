namespace GameLib.Wire;

/// <summary>A place in a ranking.</summary>
public record struct SRanker(long sn, long rank, int pt);
