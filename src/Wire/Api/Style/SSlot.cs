namespace GameLib.Wire;

/// <summary>A room at the tailor's, with its state from <see cref="TailorRoom"/>.</summary>
public record struct SSlot(int slot, int bpId, int state, long doneTs);
