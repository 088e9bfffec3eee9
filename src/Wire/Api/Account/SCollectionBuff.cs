namespace GameLib;

/// <summary>What a collection gives: how much of which <see cref="ECollectionBenefitType"/>.</summary>
public record struct SCollectionBuff(int buffT, float buffA);
