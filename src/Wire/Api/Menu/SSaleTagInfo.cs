namespace GameLib.Wire;

/// <summary>A garment on sale, and for how long.</summary>
public record struct SSaleTagInfo(int clothId, int sale, int tag, long frTs, long toTs);
