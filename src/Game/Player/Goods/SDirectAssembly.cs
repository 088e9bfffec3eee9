namespace GameLib;

/// <summary>A blueprint that the wardrobe sends to the tailor, and the room it is meant for.</summary>
public readonly record struct SDirectAssembly(int directAssemblySlot, int directAssemblyBpId);
