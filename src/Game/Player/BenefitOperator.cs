namespace GameLib;

public sealed class BenefitOperator
{
    private readonly BenefitBehaviourData emptyData = new();
    private readonly BenefitBehaviourData vipData = new() { appliedBenefit = { EBenefitDataType.Vip } };

    public BenefitOperator() => TuningText.Shipped("vip", typeof(BenefitOperator).Assembly).Fill(vipData.benefitAddData);

    public BenefitBehaviourData GetBenefitData(EBenefitDataType type) => type == EBenefitDataType.Vip ? vipData : emptyData;
}
