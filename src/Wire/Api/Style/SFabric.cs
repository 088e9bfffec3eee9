namespace GameLib.Wire;

/// <summary>Fabrics in red, blue and green.</summary>
public record struct SFabric(int fbR, int fbB, int fbG);
