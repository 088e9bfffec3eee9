namespace GameLib;

/// <summary>A benefit, or the sum of several.</summary>
public sealed class BenefitBehaviourData
{
    public List<EBenefitDataType> appliedBenefit { get; } = [];

    public SBenefitAddData benefitAddData { get; } = new();
}
