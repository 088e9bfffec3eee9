namespace GameLib.Player;

/// <summary>A blueprint that another screen sends to the tailor, and the slot for it.</summary>
public readonly record struct SDirectAssembly(int directAssemblySlot, int directAssemblyBpId);
