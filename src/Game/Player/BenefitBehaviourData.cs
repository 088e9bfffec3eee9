/*
 * Pairs a list of benefit kinds with one set of additions; callers change both in place.
 */
namespace GameLib;

public sealed class BenefitBehaviourData
{
    public List<EBenefitDataType> appliedBenefit { get; } = [];

    public SBenefitAddData benefitAddData { get; } = new();
}
