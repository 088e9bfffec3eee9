namespace GameLib.Wire;

/// <summary>A place at the tailor's: 0 empty, 1 busy until a time, 2 done.</summary>
public record struct SSlot(int slot, int bpId, int state, long doneTs);
