namespace GameLib;

/// <summary>The player's collected costumes. Nothing can be collected yet.</summary>
public sealed class SCollection
{
    public List<SCollectionBuff> buff { get; set; } = [];

    public float GetBenefit(ECollectionBenefitType _type) => 0;
}
