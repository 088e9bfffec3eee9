namespace GameLib.Wire;

/// <summary>The benefit of a collection: how much of which <see cref="ECollectionBenefitType"/>.</summary>
public record struct SCollectionBuff(int buffT, float buffA);
