namespace GameLib.Wire;

/// <summary>How far a costume collection is.</summary>
public record struct SCollectionState(int ColId, int Curr, int Done);
