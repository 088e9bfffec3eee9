namespace GameLib.Wire;

/// <summary>A blueprint; 1 once its garment has been sewn.</summary>
public record struct SBlueprint(int bpId, int hasCloth);
